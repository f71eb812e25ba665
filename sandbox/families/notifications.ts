/*
 * Lists an account's notifications and keeps the register of devices. The texts are stored in
 * several languages and put into the caller's one only for the page that is returned. Devices live
 * in one list for the whole world, each tied to an account by its user name.
 */
import type { NotificationItem } from '@app/models/notification.model';
import { z } from 'zod';
import type { Family } from '../api';
import { criteria, paged, within } from '../paging';

export const notifications: Family = api => {
  api.post('notifications', criteria, ({ account, body, say }) => {
    const page = paged(body, account.notifications, ({ creationDate }, filter) =>
      within(creationDate, filter('dateFrom'), filter('dateTo')),
    );
    const items = page.items.map(({ title, content, ...item }): NotificationItem => ({
      ...item,
      notificationTitle: say(title),
      notificationContent: say(content),
    }));
    return { ...page, items };
  });

  api.post(
    'add-device',
    z.object({
      DeviceToken: z.string().min(1),
      DeviceType: z.union([z.literal(122), z.literal(123)]),
      UserName: z.string(),
    }),
    ({ world, account, body }) => {
      // A differing user name is only recorded as a problem; the device is still saved, under the
      // name of the requesting account.
      if (body.UserName !== account.userName) {
        world.problem('add-device', `The device was saved for "${body.UserName}"`, account);
      }
      // A registration belongs to its newest user.
      world.devices = world.devices.filter(({ token }) => token !== body.DeviceToken);
      world.devices.push({ token: body.DeviceToken, type: body.DeviceType, account: account.userName });
    },
  );

  api.post(
    'delete-device',
    z.object({ DeviceToken: z.string().optional(), UserName: z.string() }),
    ({ world, account, body }) => {
      // Token and account must both match, so a former user can't remove a device that has since
      // moved to someone else.
      world.devices = world.devices.filter(
        device => device.token !== body.DeviceToken || device.account !== account.userName,
      );
    },
  );
};

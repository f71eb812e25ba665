import { Component, inject } from '@angular/core';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { NotificationTypeEnum } from '@app/enum/notification-types.enum';
import type { NotificationFilter, NotificationItem } from '@app/models/notification.model';
import { DatedListPage } from '@app/pages/dated-list-page';
import type { Reply } from '@app/services/service-base';
import { NotificationsService } from '@app/services/notifications.service';
import type { Paged } from '@app/models/reply-envelope.model';
import { SharedModule } from '@app/shared.module';
import { Opened } from '@app/utilities/opened';

const channelPictures: Partial<Record<NotificationTypeEnum, string>> = {
  [NotificationTypeEnum.Sms]: 'assets/images/sms-icon.png',
  [NotificationTypeEnum.Email]: 'assets/images/email-icon.png',
};

/** What the back end has sent the user by every channel, those of the last month at first. */
@Component({
  selector: 'app-notifications',
  templateUrl: './notifications.page.html',
  styleUrl: './notifications.page.scss',
  imports: [DateFieldComponent, SharedModule],
})
export class NotificationsPage extends DatedListPage<NotificationItem, NotificationFilter> {
  private readonly notifications = inject(NotificationsService);
  override customBackUrl = 'client/home';
  readonly opened = new Opened();

  override getAll(): Reply<Paged<NotificationItem>> {
    return this.notifications.getNotifications(this.activeFilter);
  }

  picture(item: NotificationItem): string | undefined {
    return channelPictures[item.notificationTypeId as NotificationTypeEnum];
  }
}

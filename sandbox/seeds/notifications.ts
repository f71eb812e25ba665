/*
 * Makes the inbox of a seeded account, and a single notification filled with hostile markup. Texts
 * and channels are taken in turn by index, and ages are counted back from now in rising order, so
 * the list is newest first without sorting.
 */
import { NotificationTypeEnum } from '@app/enum/notification-types.enum';
import { hostileMarkup } from '../markup';
import type { StoredNotification } from '../state';
import { text, type Text } from '../texts';
import { daysFromNow } from './dates';

const messages: [title: Text, content: Text][] = [
  [
    text('Your balance is low', 'رصيدك منخفض'),
    text(
      '<p>The main wallet holds less than <b>20 AED</b>.</p>',
      '<p>رصيد المحفظة الرئيسية أقل من <b>20 درهماً</b>.</p>',
    ),
  ],
  [
    text('A new fine', 'مخالفة جديدة'),
    text(
      '<p>A vehicle passed a gate without registration. Pay within 10 days and save 25%.</p>',
      '<p>عبرت مركبة غير مسجلة إحدى البوابات. ادفع خلال 10 أيام ووفر 25%.</p>',
    ),
  ],
  [
    text('Your request was answered', 'تم الرد على طلبك'),
    text('<p>Open your requests to read the answer.</p>', '<p>افتح طلباتك لقراءة الرد.</p>'),
  ],
  [
    text('Your parking ticket ends soon', 'تذكرة الموقف على وشك الانتهاء'),
    text(
      '<p>Ten minutes are left. The ticket can be extended in the app.</p>',
      '<p>بقيت عشر دقائق. يمكن تمديد التذكرة من التطبيق.</p>',
    ),
  ],
];

/**
 * There are as many channels as messages, so each message keeps to one channel: the low balance
 * goes with Mobile, the new fine with Email. Another entry in just one of the lists would mix
 * them.
 */
const channels = [
  NotificationTypeEnum.Mobile,
  NotificationTypeEnum.Email,
  NotificationTypeEnum.Sms,
  NotificationTypeEnum.WebNotification,
];

/** So many of the last three weeks, newest first, then two that the inbox shows only when asked for older ones. */
export const notifications = (recent: number): StoredNotification[] =>
  [...Array.from({ length: recent }, (_, index) => 0.01 + (index * 20) / recent), 70, 95].map(
    (days, index) => {
      // For 10 recent ones the ages run 0.01, 2.01 and so on to 18.01 days, then 70 and 95.
      const [title, content] = messages[index % messages.length];
      return {
        notificationTypeId: channels[index % channels.length],
        creationDate: daysFromNow(-days),
        title,
        content,
      };
    },
  );

/**
 * Dated at the moment of the call, so it is newer than the list made before it.
 */
export const hostileNotification = (): StoredNotification => ({
  notificationTypeId: NotificationTypeEnum.Mobile,
  creationDate: daysFromNow(0),
  title: text('Nothing here may run', 'لا يجوز تشغيل شيء هنا'),
  content: text(hostileMarkup, hostileMarkup),
});

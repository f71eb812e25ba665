/** The channels by which the back end delivers a notification. */
export enum NotificationTypeEnum {
  Email = 1,
  Sms = 2,
  Mobile = 84,
  WebNotification = 343,
}

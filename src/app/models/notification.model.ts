export interface NotificationItem {
  /** A `NotificationTypeEnum` value. */
  notificationTypeId: number;
  creationDate: string;
  notificationTitle: string;
  /** Holds markup. */
  notificationContent: string;
}

export interface NotificationFilter {
  dateFrom?: string;
  dateTo?: string;
}

/** Ties a push registration to the signed-in user. */
export interface DeviceRegistration {
  DeviceToken: string;
  DeviceType: number;
  UserName: string;
}

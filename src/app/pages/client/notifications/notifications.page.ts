import { Component, inject } from '@angular/core';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { NotificationTypeEnum } from '@app/enum/notification-types.enum';
import type { NotificationFilter, NotificationItem } from '@app/models/notification.model';
import { ListPage } from '@app/pages/list-page';
import type { Reply } from '@app/services/service-base';
import { NotificationsService } from '@app/services/notifications.service';
import type { Paged } from '@app/models/reply-envelope.model';
import { SharedModule } from '@app/shared.module';
import { lastMonth } from '@app/utilities/dates';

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
export class NotificationsPage extends ListPage<NotificationItem, NotificationFilter> {
  private readonly notifications = inject(NotificationsService);
  override customBackUrl = 'client/home';
  private hasOwnDates = false;

  /** The last month ends today, also on a page that was left open yesterday. */
  override ionViewWillEnter(): void {
    if (!this.hasOwnDates) {
      this.initFilters();
    }
    super.ionViewWillEnter();
  }

  override getAll(): Reply<Paged<NotificationItem>> {
    return this.notifications.getNotifications(this.activeFilter);
  }

  override search(): void {
    const { dateFrom, dateTo } = this.filter.searchFilters;
    const usual = lastMonth();
    this.hasOwnDates = dateFrom !== usual.dateFrom || dateTo !== usual.dateTo;
    super.search();
  }

  override clearFilters(): void {
    super.clearFilters();
    this.hasOwnDates = false;
    this.initFilters();
  }

  picture(item: NotificationItem): string | undefined {
    return channelPictures[item.notificationTypeId as NotificationTypeEnum];
  }

  private initFilters(): void {
    this.filter.searchFilters = lastMonth();
    this.activeFilter.searchFilters = { ...this.filter.searchFilters };
  }
}

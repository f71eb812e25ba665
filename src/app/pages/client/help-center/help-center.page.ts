import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { environment } from '@environments/environment';
import { BaseComponent } from '@app/pages/base.component';
import { AppNavigationService } from '@app/services/core/app-navigation.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';

@Component({
  selector: 'app-help-center',
  templateUrl: './help-center.page.html',
  styleUrl: './help-center.page.scss',
  imports: [SharedModule],
})
export class HelpCenterPage extends BaseComponent {
  private readonly appNavigation = inject(AppNavigationService);
  private readonly messages = inject(MessagesService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  readonly operatorDomain = environment.operatorDomain;

  makeCall(): void {
    void this.appNavigation.call(this.translateService.instant('helpCenter.phoneNumberValue'));
  }

  navigateToWebsite(): void {
    void this.appNavigation.navigateToWebsite(
      environment.operatorWebsite,
      false,
      true,
      undefined,
      () => undefined,
      key => void this.messages.showErrorToast(key),
    );
  }

  goToMap(): void {
    this.open('map');
  }

  reportTechnicalIssue(): void {
    this.open('submit-complaint-request/reportTechnicalIssue');
  }

  exemption(): void {
    this.open('submit-request/exemption');
  }

  grievance(): void {
    this.open('submit-request/grievance');
  }

  private open(path: string): void {
    void this.router.navigate([path], { relativeTo: this.route });
  }
}

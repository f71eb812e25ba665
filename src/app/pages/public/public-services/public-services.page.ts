import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';

/** What can be done without an account. It opens in both areas. */
@Component({
  selector: 'app-public-services',
  templateUrl: './public-services.page.html',
  styleUrl: './public-services.page.scss',
  imports: [SharedModule],
})
export class PublicServicesPage extends BaseComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly hideMenuButton = !this.router.url.includes('client');
  override customBackUrl = this.hideMenuButton ? 'public/login' : 'client/home';

  goToWalletService(): void {
    void this.router.navigate(['wallet-topup-service'], { relativeTo: this.route });
  }
}

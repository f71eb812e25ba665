import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SlidesComponent } from '@app/components/slides/slides.component';
import type { LicenseInformation } from '@app/models/license-information.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { backOf, cardHeight, cardWidth, frontOf, type LicenseText } from './license-sides';
import { RoomDirective } from './room.directive';

/** A vehicle's traffic licence as the card that its owner knows. */
@Component({
  selector: 'app-traffic-license-information',
  templateUrl: './license-information.page.html',
  styleUrl: './license-information.page.scss',
  imports: [RoomDirective, SharedModule, SlidesComponent],
})
export class TrafficLicenseInformationPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly vehicleId = inject(ActivatedRoute).snapshot.paramMap.get('vehicleId');

  readonly size = { width: cardWidth, height: cardHeight };
  licenseInformation: LicenseInformation = {};
  state: ListState = 'none';

  get sides(): { picture: string; texts: LicenseText[] }[] {
    const { licenseInformation, currentLanguage } = this;
    return [
      { picture: 'assets/images/licence-front.png', texts: frontOf(licenseInformation, currentLanguage) },
      { picture: 'assets/images/licence-back.png', texts: backOf(licenseInformation, currentLanguage) },
    ];
  }

  override ngOnInit(): void {
    this.getTrafficLicenseInformation();
    super.ngOnInit();
  }

  private getTrafficLicenseInformation(): void {
    const { vehicleId } = this;
    if (!vehicleId) {
      return;
    }
    this.load(
      'licence',
      () => {
        this.state = 'loading';
        return this.vehicleService.getTrafficLicenseInformation(vehicleId, ['trafficLicenseCardId']);
      },
      licence => (this.licenseInformation = licence ?? {}),
      { isFailureShown: () => true, ended: how => (this.state = stateAfter(how)) },
    );
  }
}

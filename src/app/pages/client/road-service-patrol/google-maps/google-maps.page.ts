import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { StreetMapComponent } from '@app/components/street-map/street-map.component';
import { DeviceLocation, type Position } from '@app/device/location';
import type { LocationMap } from '@app/models/gate.model';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { findTitle, locationQuery, readLocation } from '@app/utilities/location-map';

/** Moves the place of a road service on the map. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'google-maps',
  templateUrl: './google-maps.page.html',
  imports: [SharedModule, StreetMapComponent],
})
export class GoogleMapsPage extends BaseComponent {
  private readonly device = inject(DeviceLocation);
  private readonly navigation = inject(NavController);

  override customBackUrl = 'client/roadService';
  locationMap = readLocation(inject(ActivatedRoute).snapshot.queryParamMap.get('location'));
  readonly start = this.locationMap && { latitude: this.locationMap.lat, longitude: this.locationMap.long };
  /** None until the pin has been dragged. */
  private newLocation?: LocationMap;

  override ngOnInit(): void {
    if (!this.start) {
      this.startAnew(this.customBackUrl);
    }
    super.ngOnInit();
  }

  movePin({ latitude, longitude }: Position): void {
    if (latitude !== this.locationMap?.lat || longitude !== this.locationMap.long) {
      this.locationMap = { lat: latitude, long: longitude, title: '' };
      void findTitle(this.locationMap, this.device);
    }
    this.newLocation = this.locationMap;
  }

  saveNewLocation(): void {
    this.goBack(this.newLocation);
  }

  cancelChooseLocation(): void {
    this.goBack();
  }

  private goBack(place?: LocationMap): void {
    const queryParams = place && locationQuery(place);
    void this.navigation.navigateBack(`/${this.customBackUrl}`, { queryParams });
  }
}

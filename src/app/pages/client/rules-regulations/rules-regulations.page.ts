import { Component, inject, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';
import { ParkoraPoliciesComponent } from './parkora-policies/parkora-policies.component';
import { TollingPoliciesComponent } from './tolling-policies/tolling-policies.component';

/** The rules of both services, shown in both areas. Vehicles that are put in order open it at the monthly caps. */
@Component({
  selector: 'app-rules-regulations',
  templateUrl: './rules-regulations.page.html',
  imports: [ParkoraPoliciesComponent, SharedModule, TollingPoliciesComponent],
})
export class RulesRegulationsPage extends BaseComponent {
  private readonly url = inject(Router).url;

  override customBackUrl = areaOf(this.url).home;
  /** Where the arrow leads that stands in place of the menu button. */
  readonly back = this.url.includes('public')
    ? '/public/login'
    : this.url.includes('reorder')
      ? this.url.replace(/\/rules-regulations.*/, '')
      : undefined;
  statusCode: 'Wayl' | 'Parkora' = 'Wayl';

  @ViewChild(TollingPoliciesComponent, { static: true }) private readonly tolling!: TollingPoliciesComponent;
  @ViewChild(ParkoraPoliciesComponent, { static: true }) private readonly parking!: ParkoraPoliciesComponent;

  override ionViewWillEnter(): void {
    this.tolling.loadMissing();
    this.parking.loadMissing();
    super.ionViewWillEnter();
  }

  override refresh(event: RefresherCustomEvent): void {
    const section = this.statusCode === 'Wayl' ? this.tolling : this.parking;
    section.refresh(event);
  }
}

import { Component, inject, ViewChild } from '@angular/core';
import { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import { Lookups } from '@app/enum/lookups.enum';
import type { Lookup } from '@app/models/lookup.model';
import type { VehicleObstructionRequest, VehicleObstructionSubmission } from '@app/models/road-report.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { VehicleObstructioReportService } from '@app/services/vehicle-obstruction-report.service';
import { SharedModule } from '@app/shared.module';

/** Tells the operator of a vehicle that blocks the user's way. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'vehicle-obstruction-report',
  templateUrl: './vehicle-obstruction-report.page.html',
  styleUrl: './vehicle-obstruction-report.page.scss',
  imports: [PlateEntryComponent, SharedModule],
})
export class VehicleObstructionReportPage extends BaseComponent {
  private readonly lookups = inject(LookupService);
  private readonly reports = inject(VehicleObstructioReportService);
  private readonly messages = inject(MessagesService);

  override customBackUrl = 'client/home';
  vehicleObstructions: Lookup[] = [];
  typesState: ListState = 'none';
  caseVehicleObstruction: VehicleObstructionSubmission = {};
  isVehicleObstructionSubmitted = false;
  @ViewChild(PlateEntryComponent, { static: true }) private readonly plate!: PlateEntryComponent;

  /** Only the first two types can be chosen. */
  get isSecondChosen(): boolean {
    const { obstructionType } = this.caseVehicleObstruction;
    return !!obstructionType && obstructionType === this.vehicleObstructions[1]?.code;
  }

  get isComplete(): boolean {
    return !!this.caseVehicleObstruction.obstructionType && this.plate.isValid;
  }

  override ionViewWillEnter(): void {
    if (!this.vehicleObstructions.length) {
      this.getVehicleOpstructionCode();
    }
    super.ionViewWillEnter();
  }

  chooseBlockingOption(): void {
    this.chooseType(this.isSecondChosen ? 0 : 1);
  }

  sendVehicalObstructionReportRequest(): void {
    if (!this.isComplete) {
      return;
    }
    const request = this.prepareVehicleRequestObject();
    this.send('isVehicleObstructionSubmitted', () => this.reports.submitVehicleObstructionReport(request), {
      done: () => {
        this.plate.reset();
        this.chooseType(0);
        this.getVehicleOpstructionCode();
        const text = 'vehicleObstructionReport.sucessRequested';
        void (this.isShown ? this.messages.showSucessRequest(text) : this.messages.showSuccessToast(text));
      },
    });
  }

  private chooseType(index: 0 | 1): void {
    this.caseVehicleObstruction.obstructionType = this.vehicleObstructions[index]?.code;
  }

  private prepareVehicleRequestObject(): VehicleObstructionRequest {
    const record = this.caseVehicleObstruction;
    return {
      obstructionType: record.obstructionType ?? '',
      plateColor: record.lookupPlateColorCode ?? '',
      plateNumber: record.plateNumber ?? '',
      plateSource: record.lookupPlateSourceCode ?? '',
      plateType: record.lookupPlateKindCode ?? '',
    };
  }

  private getVehicleOpstructionCode(): void {
    this.load(
      'types',
      () => this.lookups.getAllByCode(Lookups.VEHICLE_OBSTRUCTION_TYPE),
      types => {
        const isSecond = this.isSecondChosen;
        this.vehicleObstructions = types;
        this.chooseType(isSecond ? 1 : 0);
      },
      {
        isFailureShown: () => !this.vehicleObstructions.length,
        ended: how => (this.typesState = stateAfter(how)),
      },
    );
  }
}

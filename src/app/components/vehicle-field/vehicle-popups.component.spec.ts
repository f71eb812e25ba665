import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import type { ModalOptions } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import type { Id } from '@app/models/id.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import type { ListState } from '@app/services/calls/outcome';
import { OverlayService } from '@app/services/core/overlay.service';
import { VehicleService } from '@app/services/vehicle.service';
import type { PlateList } from './vehicle-list-modal.component';
import { ExternalVehiclesPopupComponent, ParkoraPlatePopupComponent } from './vehicle-popups.component';

const plate = (id: number): VehiclePlate =>
  ({ id, plateNumber: `${id}000`, platePrefix: 'A', plateSourceName: 'Dubai' }) as VehiclePlate;

@Component({
  selector: 'app-host',
  template: `
    {{ vehicleId }}
    <app-parkora-plate-popup
      [formControl]="control"
      [required]="required"
      [platesPreloaded]="plates"
      [selectedVehicleId]="vehicleId"
      [state]="state"
      (again)="state = 'loading'"
      (plateChanged)="choose($event)"
    />
  `,
  imports: [ParkoraPlatePopupComponent, ReactiveFormsModule],
})
class HostComponent {
  plates?: VehiclePlate[];
  state?: ListState;
  vehicleId?: Id = '2';
  required = true;
  readonly control = new FormControl<Id | null>(null, Validators.email);
  readonly told: (Id | undefined)[] = [];

  choose(id?: Id): void {
    this.vehicleId = id;
    this.told.push(id);
  }
}

describe('ParkoraPlatePopupComponent', () => {
  let closesWith: VehiclePlate | undefined;
  let list: PlateList;

  const openModal = async ({ componentProps }: ModalOptions) => {
    list = componentProps?.['list'];
    return closesWith;
  };

  function show(plates?: VehiclePlate[]) {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: OverlayService, useValue: { openModal } },
        { provide: VehicleService, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    host.plates = plates;
    fixture.detectChanges();
    const field = fixture.debugElement.children[0].componentInstance as ParkoraPlatePopupComponent;
    return { fixture, host, field };
  }

  it('changes and tells nothing when its list is closed without a choice', async () => {
    const { host, field } = show([plate(1), plate(2)]);
    closesWith = undefined;
    await field.openModal();
    expect(field.choice).toBe(host.plates?.[1]);
    expect(host.told).toEqual([]);
  });

  it('puts a plate that was found by searching into the list of its host', async () => {
    const { fixture, host, field } = show([plate(1), plate(2)]);
    closesWith = plate(3);
    await field.openModal();
    fixture.detectChanges();
    expect(host.plates).toContain(closesWith);
    expect(host.told).toEqual([3]);
    expect(field.choice).toBe(closesWith);
  });

  it('keeps its choice when a new list lacks it, and takes no other that is new there', async () => {
    const { fixture, host, field } = show([plate(1), plate(2)]);
    host.plates = [plate(1), plate(4)];
    fixture.detectChanges();
    await fixture.whenStable();
    expect([field.choice, host.vehicleId]).toEqual([plate(2), '2']);
    expect(host.plates).toEqual([plate(1), plate(4), plate(2)]);
  });

  it('shows in its open list what arrives meanwhile, and asks again for what could not be had', async () => {
    const { fixture, host, field } = show();
    closesWith = undefined;
    await field.openModal();
    const states = [list.state];
    host.state = 'failed';
    fixture.detectChanges();
    states.push(list.state);
    await field.openModal();
    fixture.detectChanges();
    states.push(list.state);
    host.plates = [plate(1)];
    host.state = 'loaded';
    fixture.detectChanges();
    expect([...states, list.state]).toEqual(['loading', 'failed', 'loading', 'loaded']);
    expect(list.entities).toEqual([plate(1)]);
  });

  it('gives a form its choice, and needs one unless told otherwise', async () => {
    const { fixture, host, field } = show([plate(1), plate(2)]);
    expect(host.control.errors).toEqual({ invalid: true });
    host.required = false;
    fixture.detectChanges();
    expect(host.control.errors).toBeNull();

    closesWith = host.plates?.[0];
    await field.openModal();
    expect([host.control.value, host.control.touched, host.control.valid]).toEqual([1, true, true]);
  });
});

it('shows a vehicle as the list has it, once the list has come', () => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: OverlayService, useValue: {} },
      { provide: VehicleService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(ExternalVehiclesPopupComponent);
  const vehicle = { ...plate(1), plateKind: 'Private plate', isExternalVehicle: true };
  fixture.componentRef.setInput('selectedVehicleId', vehicle.id);
  fixture.componentRef.setInput('selectedVehicleInfo', vehicle);
  fixture.componentRef.setInput('platesPreloaded', [vehicle]);
  fixture.detectChanges();
  // Without its id, and in other words.
  const listed = { ...plate(1), id: undefined, plateKindName: 'Private' };
  fixture.componentRef.setInput('platesPreloaded', [listed, plate(2)]);
  fixture.detectChanges();
  const { choice, entities } = fixture.componentInstance;
  expect([choice, entities?.length]).toEqual([listed, 2]);
});

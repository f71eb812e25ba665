/*
 * Picks the second of two homes through the rendered radio group and checks that it alone becomes
 * selected and marked. The test plays the host, handing each emitted choice back as the input.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { ResidentialPropertyVM } from '@app/models/permit.model';
import { PropertyListComponent } from './property-list.component';

it('chooses one of two contracts for the same address', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PropertyListComponent);
  // The homes differ in nothing but the contract number, so a comparison by address would mark
  // both.
  const homes = ['TC-1', 'TC-2'].map(
    lezanaContractNumber =>
      ({ premiseAddress: '31 Harbour Road', lezanaContractNumber }) as ResidentialPropertyVM,
  );
  const list = fixture.componentInstance;
  fixture.componentRef.setInput('properties', homes);
  list.selectedChange.subscribe(home => fixture.componentRef.setInput('selected', home));
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const radios = element.querySelectorAll<HTMLIonRadioElement>('ion-radio');
  // Carries the radio's own value, which must be the record itself for the identity check below to
  // hold.
  const change = new CustomEvent('ionChange', { detail: { value: radios[1].value } });
  element.querySelector('ion-radio-group')?.dispatchEvent(change);
  fixture.detectChanges();
  expect(list.selected).toBe(homes[1]);
  expect([...radios].map(radio => radio.classList.contains('picked'))).toEqual([false, true]);
});

import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { By } from '@angular/platform-browser';
import { provideTranslateService } from '@ngx-translate/core';
import { EmiratesIdFieldComponent } from './emirates-id-field.component';

@Component({
  selector: 'app-host',
  template: '<app-emirates-id-field [formControl]="control" />',
  imports: [EmiratesIdFieldComponent, ReactiveFormsModule],
})
class HostComponent {
  readonly control = new FormControl('');
}

it.each([
  ['784199012345671', '784-1990-1234567-1', '784199012345671', true],
  ['٧٨٤١٩٩٠١٢٣٤٥٦٧١', '784-1990-1234567-1', '784199012345671', true],
  ['78419901234567', '784-1990-1234567', '78419901234567', false],
  ['', '', '', true],
])('an Emirates ID stored as "%s" shows as "%s"', (stored, shown, digits, isValid) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(HostComponent);
  const { control } = fixture.componentInstance;
  control.setValue(stored);
  fixture.detectChanges();
  const field: EmiratesIdFieldComponent = fixture.debugElement.query(
    By.directive(EmiratesIdFieldComponent),
  ).componentInstance;
  expect(field.text.value).toBe(shown);
  // As if it were typed.
  field.text.setValue(shown);
  expect([control.value, control.valid]).toEqual([digits, isValid]);
});

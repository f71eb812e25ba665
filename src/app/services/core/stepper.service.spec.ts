import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import { AuthenticationService } from './authentication.service';
import { StepperService } from './stepper.service';

it('lets each page that shows the same read it anew once', () => {
  TestBed.configureTestingModule({
    providers: [{ provide: AuthenticationService, useValue: { signedOut: EMPTY } }],
  });
  const stepper = TestBed.inject(StepperService);
  const [inTab, fromCard] = [1, 2].map(() => stepper.reader(Steps.VehiclesListHardReload));
  expect([inTab(), inTab()]).toEqual([true, false]);
  stepper.askAgain(Steps.VehiclesListHardReload);
  expect([inTab(), inTab()]).toEqual([true, false]);
  expect([fromCard(), fromCard()]).toEqual([true, false]);
});

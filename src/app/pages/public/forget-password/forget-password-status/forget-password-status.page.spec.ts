import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Steps } from '@app/enum/steps.enum';
import type { ResetTargets } from '@app/models/profile.model';
import { pageProviders } from '@app/pages/page-providers';
import { StepperService } from '@app/services/core/stepper.service';
import english from '../../../../../assets/i18n/en.json';
import { ForgetPasswordSuccessPage } from './forget-password-status.page';

it.each<[ResetTargets, string]>([
  [
    { maskedEmail: 's***@wayl.test', maskedMobile: '05***67' },
    'to your email s***@wayl.test and SMS to mobile number 05***67,',
  ],
  [{ maskedEmail: null, maskedMobile: '05***67' }, 'by SMS to mobile number 05***67,'],
  [{ maskedEmail: 's***@wayl.test', maskedMobile: null }, 'to your email s***@wayl.test,'],
])('a link sent to %j names what there is', (targets, expected) => {
  TestBed.configureTestingModule({ providers: pageProviders() });
  TestBed.inject(StepperService).set(Steps.ResetPsswordUserType, targets);
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', english);
  translate.use('en');
  const page = TestBed.runInInjectionContext(() => new ForgetPasswordSuccessPage());
  expect(page.message.replace(/[\u2066\u2069]/g, '')).toContain(`sent ${expected} please click`);
});

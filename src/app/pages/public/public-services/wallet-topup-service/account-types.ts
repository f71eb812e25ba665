import { Validators } from '@angular/forms';
import { TopupAccountTypes } from '@app/enum/topup-account-types.enum';
import { CustomValidators } from '@app/utilities/custom-validators';

/** By what an account can be found. */
export const accountTypes = [
  {
    identificationType: TopupAccountTypes.Email,
    field: 'email',
    text: 'publicServices.email',
    keyboard: 'email',
    validators: [CustomValidators.email],
    errors: [{ text: 'publicServices.emailValidationMessage', limits: '' }],
  },
  {
    identificationType: TopupAccountTypes.TraficFileNumber,
    field: 'trafficFileNumber',
    text: 'publicServices.trafficNumber',
    keyboard: 'tel',
    validators: [Validators.required, Validators.pattern(/^\d{8,10}$/)],
    errors: [
      { text: 'publicServices.numberOfAllowedDigits', limits: '8 - 10' },
      { text: 'publicServices.allowedNumbersOnly', limits: '' },
    ],
  },
  {
    identificationType: TopupAccountTypes.EmirateId,
    field: 'emirateId',
    text: 'publicServices.emirateId',
    keyboard: 'tel',
    validators: [Validators.required, Validators.pattern(/^\d{15}$/)],
    errors: [
      { text: 'publicServices.allowedNumbersOnly', limits: '' },
      { text: 'publicServices.numberOfAllowedDigits', limits: '15' },
    ],
  },
] as const;

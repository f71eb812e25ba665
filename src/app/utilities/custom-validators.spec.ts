import { FormControl } from '@angular/forms';
import { CustomValidators } from './custom-validators';

it.each([
  ['omar@example.ae', true],
  ['first.last@mail.example.org', true],
  ['"two words"@example.org', true],
  ['omar@[10.0.0.1]', true],
  ['omar@example', false],
  ['omar@example.o', false],
  ['.omar@example.org', false],
  ['omar..ali@example.org', false],
  ['omar@example.org ', false],
  ['784199012345678', true],
  ['784-1990-1234567-8', true],
  ['١٠٠٢٤٣١٥', true],
  ['7841990123456789', false],
  ['12345678', true],
  ['1234567890', true],
  ['123456789', false],
  ['0234567890', false],
  ['', false],
])('takes "%s" as a user name: %s', (value, isValid) => {
  expect(!CustomValidators.username(new FormControl(value))).toBe(isValid);
});

it.each([
  ['AE07 0331 2345 6789 0123 456', true],
  ['ae070331234567890123456', true],
  ['DE89-3704-0044-0532-0130-00', true],
  ['AE07 0331 2345 6789 0123 45', false],
  ['AE07 0331 2345 6789 0123 457', false],
  ['XX07 0331 2345 6789 0123 456', false],
  ['', false],
])('takes "%s" as an IBAN: %s', (value, isValid) => {
  expect(!CustomValidators.iban(new FormControl(value))).toBe(isValid);
});

it.each([
  ['a+b_c-d.e-f@mail-host.example.com', true],
  ['A@B.CO', true],
  ['', true],
  ['a.b+c@mail.com', false],
  ['a@mail.my-host.com', false],
  ['a@mail.c', false],
  ['a@mail.c0m', false],
  ['a@mail', false],
  [' a@mail.com', false],
  ['a@mail.com ', false],
])('takes "%s" as a new address: %s', (value, isValid) => {
  expect(!CustomValidators.newEmail(new FormControl(value))).toBe(isValid);
});

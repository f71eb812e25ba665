/*
 * Runs one password at a time through the form and checks which validators object to it, then
 * checks when the repetition counts as a mismatch.
 */
import { newPasswordForm } from './new-password-form';

describe('a new password', () => {
  // Four characters that satisfy the pattern plus 56 more make 60, the limit passed below, so one
  // further x breaks `maxlength` alone.
  const sixty = `Aa1!${'x'.repeat(56)}`;

  it.each([
    ['Passwor1!', []],
    ['passwor1!', ['pattern']],
    ['Passwor1/', ['pattern']],
    ['Password!', ['pattern']],
    ['Passw or1é;', []],
    ['Aa1!', ['minlength']],
    [sixty, []],
    [`${sixty}x`, ['maxlength']],
    ['', ['required']],
  ])('%j breaks %j', (typed, broken) => {
    const form = newPasswordForm(60);
    form.setValue({ newPassword: typed, confirmPassword: typed });
    expect(Object.keys(form.controls.newPassword.errors ?? {})).toEqual(broken);
    expect(form.valid).toBe(!broken.length);
  });

  it('must be typed twice', () => {
    const form = newPasswordForm();
    // An empty repetition fails its own `required` check; `matches` skips it, so there is no
    // mismatch yet.
    form.setValue({ newPassword: 'Passwor1!', confirmPassword: '' });
    expect([form.valid, form.hasError('mismatch')]).toEqual([false, false]);
    form.patchValue({ confirmPassword: 'Passwor1' });
    expect([form.valid, form.hasError('mismatch')]).toEqual([false, true]);
  });
});

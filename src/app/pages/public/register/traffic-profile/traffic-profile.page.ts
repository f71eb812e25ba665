import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Lookups } from '@app/enum/lookups.enum';
import { RegistrationTypes } from '@app/enum/registration-types.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Lookup } from '@app/models/lookup.model';
import type { UserProfile } from '@app/models/registration.model';
import { LookupService } from '@app/services/lookup.service';
import { SharedModule } from '@app/shared.module';
import { trafficNumberLength } from '@app/utilities/traffic-number';
import { RegistrationStep } from '../registration-step';

const digits = Validators.pattern(/^\d*$/);
const text = (...validators: ValidatorFn[]): FormControl<string> =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, ...validators] });

/** Asks by which number the department knows the person. */
@Component({
  selector: 'app-traffic-profile',
  templateUrl: './traffic-profile.page.html',
  styleUrl: './traffic-profile.page.scss',
  imports: [SharedModule, StepFrameComponent],
})
export class TrafficProfilePage extends RegistrationStep {
  private readonly lookups = inject(LookupService);

  override customBackUrl = 'public/register';
  readonly kinds = [
    { type: RegistrationTypes.TrafficNumber, text: 'profile.trafficNumber' },
    { type: RegistrationTypes.EmiratesId, text: 'requests.emirateId' },
    { type: RegistrationTypes.UnifiedNumber, text: 'register.unifiedNumber' },
  ];
  readonly emiratesIdLength = 15;
  readonly unifiedNumberMaxLength = 12;
  trafficNumberMaxLength = trafficNumberLength();

  readonly trafficFile = new FormGroup({ trafficFileSource: text(), trafficCode: text(digits) });
  readonly identityNumber = text(digits, Validators.minLength(this.emiratesIdLength));
  readonly unifiedNumber = text(digits);
  private readonly forms: Record<RegistrationTypes, FormGroup> = {
    [RegistrationTypes.TrafficNumber]: this.trafficFile,
    [RegistrationTypes.EmiratesId]: new FormGroup({ identityNumber: this.identityNumber }),
    [RegistrationTypes.UnifiedNumber]: new FormGroup({ unifiedNumber: this.unifiedNumber }),
  };
  type = RegistrationTypes.TrafficNumber;
  emirates: Lookup[] = [];
  isSending = false;

  constructor() {
    super();
    void inject(Keyboard).hide();
  }

  /** That of the chosen kind. */
  get form(): FormGroup {
    return this.forms[this.type];
  }

  /** Only a hint: the back end decides. */
  get hasUnusualLength(): boolean {
    const { length } = this.trafficFile.controls.trafficCode.value;
    return !!length && length !== this.trafficNumberMaxLength;
  }

  override ngOnInit(): void {
    this.load(
      'emirates',
      () => this.lookups.getAllByCode(Lookups.Emirates, ['emiratesLookupId']),
      emirates => (this.emirates = emirates),
    );
    super.ngOnInit();
  }

  /** Past the e-mail code, which is spent. */
  override customBackAction(): void {
    void this.navigation.navigateBack(`/${this.customBackUrl}`);
  }

  changeRegistrationType(type: RegistrationTypes): void {
    this.form.reset();
    this.type = type;
  }

  onChangeTrafficFileSource(emirate: string): void {
    this.trafficNumberMaxLength = trafficNumberLength(emirate);
  }

  contactInfo(): void {
    if (this.form.invalid) {
      return;
    }
    const { type } = this;
    const record: UserProfile = this.form.getRawValue();
    this.send('isSending', this.users.getTrafficMobile(record), {
      done: answer => {
        const { trafficCode, registrationExemptions } = answer;
        this.keys.set(Steps.RegistrationType, type);
        this.keys.set(Steps.RegistartionMobileNumbers, answer);
        this.keys.set(Steps.RegistartionVuvTrafficFileNumber, record.trafficCode);
        // The department may keep the file under another number than the one on the licence.
        this.keys.set(Steps.RegistartionTrafficProfile, { ...record, trafficCode, registrationExemptions });
      },
      steer: () => this.openNext('contact-info'),
    });
  }
}

import { ChangeDetectorRef, Component, inject, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Subject, takeUntil } from 'rxjs';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Keyboard } from '@app/device/screen';
import { Lookups } from '@app/enum/lookups.enum';
import type { Lookup } from '@app/models/lookup.model';
import type { Profile } from '@app/models/profile.model';
import type { TrafficNumber, TrafficNumberVerification } from '@app/models/traffic-number.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { UserService } from '@app/services/user.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { firstError } from '@app/utilities/replies';
import { trafficNumberLength } from '@app/utilities/traffic-number';
import { westernDigits } from '@app/utilities/western-digits';

const spinner = ['addTrafficNumberId'];

/** Adds a traffic file of the user's own with its vehicles, proved by a code to the mobile that the file names. */
@Component({
  selector: 'app-add-traffic-number',
  templateUrl: './add-traffic-number.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class AddTrafficNumberPage extends BaseComponent {
  private readonly vehicles = inject(VehicleService);
  private readonly users = inject(UserService);
  private readonly lookups = inject(LookupService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly keyboard = inject(Keyboard);
  private readonly changeDetector = inject(ChangeDetectorRef);

  readonly formGroup = new FormGroup({
    trafficFileSource: new FormControl('', { nonNullable: true, validators: Validators.required }),
    trafficCode: new FormControl('', { nonNullable: true, validators: [Validators.required, hasRightForm] }),
  });
  /** The menu opens this page with none below it, and yet it leads back to where the user was. */
  pageBefore = '/client/home';
  emirates: Lookup[] = [];
  emiratesState: ListState = 'none';
  /** A code has been sent. */
  verify = false;
  isSending = false;
  /** What a code was asked for. */
  private trafficNumber: TrafficNumber = { trafficFileSource: '', trafficCode: '' };
  private trafficNumberVerification?: TrafficNumberVerification;
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;
  private readonly begunAnew = new Subject<void>();

  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    // The first time the button shows that it works.
    request: () =>
      this.vehicles
        .sendOTPTrafficNumber(this.trafficNumber, this.verify ? spinner : undefined)
        .pipe(takeUntil(this.begunAnew)),
    requested: verification => this.askForCode(verification),
    requestRefused: reply => {
      void this.messages.showApiError(firstError(reply));
      if (reply.errors?.[0]?.code === 'TRAFFIC_NUMBER_REQUEST_ADDED') {
        this.whenShown(() => void goBack(this.navigation));
      }
    },
    afterRequest: () => 'empty',
    verify: otpValue => this.addTrafficFile(otpValue),
    verified: { done: () => this.onAdded() },
  });

  constructor() {
    super();
    const { trafficFileSource, trafficCode } = this.formGroup.controls;
    trafficFileSource.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => trafficCode.updateValueAndValidity());
  }

  override ngOnInit(): void {
    this.load(
      'emirates',
      () => {
        this.emiratesState = 'loading';
        return this.lookups.getAllByCode(Lookups.Emirates);
      },
      emirates => (this.emirates = emirates),
      { isFailureShown: () => true, ended: how => (this.emiratesState = stateAfter(how)) },
    );
    super.ngOnInit();
  }

  /** The menu leads to the same page each time, and a code that is spent leads nowhere. */
  override ionViewWillEnter(): void {
    void this.keyboard.hide();
    const before = this.router.lastSuccessfulNavigation()?.previousNavigation?.finalUrl?.toString();
    this.pageBefore = before?.startsWith('/client/') ? before : '/client/home';
    this.begunAnew.next();
    this.verify = false;
    this.formGroup.reset();
    super.ionViewWillEnter();
  }

  get trafficNumberMaxLength(): number {
    return trafficNumberLength(this.formGroup.value.trafficFileSource);
  }

  get mobileNumber(): string | undefined {
    return this.trafficNumberVerification?.mobiles[0]?.mobileNumber;
  }

  sendOtp(): void {
    if (this.formGroup.valid) {
      void this.keyboard.hide();
      const { trafficFileSource, trafficCode } = this.formGroup.getRawValue();
      this.trafficNumber = { trafficFileSource, trafficCode: westernDigits(trafficCode) };
      this.code.request();
    }
  }

  private askForCode(verification: TrafficNumberVerification): void {
    if (!verification.mobiles?.length) {
      void this.messages.showErrorToast('trafficNumber.noMobileNumber');
      return;
    }
    this.trafficNumberVerification = verification;
    this.verify = true;
    // The boxes must be there to get the focus.
    this.changeDetector.detectChanges();
  }

  private addTrafficFile(otpValue: string) {
    const { trafficCode: trafficNumber, trafficFileSource } = this.trafficNumber;
    const { trafficCode: utsTrafficFileNumber = '', mobiles = [] } = this.trafficNumberVerification ?? {};
    const isListed = ({ trafficFiles = [] }: Profile) =>
      trafficFiles.some(
        file =>
          file.lookupTrafficNumberEmirateCode === trafficFileSource &&
          [trafficNumber, utsTrafficFileNumber].includes(file.trafficNumber),
      );
    return this.vehicles
      .verificationOTPTrafficNumber(
        {
          otpValue,
          trafficNumber,
          trafficFileSource,
          utsTrafficFileNumber,
          identityIndicator: mobiles[0]?.identityIndicator ?? '',
        },
        spinner,
      )
      .pipe(orFound<unknown>(() => this.users.profileWith(isListed)));
  }

  private onAdded(): void {
    void this.messages.showSuccessToast('trafficNumber.Success');
    // Who has left and come back meanwhile is typing the next number.
    if (this.isShown && this.verify) {
      void goBack(this.navigation);
    }
  }
}

/** Digits alone, and as many as the chosen emirate's numbers have. */
function hasRightForm({ value, parent }: AbstractControl<string>): ValidationErrors | null {
  const typed = westernDigits(value);
  if (!/^\d*$/.test(typed)) {
    return { digits: true };
  }
  const length = trafficNumberLength(parent?.get('trafficFileSource')?.value);
  return typed && typed.length !== length ? { length: true } : null;
}

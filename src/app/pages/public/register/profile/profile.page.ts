import { Component, inject } from '@angular/core';
import { type AbstractControl, FormControl, FormGroup } from '@angular/forms';
import { catchError, map, type Observable, of, Subject, switchMap, takeUntil, tap, throwError } from 'rxjs';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import {
  EmiratesIdFieldComponent,
  emiratesIdText,
} from '@app/components/emirates-id-field/emirates-id-field.component';
import { newPasswordForm } from '@app/components/password-rules/new-password-form';
import { PasswordRulesComponent } from '@app/components/password-rules/password-rules.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { DevicePlatform } from '@app/device/platform';
import { Keyboard } from '@app/device/screen';
import { ContentType } from '@app/enum/content.enum';
import { Lookups } from '@app/enum/lookups.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Lookup } from '@app/models/lookup.model';
import { type UserProfile, UserRegistration } from '@app/models/registration.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { isUnsent } from '@app/services/calls/lost-answers';
import { markTold } from '@app/services/calls/told-failures';
import { ContentService } from '@app/services/content.service';
import type { Grant } from '@app/services/core/grant';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { LoginService, reflectionStamp } from '@app/services/core/login.service';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { dayText, dubaiWallClock, readDate } from '@app/utilities/dates';
import { succeeded } from '@app/utilities/replies';
import { FirstSignIn } from '../../first-sign-in';
import { RegistrationStep } from '../registration-step';
import { type IdentityArea, identityArea, type KnownIdentity } from './identity-area';

const dayMs = 24 * 3_600_000;

/** Shows what the department knows of a new customer, asks for the rest, and makes the account. */
@Component({
  selector: 'app-profile',
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
  imports: [
    DateFieldComponent,
    EmiratesIdFieldComponent,
    PasswordRulesComponent,
    SharedModule,
    StepFrameComponent,
  ],
})
export class ProfilePage extends RegistrationStep {
  private readonly contents = inject(ContentService);
  private readonly grantSteps = inject(GrantStepsService);
  private readonly keyboard = inject(Keyboard);
  private readonly login = inject(LoginService);
  private readonly lookups = inject(LookupService);
  private readonly messages = inject(MessagesService);
  private readonly platform = inject(DevicePlatform);
  private readonly vehicles = inject(VehicleService);

  readonly record =
    this.needs<UserRegistration>(Steps.RegistartionFullProfile, 'public/register') ?? new UserRegistration();
  readonly user = this.record.userInfo ?? {};
  private readonly typedTrafficNumber = this.keys.get<string>(Steps.RegistartionVuvTrafficFileNumber);
  private readonly identity: KnownIdentity = {
    type: this.keys.get(Steps.RegistrationType),
    hasEmiratesId: !!this.user.emirateId,
    isExempted: !!this.keys
      .get<UserProfile>(Steps.RegistartionTrafficProfile)
      ?.registrationExemptions?.includes('EMIRATES_ID'),
  };
  private readonly birthDay = dubaiDay(this.user.dateOfBirth);
  readonly maxDateOfBirth = new Date(Date.now() - dayMs);

  readonly form = new FormGroup(
    {
      passwords: newPasswordForm(),
      dateOfBirth: new FormControl(this.birthDay, {
        nonNullable: true,
        validators: ({ value }) => ((readDate(value) ?? 0) > this.maxDateOfBirth ? { age: true } : null),
      }),
      hasNoEmiratesId: new FormControl(true, { nonNullable: true }),
      emirateId: new FormControl(this.user.emirateId ?? '', { nonNullable: true }),
      unifiedNumber: new FormControl(this.user.unifiedNumber ?? '', { nonNullable: true }),
      gender: new FormControl('', { nonNullable: true }),
      isAgreed: new FormControl(false, { nonNullable: true }),
    },
    // What is asked for depends on the other answers.
    { validators: form => (this.isFilled(form) ? null : { incomplete: true }) },
  );
  private readonly firstSignIn = new FirstSignIn({ form: this.form });

  /** None until they are there. */
  emirates?: Lookup[];
  genders: Lookup[] = [];
  isRequestSubmitted = false;
  isReadingTerms = false;
  isReadingPolicy = false;
  private readonly textAsked = new Subject<void>();

  constructor() {
    super();
    void this.keyboard.hide();
    if (this.record.isSystemUser) {
      this.form.controls.passwords.disable();
    }
  }

  get area(): IdentityArea {
    return identityArea(this.identity, this.form.controls.hasNoEmiratesId.value);
  }

  get trafficFileSource(): string | undefined {
    return this.emirates?.find(({ code }) => code === this.record.trafficFileSource)?.name;
  }

  get emiratesId(): string {
    return emiratesIdText(this.user.emirateId);
  }

  override ngOnInit(): void {
    if (this.record.trafficFileSource) {
      const { Emirates } = Lookups;
      this.load('emirates', this.lookups.getAllByCode(Emirates), emirates => (this.emirates = emirates), {
        ended: () => (this.emirates ??= []),
      });
    }
    if (!this.user.genderText) {
      const genders = this.lookups.getAllByCode(Lookups.Gender, ['genderId']);
      this.load('genders', genders, items => (this.genders = items));
    }
    super.ngOnInit();
  }

  /** Past both mobile steps, whose code is spent. */
  override customBackAction(): void {
    void this.navigation.navigateBack(this.addressOf('traffic-profile'));
  }

  /** A number that was begun doesn't count any more. */
  onChangeHasEmirateId(): void {
    this.form.controls.emirateId.reset();
  }

  /** Enter leads through the fields on an iPhone, and never sends. */
  focusAndGo(event: Event): void {
    const fields = [...this.host.querySelectorAll('ion-input')];
    const field = fields.findIndex(each => each.contains(event.target as Node));
    if (this.platform.kind === 'ios' && field >= 0) {
      void (fields[field + 1]?.setFocus() ?? this.keyboard.hide());
    }
  }

  viewTermsAndConditions(): void {
    this.show('isReadingTerms', ContentType.TermsAndConditions);
  }

  viewPrivacyPolicy(): void {
    this.show('isReadingPolicy', ContentType.PrivacyPolicy);
  }

  register(): void {
    if (!this.form.controls.isAgreed.value) {
      const text = 'register.pleaseAcceptOurTermsAndConditions';
      void this.messages.showAlert(undefined, text, undefined, undefined, 'center-alert');
      return;
    }
    const account = this.newAccount();
    const create = (): Observable<ReplyEnvelope<unknown>> => this.create(account);
    const request = account.isSystemUser
      ? create().pipe(map(withoutGrant))
      : this.createAndSignIn(account, create);
    this.send('isRequestSubmitted', request, {
      steer: grant => {
        if (!grant) {
          void this.messages.showSuccessToast('register.registeredSuccess');
          void this.navigation.navigateRoot('/public/login');
        }
      },
    });
  }

  get canRegister(): boolean {
    return this.firstSignIn.isReady;
  }

  /** Two passwords that differ are told beside them. */
  get isIncomplete(): boolean {
    const { passwords, ...others } = this.form.controls;
    const fields = Object.values({ ...others, ...passwords.controls });
    return this.form.hasError('incomplete') || fields.some(({ invalid }) => invalid);
  }

  /**
   * Whoever asks again after a lost answer, perhaps on a later visit of this page, is refused if the account was made. Its
   * address, which was free before, isn't any more.
   */
  private create(account: UserRegistration): Observable<ReplyEnvelope<unknown>> {
    const { email } = account;
    const unanswered = this.keys.get<string>(Steps.RegistrationUnanswered);
    const isRepeated = unanswered === email;
    this.keys.set(Steps.RegistrationUnanswered, email);
    const request = this.users.regsiterUser(account);
    return request.pipe(
      switchMap(reply =>
        reply.isSuccess || !isRepeated
          ? of(reply)
          : this.users
              .sendOTPEmail({ emailAddress: email })
              .pipe(map(({ isSuccess: isFree }) => (isFree ? reply : succeeded<unknown>(undefined)))),
      ),
      tap({
        next: () => this.keys.set(Steps.RegistrationUnanswered),
        error: failure => isUnsent(failure) && this.keys.set(Steps.RegistrationUnanswered, unanswered),
      }),
    );
  }

  /** Answers no grant when there is an account, but its owner has to sign in by hand. */
  private createAndSignIn(
    { email, password }: UserRegistration,
    create: () => Observable<ReplyEnvelope<unknown>>,
  ): Observable<ReplyEnvelope<Grant | undefined>> {
    // Taken now: the user may have gone back before the answer comes.
    const completion = `${this.router.url}/vehicleRegisteration`;
    const hasAccount = (): boolean => this.firstSignIn.isSet === 'yes';
    const request = this.firstSignIn
      .start(email, password ?? '', create)
      .pipe(catchError(error => throwError(() => (hasAccount() ? markTold(error) : error))));
    return this.grantSteps
      .signIn(request, grant => this.enter(grant, completion))
      .pipe(catchError(error => (hasAccount() ? of(succeeded(undefined)) : throwError(() => error))));
  }

  private enter({ wayIn }: Grant, completion: string): Observable<unknown> {
    this.keys.set(Steps.HomeNewRegistration, { newUser: true });
    this.login.reflectVehicles(wayIn).subscribe();
    const hasUnregistered = this.vehicles
      .searchVehicles(SearchCriteria.all())
      .pipe(
        map(
          ({ isSuccess, data }) => isSuccess && data.items.some(({ isRegistered }) => isRegistered === false),
        ),
      );
    return wayIn
      .askIfTimeAllows('vehicles', hasUnregistered, false)
      .pipe(
        switchMap(isAsked =>
          isAsked ? this.navigation.navigateForward(completion) : this.navigation.navigateRoot('/client'),
        ),
      );
  }

  private newAccount(): UserRegistration {
    const { passwords, dateOfBirth, gender, ...numbers } = this.form.getRawValue();
    const { sent, isDontHaveEmiratesId } = this.area;
    const { isSystemUser } = this.record;
    return {
      ...this.record,
      userInfo: {
        ...this.user,
        dateOfBirth:
          dateOfBirth === this.birthDay
            ? this.user.dateOfBirth
            : `${dayText(new Date(dateOfBirth))}T00:00:00Z`,
        unifiedNumber: numbers.unifiedNumber || undefined,
        emirateId: numbers[sent] || undefined,
        lookupGenderCode: gender || this.user.lookupGenderCode,
      },
      isDontHaveEmiratesId,
      password: isSystemUser ? null : passwords.newPassword,
      confirmPassword: isSystemUser ? null : passwords.confirmPassword,
      vuvTrafficFileNumber: this.typedTrafficNumber,
      additionalStamps: [reflectionStamp],
    };
  }

  private isFilled({ value }: AbstractControl<Record<string, unknown>>): boolean {
    const area = identityArea(this.identity, !!value['hasNoEmiratesId']);
    return (
      !!value['dateOfBirth'] &&
      (!!this.user.genderText || !!value['gender']) &&
      (!area.isField || !!value[area.sent])
    );
  }

  private show(flag: 'isReadingTerms' | 'isReadingPolicy', code: ContentType): void {
    // Only the last one opens: it would take the place of what is being read.
    this.textAsked.next();
    this.send(flag, this.contents.getPublicContentByCode(code).pipe(takeUntil(this.textAsked)), {
      done: ({ title, description }) =>
        this.whenShown(() => void this.messages.showContentAlert(title, description)),
    });
  }
}

/** A birth date on record names a day in Dubai, wherever the phone is. */
function dubaiDay(time?: string | null): string {
  const date = dubaiWallClock(time);
  return date ? dayText(date) : '';
}

function withoutGrant(reply: ReplyEnvelope<unknown>): ReplyEnvelope<Grant | undefined> {
  return { ...reply, data: undefined };
}

/*
 * Shows the user's profile and sends changes to the picture, the mobile numbers and the settings.
 * Each entering of the page reads the profile again, and show() spreads it over the picture and
 * the settings form. Changes go through send(), with the name of the flag that belongs to them.
 * For numbers and settings a test on the profile goes along, by which a change with a lost answer
 * can still be found to have been made. Changed numbers are written into the shown profile without
 * waiting for the next reading.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, defer, switchMap } from 'rxjs';
import { environment } from '@environments/environment';
import { MediaUploaderComponent } from '@app/components/media-uploader/media-uploader.component';
import { languages } from '@app/enum/language.enum';
import { Lookups } from '@app/enum/lookups.enum';
import type { Lookup } from '@app/models/lookup.model';
import type { ReturnedFile } from '@app/models/picked-file.model';
import type { Profile, TrafficFile } from '@app/models/profile.model';
import { BaseComponent } from '@app/pages/base.component';
import { beforeSending, orFound } from '@app/services/calls/lost-answers';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { markTold } from '@app/services/calls/told-failures';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { LanguageService } from '@app/services/core/language.service';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { isSameMobileNumber } from '@app/utilities/mobile-number';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { smallPicture } from '@app/utilities/small-picture';

const defaultPicture = 'assets/images/user-img.svg';
// It comes back with each profile, and shows in a small circle only.
const facePixels = 400 * 400;

/** What the operator knows about the user, and the way to all that can be changed about it. */
@Component({
  selector: 'app-profile',
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
  imports: [MediaUploaderComponent, SharedModule],
})
export class ProfilePage extends BaseComponent {
  private readonly users = inject(UserService);
  private readonly lookups = inject(LookupService);
  private readonly messages = inject(MessagesService);
  private readonly languageService = inject(LanguageService);
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  readonly languages = languages;
  readonly showCloseAccount = environment.showCloseAccount;
  activeTab: 'information' | 'files' | 'settings' = 'information';
  userProfile?: Profile;
  state: ListState = 'none';
  profileImage = defaultPicture;
  lookupEmirates: Lookup[] = [];
  lookupSecondaryAuthentication: Lookup[] = [];
  isAllowedToCloseAccount = false;
  isRequestSubmitted = false;
  isUploading = false;
  /**
   * Shared by deletion and the change of the primary number, as both rewrite the same list.
   */
  isChangingNumbers = false;
  isSaving = false;

  readonly settings = new FormGroup({
    language: new FormControl('', { nonNullable: true }),
    secondaryAuthentication: new FormControl('', { nonNullable: true }),
  });

  override ngOnInit(): void {
    // There is nothing to choose from before the profile is known; showSettings() enables the form
    // then.
    this.settings.disable();
    this.load(
      'secondary authentication',
      () => this.lookups.getAllByCode(Lookups.SecondaryAuthentication),
      kinds => (this.lookupSecondaryAuthentication = kinds),
    );
    super.ngOnInit();
  }

  /**
   * Runs on every entering, so that what was changed on the pages below shows on return.
   */
  override ionViewWillEnter(): void {
    this.getProfile();
    this.load(
      'closing',
      () => this.users.validateCloseAccount(),
      isAllowed => (this.isAllowedToCloseAccount = isAllowed === true),
    );
    super.ionViewWillEnter();
  }

  /**
   * Falls back to the name known from signing in while the profile is missing or holds no name.
   */
  get name(): string | undefined {
    const { fullNameArabic, fullNameEnglish } = this.userProfile ?? {};
    return (
      nameByLanguage(this.currentLanguage, fullNameArabic, fullNameEnglish) || this.authentication.getName()
    );
  }

  /**
   * A missing number counts as one too, so this is true until a profile says otherwise.
   */
  get hasEmirateId(): boolean {
    const number = this.userProfile?.userProfile?.identityNumber;
    return !number || number.startsWith('784');
  }

  get hasRegistrationExceptionApplied(): boolean {
    return !!this.userProfile?.additionalStamps?.includes('RegistrationExceptionApplied');
  }

  /**
   * Worked out on each access, so the emirates' names replace their codes as soon as the lookup
   * arrives. A code that is not found is shown as it is.
   */
  get trafficFiles(): TrafficFile[] {
    return (this.userProfile?.trafficFiles ?? []).map(
      ({ trafficNumber, lookupTrafficNumberEmirateCode: emirate }) => ({
        trafficNumber,
        lookupTrafficNumberEmirate: this.lookupEmirates.find(({ code }) => code === emirate)?.name ?? emirate,
      }),
    );
  }

  open(page: 'change-password' | 'add-mobile-number' | 'traffic-number' | 'close-account'): void {
    void this.router.navigate([page], { relativeTo: this.route });
  }

  showDefaultPicture(): void {
    this.profileImage = defaultPicture;
  }

  uploadProfilePic(picked: ReturnedFile): void {
    if (picked.status === 'fail') {
      return;
    }
    const { blob, file, name } = picked.attachment;
    // What can't be drawn here is left to the back end.
    const face = defer(() => smallPicture(blob, facePixels).catch(() => blob));
    const tellFailure = () => void this.messages.showErrorToast('profile.profilePictureFailed');
    // The picture is made smaller only once send() starts the upload, and the form is filled after
    // that, because it needs the result.
    const upload = face.pipe(
      beforeSending(this.authentication.signedOut),
      switchMap(image => {
        const form = new FormData();
        form.set('image', image, name);
        return this.users.updateProfilePicture(form);
      }),
      catchError((failure: object) => {
        // Tells the user in the page's own words, then passes the failure on marked as told, so
        // that it still ends the upload as a failure.
        tellFailure();
        throw markTold(failure);
      }),
    );
    this.send('isUploading', upload, {
      done: () => {
        void this.messages.showSuccessToast('profile.profilePictureSuccess');
        // The picked file is shown directly, without waiting for the profile to be read again.
        this.profileImage = file;
      },
      refused: tellFailure,
    });
  }

  syncProfile(): void {
    this.send('isRequestSubmitted', this.users.syncProfile(), {
      done: profile => {
        this.show(profile);
        void this.messages.showSuccessToast('profile.syncProfileSuccessMessage');
      },
    });
  }

  /**
   * Asks first, then deletes. Success is judged by counting: of a number listed twice, before is 2
   * and a profile that still holds it once counts as deleted, where a test for its absence would
   * fail.
   */
  onDeleteMobileNumberClick(mobileNumber: string): void {
    const count = (numbers: string[] = []) =>
      numbers.filter(number => isSameMobileNumber(number, mobileNumber)).length;
    // One that is listed twice goes once.
    const before = count(this.userProfile?.additionalMobileNumbers);
    const isDeleted = ({ additionalMobileNumbers }: Profile) => count(additionalMobileNumbers) < before;
    const deletion = this.messages.afterYes('', 'profile.deleteMobileNumberMessage', () =>
      this.users.deleteMobileNumber(mobileNumber, ['numbersId']).pipe(this.orInProfile(isDeleted)),
    );
    this.send('isChangingNumbers', deletion, {
      done: () => {
        this.showNumbers(isDeleted, ({ additionalMobileNumbers }) => ({
          additionalMobileNumbers: replaceFirst(additionalMobileNumbers, mobileNumber),
        }));
        void this.messages.showSuccessToast('profile.deleteMobileNumberSuccessMessage');
      },
    });
  }

  /**
   * Makes a listed number the primary one. The listed spelling is kept beside the rewritten one,
   * because the entry has to be found in the list exactly as it stands there.
   */
  updatePrimaryNumber({ id: ownerId }: Profile, listed: string): void {
    // Brings a local number into international form: 050-1234567 becomes 00971501234567. One that
    // begins with 971- only loses its hyphen.
    const mobileNumber = listed.replace(/^05/, '009715').replace('-', '');
    const isPrimary = (profile: Profile) => isSameMobileNumber(profile.mobileNumber, mobileNumber);
    const change = this.messages.afterYes('profile.primaryPhone', 'profile.setNumberAsDefault', () =>
      this.users
        .updatePrimaryMobileNumber({ mobileNumber, ownerId }, ['numbersId'])
        .pipe(this.orInProfile(isPrimary)),
    );
    this.send('isChangingNumbers', change, {
      done: () => {
        // The two numbers change places: with primary A and the list [B, C], choosing B gives
        // primary B and the list [A, C].
        this.showNumbers(isPrimary, ({ mobileNumber: former, additionalMobileNumbers }) => ({
          mobileNumber,
          additionalMobileNumbers: replaceFirst(additionalMobileNumbers, listed, former),
        }));
        void this.messages.showSuccessToast('profile.primaryNumberChanged');
      },
    });
  }

  /**
   * Both settings are sent together, whichever was changed; kind only decides whether the language
   * is applied afterwards.
   */
  saveProfileSettings(kind?: 'lang'): void {
    const { language, secondaryAuthentication } = this.settings.getRawValue();
    const change = this.users
      .updateProfile({ languageCode: language, lookupSecondaryAuthenticationCode: secondaryAuthentication }, [
        'settingsId',
      ])
      .pipe(
        this.orInProfile(
          ({ preferredLanguageCode, lookupSecondaryAuthenticationCode }) =>
            preferredLanguageCode === language &&
            lookupSecondaryAuthenticationCode === secondaryAuthentication,
        ),
      );
    // Locked after the values were taken, so that no second choice can be made while the first is
    // on its way.
    this.settings.disable();
    this.send('isSaving', change, {
      done: () => {
        void this.messages.showSuccessToast('profile.updateSettingsSuccessMessage');
        // The page may have been left before the answer came, so it is asked here and not when the
        // request is sent.
        if (kind === 'lang' && this.isShown) {
          this.languageService.changeLanguage(language);
        } else if (kind === 'lang') {
          // A restart would end what has been begun elsewhere.
          this.languageService.currentLanguage = language;
        }
      },
      // After success the chosen values stay as they are. Otherwise the values of the last known
      // profile are written back, which also unlocks the form.
      ended: how => (how === 'done' ? this.settings.enable() : this.showSettings()),
    });
  }

  private getProfile(): void {
    this.showProfile();
    this.load(
      'emirates',
      () => this.lookups.getAllByCode(Lookups.Emirates),
      emirates => (this.lookupEmirates = emirates),
    );
  }

  private showProfile(): void {
    this.load(
      'profile',
      () => {
        // Only the first reading shows as loading; later ones leave the profile on the screen.
        this.state = this.userProfile ? this.state : 'loading';
        return this.users.ownProfile();
      },
      profile => this.show(profile),
      {
        isFailureShown: () => !this.userProfile,
        ended: how => (this.state = stateAfter(how)),
      },
    );
  }

  private show(profile: Profile): void {
    this.userProfile = profile;
    this.profileImage = profile.profileImage
      ? `data:image/png;base64,${profile.profileImage}`
      : defaultPicture;
    // A profile that arrives during saving may still hold the old settings. Written into the form,
    // they would replace the user's choice and unlock it too early.
    if (!this.isSaving) {
      this.showSettings();
    }
  }

  /** Writes what holds into the choosers, also over a choice that was refused. */
  private showSettings(): void {
    // Without a profile nothing is written and the form stays locked. Settings that are missing in
    // the profile get the current language and the choice of no second step.
    if (this.userProfile) {
      this.settings.setValue({
        language: this.userProfile.preferredLanguageCode || this.currentLanguage,
        secondaryAuthentication:
          this.userProfile.lookupSecondaryAuthenticationCode || 'SECONDARY_AUTHENTICATION_NONE',
      });
      this.settings.enable();
    }
  }

  /**
   * At once: until the profile has been read anew, they could be changed a second time. After a lost answer that may have
   * come first.
   */
  private showNumbers(
    isMade: (profile: Profile) => boolean,
    change: (profile: Profile) => Partial<Profile>,
  ): void {
    // The same test that judges a lost answer guards against making the change twice. If the shown
    // profile already has the number once instead of twice, a further removal would take the last
    // one. A new object is made, and the old profile is left as it was.
    if (this.userProfile && !isMade(this.userProfile)) {
      this.userProfile = { ...this.userProfile, ...change(this.userProfile) };
    }
  }

  /** A change without an answer was made after all if a new reading of the profile says so. */
  private orInProfile(isMade: (profile: Profile) => boolean) {
    return orFound<unknown>(() => this.users.profileWith(isMade));
  }
}

/** Of two equal entries the back end changes one. */
function replaceFirst(numbers: string[], number: string, ...by: string[]): string[] {
  // The first exact match counts. If there is none, the place is -1, which no index equals, and
  // the list comes back with the same entries.
  const place = numbers.indexOf(number);
  // Because flatMap unpacks each result, an empty by removes the entry and one number replaces it:
  // [A, A] without A gives [A].
  return numbers.flatMap((each, index) => (index === place ? by : [each]));
}

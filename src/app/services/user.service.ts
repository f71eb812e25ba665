import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, finalize, map, type Observable, shareReplay, tap } from 'rxjs';
import type {
  Bank,
  ChangePassword,
  CloseAccount,
  NewMobileNumber,
  OwnerInfo,
  PrimaryMobileNumber,
  Profile,
  ProfileSettings,
  ResetTargets,
} from '@app/models/profile.model';
import type {
  MobileNumbers,
  SendOTP,
  UserProfile,
  UserRegistration,
  VerifyOtp,
} from '@app/models/registration.model';
import { changes, shows } from '@app/services/calls/news';
import { markUntold } from '@app/services/calls/told-failures';
import { AuthenticationService } from './core/authentication.service';
import { asList, completed, ServiceBase, type Reply } from './service-base';

/** Who has no number beside the primary one may get no list of them. */
const asProfile = (call: Reply<Profile>): Reply<Profile> =>
  completed(
    call,
    profile => ({ ...profile, additionalMobileNumbers: profile?.additionalMobileNumbers ?? [] }) as Profile,
  );

/** The customer's account: profile, settings, mobile numbers, password, closing, and registration. */
@Injectable({ providedIn: 'root' })
export class UserService extends ServiceBase {
  private readonly http = inject(HttpClient);

  /** One shared answer for each key; removing a key makes its next reader ask again. */
  readonly profileCache = new Map<string, Reply<Profile>>();

  constructor() {
    super();
    inject(AuthenticationService).signedOut.subscribe(() => this.profileCache.clear());
  }

  /** Ends without a value when the request fails: give a promise made of it a default. */
  getProfile(containerIds?: string[] | null, clearCode = false): Reply<Profile> {
    const key = containerIds?.[0] ?? 'forProfile';
    const cached = this.profileCache.get(key);
    if (cached && !clearCode) {
      return shows(['profile'], cached);
    }
    let succeeded = false;
    const profile: Reply<Profile> = this.get<Profile>('profile', containerIds).pipe(
      tap(reply => (succeeded = reply?.isSuccess)),
      catchError((failure: unknown) => {
        // Nobody has asked for it: whoever needs it goes on without.
        markUntold(failure);
        return EMPTY;
      }),
      finalize(() => {
        // By now the key may belong to a newer request.
        if (!succeeded && this.profileCache.get(key) === profile) {
          this.profileCache.delete(key);
        }
      }),
      shareReplay(1),
    );
    this.profileCache.set(key, profile);
    return shows(['profile'], profile);
  }

  /** The profile as the user's own pages show it. */
  ownProfile(): Reply<Profile> {
    return shows(['profile'], asProfile(this.get('profile', ['profileId'])));
  }

  /** For `orFound`: the profile, if a change without an answer shows in it. */
  profileWith(isMade: (profile: Profile) => boolean): Observable<Profile | undefined> {
    return this.ownProfile().pipe(
      map(({ isSuccess, data }) => (isSuccess && isMade(data) ? data : undefined)),
    );
  }

  syncProfile(containerIds?: string[]): Reply<Profile> {
    return this.changesProfile(asProfile(this.post('sync-profile', null, containerIds)));
  }

  updateProfile(settings: ProfileSettings, containerIds?: string[]): Reply {
    return this.changesProfile(this.post('update-profile', settings, containerIds));
  }

  /**
   * Past the gateway, whose JSON headers would spoil the form. Whatever comes with a good status is a success, unless it
   * says that it is none.
   */
  updateProfilePicture(form: FormData): Reply {
    const answer = this.http.post(`${this.apiUrl}upload-profile-image`, form, { responseType: 'text' });
    const isRefusal = (text: string): boolean => /"isSuccess"\s*:\s*false/i.test(text);
    return this.changesProfile(answer.pipe(map(text => ({ isSuccess: !isRefusal(text), data: null }))));
  }

  deleteMobileNumber(mobileNumber: string, containerIds?: string[]): Reply {
    return this.changesProfile(this.post('delete-mobile-number', { mobileNumber }, containerIds));
  }

  updatePrimaryMobileNumber(record: PrimaryMobileNumber, containerIds?: string[]): Reply {
    return this.changesProfile(this.post('update-primary-mobile-number', record, containerIds));
  }

  /** Answers the `identityIndicator` to send back with the code. */
  newMobileNumberSendOtp(mobileNumber: string, containerIds?: string[]): Reply<string> {
    return this.post('new-mobile-number-send-otp', { mobileNumber }, containerIds);
  }

  newMobileNumberAdd(record: NewMobileNumber, containerIds?: string[]): Reply {
    return this.changesProfile(this.post('new-mobile-number-add', record, containerIds));
  }

  changePassword(record: ChangePassword, containerIds?: string[]): Reply {
    return this.post('update-password', record, containerIds);
  }

  validateCloseAccount(containerIds?: string[]): Reply<boolean> {
    return shows(['profile'], this.get('owner-close-account/validate-request', containerIds));
  }

  swiftCode(containerIds?: string[]): Reply<Bank[]> {
    return asList(this.get('owner-close-account/get-swift-codes', containerIds));
  }

  closeAccount(record: CloseAccount, containerIds?: string[]): Reply {
    return this.post('owner-close-account/close-account', record, containerIds);
  }

  sendForgetPassword(record: OwnerInfo, containerIds?: string[]): Reply<ResetTargets | null> {
    return this.post('forget-password', record, containerIds);
  }

  /** Answers the `identityIndicator` to send back with the code. */
  sendOTPEmail(record: SendOTP, containerIds?: string[]): Reply<string> {
    return this.post('send-otp-email', record, containerIds);
  }

  verifyOtpEmail(record: VerifyOtp, containerIds?: string[]): Reply {
    return this.post('verify-otp-email', record, containerIds);
  }

  getTrafficMobile(record: UserProfile, containerIds?: string[]): Reply<MobileNumbers> {
    return this.post('traffic-mobile', record, containerIds);
  }

  /** Answers a new `identityIndicator`. */
  sendOtpMobile(record: SendOTP, containerIds?: string[]): Reply<string> {
    return this.post('send-otp-mobile', record, containerIds);
  }

  verifyOtpMobile(record: VerifyOtp, containerIds?: string[]): Reply<UserRegistration> {
    return this.post('verify-otp-mobile', record, containerIds);
  }

  regsiterUser(record: UserRegistration, containerIds?: string[]): Reply {
    return this.post('register', record, containerIds);
  }

  private changesProfile<T>(call: Reply<T>): Reply<T> {
    const forget = (): void => this.profileCache.clear();
    return changes(['profile'], call.pipe(tap({ next: forget, error: forget })));
  }
}

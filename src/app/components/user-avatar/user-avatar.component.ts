import { Component, inject, Input } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { skip } from 'rxjs';
import { BasicsModule } from '@app/basics.module';
import { LanguageEnum } from '@app/enum/language.enum';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { LanguageService } from '@app/services/core/language.service';
import { UserService } from '@app/services/user.service';
import { BackEndCalls } from '@app/utilities/back-end-calls';

const defaultPicture = 'assets/images/user-img.svg';

/** Greets the user by first name and shows the profile picture. A tap leads to the profile. */
@Component({
  selector: 'app-user-avatar',
  templateUrl: './user-avatar.component.html',
  styleUrl: './user-avatar.component.scss',
  imports: [BasicsModule],
})
export class UserAvatarComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly users = inject(UserService);
  private readonly language = inject(LanguageService);
  private readonly menu = inject(MenuController);
  private readonly navigation = inject(NavController);
  private readonly calls = new BackEndCalls(this);

  /** The side on which the picture stands. */
  @Input() slot: 'start' | 'end' = 'end';
  @Input() showName = true;
  @Input() position: 'header' | 'menu' = 'header';
  profileImage = defaultPicture;

  constructor() {
    this.getProfile();
    toObservable(this.users.profilePicture)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.getProfile(true));
  }

  get name(): string | undefined {
    return this.authentication.getName()?.split(' ')[0];
  }

  get comma(): string {
    return this.language.currentLanguage === LanguageEnum.Arabic ? '،' : ',';
  }

  showDefaultPicture(): void {
    this.profileImage = defaultPicture;
  }

  toProfile(): void {
    this.closeMenu();
    // The profile page reads the profile afresh.
    this.users.profileCache.delete('profileId');
    void this.navigation.navigateRoot('/client/profile');
  }

  closeMenu(): void {
    void this.menu.close();
  }

  /** All avatars and the checks at sign-in share one answer; a new picture needs a fresh one. */
  private getProfile(isChanged = false): void {
    this.calls.load(
      'profile',
      () => this.users.getProfile(undefined, isChanged),
      profile =>
        (this.profileImage = profile?.profileImage
          ? `data:image/png;base64,${profile.profileImage}`
          : defaultPicture),
      { refused: () => undefined },
    );
  }
}

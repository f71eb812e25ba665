import { Component, inject, Input } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { BasicsModule } from '@app/basics.module';
import { LanguageEnum } from '@app/enum/language.enum';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { LanguageService } from '@app/services/core/language.service';
import { UserService } from '@app/services/user.service';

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
    // All avatars and the checks at sign-in share one answer.
    this.calls.load(
      'profile',
      () => this.users.getProfile(),
      profile =>
        (this.profileImage = profile?.profileImage
          ? `data:image/png;base64,${profile.profileImage}`
          : defaultPicture),
      { refused: () => undefined },
    );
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
    void this.navigation.navigateRoot('/client/profile');
  }

  closeMenu(): void {
    void this.menu.close();
  }
}

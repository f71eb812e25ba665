import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Mobile } from '@app/models/registration.model';
import { AppNavigationService } from '@app/services/core/app-navigation.service';
import { SharedModule } from '@app/shared.module';

/** The mobiles that the back end holds for a person, one of which gets a code. */
@Component({
  selector: 'app-mobile-choice',
  templateUrl: './mobile-choice.component.html',
  styleUrl: './mobile-choice.component.scss',
  imports: [SharedModule],
})
export class MobileChoiceComponent {
  private readonly phone = inject(AppNavigationService);
  private readonly translate = inject(TranslateService);

  @Input({ required: true }) mobiles: Mobile[] = [];
  /** Whom to ask when the right number is missing; the call centre's number follows. */
  @Input() help = 'register.mobileNumberHelp';
  /** Carries the mobile, which is also the only one marked in the list. */
  @Output() readonly picked = new EventEmitter<Mobile>();

  get selected(): Mobile | undefined {
    return this.mobiles.find(({ isSelected }) => isSelected);
  }

  select(mobile: Mobile): void {
    for (const other of this.mobiles) {
      other.isSelected = other === mobile;
    }
    this.picked.emit(mobile);
  }

  makeCall(): void {
    void this.phone.call(this.translate.instant('helpCenter.phoneNumberValue'));
  }
}

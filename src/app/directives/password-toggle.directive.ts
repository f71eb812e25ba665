import { Directive, ElementRef, inject, Input, type OnInit } from '@angular/core';
import type { IonInput } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';

/**
 * Makes the button beside a password field show and hide the password:
 * `<ion-input #field type="password"><ion-button slot="end" fill="clear" [appPasswordToggle]="field" /></ion-input>`
 */
@Directive({ selector: '[appPasswordToggle]', host: { '(click)': 'toggle()' } })
export class PasswordToggleDirective implements OnInit {
  private readonly button = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly translate = inject(TranslateService);
  private readonly icon = document.createElement('ion-icon');

  @Input({ alias: 'appPasswordToggle', required: true }) field!: IonInput | HTMLInputElement;

  ngOnInit(): void {
    this.icon.slot = 'icon-only';
    this.icon.ariaHidden = 'true';
    this.button.append(this.icon);
    this.describe();
  }

  toggle(): void {
    this.field.type = this.isShown ? 'password' : 'text';
    this.describe();
  }

  private get isShown(): boolean {
    return this.field.type === 'text';
  }

  private describe(): void {
    this.icon.setAttribute('name', this.isShown ? 'eye-off' : 'eye');
    this.button.setAttribute(
      'aria-label',
      this.translate.instant(this.isShown ? 'general.hidePassword' : 'general.showPassword'),
    );
  }
}

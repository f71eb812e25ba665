import { booleanAttribute, Directive, ElementRef, inject, Input, type OnInit } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/**
 * Marks a field that its form needs: the theme draws a star, and readers say the word. The rule is the form's. It isn't
 * called `required`, which would add the framework's own rule, and turn red what is emptied after it was sent.
 */
@Directive({
  selector: 'ion-input[isRequired], ion-select[isRequired], ion-textarea[isRequired]',
  host: { '[class.required]': 'isRequired' },
})
export class RequiredFieldDirective implements OnInit {
  private readonly field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly translate = inject(TranslateService);

  @Input({ transform: booleanAttribute }) isRequired = false;
  @Input() label?: string;

  /** The fields hand these attributes on to their control when they are drawn first. */
  ngOnInit(): void {
    if (!this.isRequired) {
      return;
    }
    if (this.field.localName === 'ion-select') {
      // It is a button, which can't be required.
      this.field.setAttribute('aria-label', `${this.label}, ${this.translate.instant('general.required')}`);
    } else {
      this.field.setAttribute('aria-required', 'true');
    }
  }
}

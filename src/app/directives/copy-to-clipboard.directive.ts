import { Directive, ElementRef, inject, Input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Clipboard } from '@app/device/clipboard';
import { MessagesService } from '@app/services/core/messages.service';

/** Puts a copy button after a reference number: `<span [copy-to-clipboard]="number"></span>`. */
@Directive({ selector: '[copy-to-clipboard]' })
export class CopyToClipboardDirective {
  private readonly clipboard = inject(Clipboard);
  private readonly messages = inject(MessagesService);

  @Input({ alias: 'copy-to-clipboard', required: true }) value?: string | number | null;

  constructor() {
    const button = document.createElement('button');
    button.type = 'button';
    button.className = 'icon-button';
    button.setAttribute('aria-label', inject(TranslateService).instant('general.copy'));
    button.innerHTML = '<ion-icon name="copy-outline" aria-hidden="true"></ion-icon>';
    button.addEventListener('click', event => {
      event.preventDefault();
      event.stopPropagation();
      void this.copy();
    });
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.append(button);
  }

  private async copy(): Promise<void> {
    if (this.value == null || this.value === '') {
      return;
    }
    await this.clipboard.copy(String(this.value)).then(
      () => this.messages.showSuccessToast('general.copied'),
      () => this.messages.showErrorToast(),
    );
  }
}

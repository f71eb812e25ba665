import { Component, inject, Input } from '@angular/core';
import { SystemBrowser } from '@app/device/in-app-browser';
import { MessagesService } from '@app/services/core/messages.service';

/**
 * Content written on the back end, cleaned by the framework of everything that could run. Its links open outside:
 * in the web view they would replace the app.
 */
@Component({
  selector: 'app-rich-text',
  template: '',
  styleUrl: './rich-text.component.scss',
  host: { '[innerHTML]': "html ?? ''", '(click)': 'follow($event)' },
})
export class RichTextComponent {
  private readonly browser = inject(SystemBrowser);
  private readonly messages = inject(MessagesService);

  @Input({ required: true }) html?: string | null;

  follow(event: Event): void {
    const link = (event.target as Element).closest<HTMLAnchorElement>('a[href]');
    if (link) {
      event.preventDefault();
      this.browser.open(link.href).catch(() => this.messages.showErrorToast());
    }
  }
}

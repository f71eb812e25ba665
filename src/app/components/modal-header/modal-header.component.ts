import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SharedModule } from '@app/shared.module';

/** The head of a modal, with a cross. Further toolbars, such as a search field, go between its tags. */
@Component({
  selector: 'app-modal-header',
  templateUrl: './modal-header.component.html',
  styles: `
    :host {
      display: contents;
    }
    /* The cross at the end has its counterpart. */
    :host(.ion-text-center) ion-title {
      padding-inline-start: 68px;
    }
  `,
  imports: [SharedModule],
  // The key would show as a hint and be read aloud.
  host: { '[attr.title]': 'null' },
})
export class ModalHeaderComponent {
  /** A translation key, or a text. */
  @Input({ required: true }) title!: string;
  @Output() readonly closed = new EventEmitter<void>();
}

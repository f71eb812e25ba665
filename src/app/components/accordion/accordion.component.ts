import { Component, Input } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

/** A titled section whose content folds away. */
@Component({
  selector: 'app-accordion',
  templateUrl: './accordion.component.html',
  styleUrl: './accordion.component.scss',
  imports: [BasicsModule],
})
export class AccordionComponent {
  /** As it is shown. */
  @Input({ required: true }) title!: string;
  /** The class of an icon-font glyph. */
  @Input() iconClass?: string;
  /** The address of a picture in place of the glyph. */
  @Input() picture?: string;
  @Input() isListItemOpened = true;

  toggleAccordion(): void {
    this.isListItemOpened = !this.isListItemOpened;
  }
}

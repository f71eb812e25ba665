import { booleanAttribute, Component, EventEmitter, Input, Output } from '@angular/core';
import { SharedModule } from '@app/shared.module';
import type { Kind } from '@app/utilities/permit-kinds';

/** A few kinds side by side, one of which is chosen: `<app-kind-tiles [kinds]="kinds" [(selected)]="code" />` */
@Component({
  selector: 'app-kind-tiles',
  templateUrl: './kind-tiles.component.html',
  styleUrl: './kind-tiles.component.scss',
  imports: [SharedModule],
})
export class KindTilesComponent {
  @Input({ required: true }) kinds: readonly Kind[] = [];
  /** The code of the chosen kind. */
  @Input() selected?: string;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Output() readonly selectedChange = new EventEmitter<string>();
  /** The codes of the kinds whose notes are open. */
  readonly explained = new Set<string>();

  toggleHelp({ code }: Kind): void {
    if (!this.explained.delete(code)) {
      this.explained.add(code);
    }
  }
}

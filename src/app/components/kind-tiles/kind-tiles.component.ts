import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';
import type { Kind } from '@app/utilities/permit-kinds';

/** A few kinds side by side, one of which is chosen: `<app-kind-tiles [kinds]="kinds" [(selected)]="code" />` */
@Component({
  selector: 'app-kind-tiles',
  templateUrl: './kind-tiles.component.html',
  styleUrl: './kind-tiles.component.scss',
  imports: [SharedModule],
})
export class KindTilesComponent {
  private readonly translate = inject(TranslateService);

  @Input({ required: true }) kinds: readonly Kind[] = [];
  /** The code of the chosen kind. */
  @Input() selected?: string;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Output() readonly selectedChange = new EventEmitter<string>();
  /** The codes of the kinds whose notes are open. */
  readonly explained = new Set<string>();

  nameOf({ valueAr, valueEn }: Kind): string {
    return nameByLanguage(this.translate.getCurrentLang() ?? '', valueAr, valueEn);
  }

  toggleHelp({ code }: Kind): void {
    if (!this.explained.delete(code)) {
      this.explained.add(code);
    }
  }
}

import { Component, EventEmitter, inject, Input, type OnInit, Output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Lookup } from '@app/models/lookup.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { OverlayService } from '@app/services/core/overlay.service';
import { LookupService } from '@app/services/lookup.service';
import { SharedModule } from '@app/shared.module';
import { TextAreaComponent } from '../text-area/text-area.component';

const otherReason = 'SAD_EVALUATION_REASONS_OTHERS';

export interface SatisfactionReason {
  /** The user's own words, for the reason "others" only. */
  value: string;
  isValid: boolean;
  code?: string;
}

/** Lets a dissatisfied user say why. */
@Component({
  selector: 'app-satisfaction-ddl',
  templateUrl: './satisfaction-ddl.component.html',
  // As high as with a choice, also in Arabic letters, so that nothing moves when one is made.
  styles: 'ion-item { --min-height: 4.1rem; }',
  imports: [SharedModule, TextAreaComponent],
})
export class SatisfactionDdlComponent implements OnInit {
  private readonly lookups = inject(LookupService);
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);
  private readonly calls = new BackEndCalls(this);

  /** The table that holds the reasons. */
  @Input('code') lookupCode = 'SAD_EVALUATION_REASONS';
  @Output() readonly updateValues = new EventEmitter<SatisfactionReason>();

  readonly limit = 500;
  options: Lookup[] = [];
  selectedOption?: Lookup;
  feedback = '';
  isLoading = false;

  get isOther(): boolean {
    return this.selectedOption?.code === otherReason;
  }

  ngOnInit(): void {
    this.getOptions();
  }

  async choose(): Promise<void> {
    if (!this.options.length) {
      this.getOptions(() => void this.choose());
      return;
    }
    const option = await this.overlays.openSheet<Lookup>({
      header: this.translate.instant('requests.reason'),
      buttons: [
        ...this.options.map(option => ({
          text: option.name,
          role: option === this.selectedOption ? 'selected' : undefined,
          data: option,
        })),
        { text: this.translate.instant('general.cancel'), role: 'cancel' },
      ],
    });
    if (option) {
      this.updateReason(option);
    }
  }

  report(): void {
    const { feedback: value, limit } = this;
    this.updateValues.emit({
      value,
      isValid: value.length <= limit && (!this.isOther || !!value),
      code: this.selectedOption?.code,
    });
  }

  private updateReason(option: Lookup): void {
    this.selectedOption = option;
    if (!this.isOther) {
      this.feedback = '';
    }
    this.report();
  }

  /** Sent as a change is: without the reasons no sad rating can leave, so a failure must be told. */
  private getOptions(then?: () => void): void {
    this.calls.send('isLoading', () => this.lookups.getAllByCode(this.lookupCode), {
      done: options => (this.options = options),
      steer: () => this.options.length && then?.(),
    });
  }
}

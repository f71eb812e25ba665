import { Component, inject, Input } from '@angular/core';
import { environment } from '@environments/environment';
import {
  SatisfactionDdlComponent,
  type SatisfactionReason,
} from '@app/components/satisfaction-ddl/satisfaction-ddl.component';
import type { ServiceCode } from '@app/enum/service-code.enum';
import type { EvaluationLevel, ServiceEvaluation } from '@app/models/service-evaluation.model';
import { BaseComponent } from '@app/pages/base.component';
import { DashboardService } from '@app/services/dashboard.service';
import { SharedModule } from '@app/shared.module';

const sad = 'EVALUATION_LEVEL_SAD';
const otherReason = 'SAD_EVALUATION_REASONS_OTHERS';

/** The short survey at the end of a paid service. */
@Component({
  selector: 'app-service-evaluation',
  templateUrl: './service-evaluation.component.html',
  imports: [SatisfactionDdlComponent, SharedModule],
})
export class ServiceEvaluationComponent extends BaseComponent {
  private readonly dashboardService = inject(DashboardService);

  @Input({ required: true }) service!: ServiceCode;
  @Input() thankYou = 'vehicles.thankYou';

  readonly faces: { code: EvaluationLevel; picture: string; text: string }[] = [
    { code: 'EVALUATION_LEVEL_HAPPY', picture: 'assets/images/face1-1.png', text: 'transactions.happy' },
    { code: 'EVALUATION_LEVEL_FAIR', picture: 'assets/images/face2-1.png', text: 'transactions.fair' },
    { code: sad, picture: 'assets/images/face3-1.png', text: 'transactions.sad' },
  ];
  selected?: EvaluationLevel;
  reasonLookupCode = '';
  /** The user's own words, for the reason "others" only. */
  feedback = '';
  isSending = false;
  showThankYou = false;

  get isSad(): boolean {
    return this.selected === sad;
  }

  get isValidToSubmit(): boolean {
    if (!this.isSad) {
      return !!this.selected;
    }
    const isExplained = this.reasonLookupCode !== otherReason || !!this.feedback.trim();
    return !!this.reasonLookupCode && isExplained && this.feedback.length <= 500;
  }

  evaluate(code: EvaluationLevel): void {
    // The reason picker lives as long as the sad face is chosen, and keeps its choice.
    if (code !== this.selected) {
      this.selected = code;
      this.updateFeedbackValues({});
    }
  }

  /** The reason picker reports each choice and each keystroke. */
  updateFeedbackValues({ code, value }: Partial<SatisfactionReason>): void {
    this.reasonLookupCode = code ?? '';
    this.feedback = (code === otherReason && value) || '';
  }

  saveEvaluate(): void {
    if (!this.selected || !this.isValidToSubmit) {
      return;
    }
    const evaluation: ServiceEvaluation = {
      lookupServiceCode: this.service,
      lookupEvaluationTypeCode: 'EVALUATION_TYPE_FACES',
      lookupEvaluationLevelCode: this.selected,
      lookupServiceEnvironmentCode: environment.name,
      reasonLookupCode: this.reasonLookupCode,
      otherReason: this.feedback.trim() || null,
    };
    const thank = (): void => {
      this.showThankYou = true;
    };
    this.send('isSending', this.dashboardService.addServiceEvaluation(evaluation), {
      done: thank,
      // What became of the survey is not the user's concern.
      refused: thank,
    });
  }
}

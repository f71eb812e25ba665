import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { ServiceCode } from '@app/enum/service-code.enum';
import type { EvaluationLevel } from '@app/models/service-evaluation.model';
import { pageProviders } from '@app/pages/page-providers';
import { MessagesService } from '@app/services/core/messages.service';
import { DashboardService } from '@app/services/dashboard.service';
import { ServiceEvaluationComponent } from './service-evaluation.component';

describe('the satisfaction survey', () => {
  const others = 'SAD_EVALUATION_REASONS_OTHERS';
  const addServiceEvaluation = vi.fn();
  let survey: ServiceEvaluationComponent;

  beforeEach(() => {
    addServiceEvaluation.mockReset().mockReturnValue(of({ isSuccess: false, data: null }));
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: MessagesService, useValue: { showErrorToast: vi.fn() } },
        { provide: DashboardService, useValue: { addServiceEvaluation } },
      ],
    });
    survey = TestBed.runInInjectionContext(() => new ServiceEvaluationComponent());
    survey.service = ServiceCode.walletTopup;
  });

  const choose = (level?: EvaluationLevel, code?: string, value = ''): void => {
    if (level) survey.evaluate(level);
    if (code) survey.updateFeedbackValues({ code, value });
  };

  it.each<[string, EvaluationLevel | undefined, string?, string?]>([
    ['no face', undefined],
    ['a sad face without a reason', 'EVALUATION_LEVEL_SAD'],
    ['blanks for another reason', 'EVALUATION_LEVEL_SAD', others, '  '],
    ['too long a text', 'EVALUATION_LEVEL_SAD', others, 'x'.repeat(501)],
  ])('sends nothing with %s', (_, level, code, value) => {
    choose(level, code, value);
    survey.saveEvaluate();
    expect(addServiceEvaluation).not.toHaveBeenCalled();
  });

  it.each<[EvaluationLevel, string | undefined, string, string, string | null]>([
    ['EVALUATION_LEVEL_HAPPY', undefined, '', '', null],
    ['EVALUATION_LEVEL_SAD', 'SLOW', 'typed before', 'SLOW', null],
    ['EVALUATION_LEVEL_SAD', others, ' too slow ', others, 'too slow'],
  ])('sends %s for the reason %s', (level, code, value, reasonLookupCode, otherReason) => {
    choose(level, code, value);
    survey.saveEvaluate();
    expect(addServiceEvaluation).toHaveBeenCalledWith({
      lookupServiceCode: 'SERVICE_CODE_WALLET_TOPUP',
      lookupEvaluationTypeCode: 'EVALUATION_TYPE_FACES',
      lookupEvaluationLevelCode: level,
      lookupServiceEnvironmentCode: 'DEVELOPMENT',
      reasonLookupCode,
      otherReason,
    });
    expect(survey.showThankYou).toBe(true);
  });

  it('forgets the reason with the sad face', () => {
    choose('EVALUATION_LEVEL_SAD', others, 'too slow');
    choose('EVALUATION_LEVEL_FAIR');
    survey.saveEvaluate();
    expect(addServiceEvaluation).toHaveBeenCalledWith(
      expect.objectContaining({ reasonLookupCode: '', otherReason: null }),
    );
  });

  it('stays when it could not be sent', () => {
    addServiceEvaluation.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    choose('EVALUATION_LEVEL_HAPPY');
    survey.saveEvaluate();
    expect([survey.showThankYou, survey.isValidToSubmit, survey.isSending]).toEqual([false, true, false]);
  });
});

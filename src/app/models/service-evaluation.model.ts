export type EvaluationLevel = 'EVALUATION_LEVEL_SAD' | 'EVALUATION_LEVEL_FAIR' | 'EVALUATION_LEVEL_HAPPY';

/** A user's rating of a service that was just used. */
export interface ServiceEvaluation {
  lookupServiceCode: string;
  lookupEvaluationTypeCode: 'EVALUATION_TYPE_FACES';
  lookupEvaluationLevelCode: EvaluationLevel;
  lookupServiceEnvironmentCode: string;
  /** Empty unless the level is sad. */
  reasonLookupCode: string;
  /** The user's own words, for the reason "others" only. */
  otherReason: string | null;
}

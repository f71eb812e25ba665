import type { TranslateService } from '@ngx-translate/core';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import { amountDue } from './amounts';
import { nameByLanguage } from './name-by-language';
import { vehicleName } from './vehicles';

export function isParkingFine(fine: Fine): boolean {
  return !!fine.pvtNum;
}

/** What addresses and payments name a fine by. */
export function fineNumber(fine: Fine): Id | undefined {
  return fine.pvtNum || fine.id;
}

/** Lists bring a toll fine's description in the user's language, the single record brings both. */
export function fineDescription(fine: Fine, language: string): string | undefined {
  return isParkingFine(fine)
    ? nameByLanguage(language, fine.contraDescAra, fine.contraDescEnu)
    : fine.description || nameByLanguage(language, fine.fineDescriptionArabic, fine.fineDescriptionEnglish);
}

/** Tells a fine from others for the same thing. */
export function fineName(fine: Fine, translate: TranslateService): string {
  const plateSourceName = fine.plateSourceName ?? fine.vehicle?.plateSourceName;
  return [
    fineDescription(fine, translate.getCurrentLang() ?? ''),
    vehicleName({ ...fine.vehicle, plateSourceName }),
    `${amountDue(fine)} ${translate.instant('general.aed')}`,
  ].join(', ');
}

/** Whether the app offers to pay it. Only of parking fines it is known beforehand that the back end refuses. */
export function isPayable(fine: Fine): boolean {
  return !fine.isPaid && (!isParkingFine(fine) || !!fine.isPayable);
}

export function fineTime(fine: Fine): string | undefined {
  return isParkingFine(fine) ? fine.pvtIssueTime : fine.fineDate;
}

/** The amount that a discount has taken the place of; none without a discount. */
export function amountBeforeDiscount(fine: Fine): number | undefined {
  const { amount, amountAfterDiscount } = fine;
  return amount && amountAfterDiscount && amount > amountAfterDiscount ? amount : undefined;
}

import type { NavController } from '@ionic/angular/nav-controller';
import { areaOf } from './area';

/**
 * One step back. A page that a notification, the menu or a link has opened has none below it: then it goes where the
 * arrow in its toolbar leads, else to the first page of the area.
 */
export async function goBack(navigation: NavController): Promise<void> {
  if (!(await navigation.pop())) {
    const arrow = shownPage()?.querySelector('ion-back-button');
    await navigation.navigateBack(arrow?.defaultHref ?? `/${areaOf(location.pathname).home}`);
  }
}

/** The page on top, below what lies over all pages. */
export function shownPage(): Element | undefined {
  return [...document.querySelectorAll('ion-router-outlet > .ion-page:not(.ion-page-hidden)')].at(-1);
}

import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/**
 * A page that opens another with `replaceUrl` leaves the page stack. The page framework takes out the newest page of all
 * tabs instead, which may wait in another one: so the page that is being left is made the newest first.
 */
export function replaceOnlyLeavingPage(outlet: IonRouterOutlet): void {
  outlet.stackWillChange.subscribe(() => {
    const stack = outlet['stackCtrl'] as { views: unknown[]; activeView?: unknown };
    // Only the order within a tab counts, and there it is the newest already.
    stack.views.sort((one, other) => Number(one === stack.activeView) - Number(other === stack.activeView));
  });
}

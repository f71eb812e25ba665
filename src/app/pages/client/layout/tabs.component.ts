import { Component, ContentChild, ContentChildren, QueryList, ViewChild } from '@angular/core';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import type { IonTab } from '@ionic/angular/ion-tab';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/** A page that is kept. Each tab has its own stack of them. */
interface View {
  stackId?: string;
}

/** Like the framework's own tabs, which would bring all its other widgets along before the dashboard can be drawn. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'ion-tabs',
  template: `
    <div class="tabs-inner" #tabsInner>
      <ion-router-outlet
        #outlet
        tabs="true"
        (stackWillChange)="onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: layout size style;
    }
    .tabs-inner {
      position: relative;
      flex: 1;
      contain: layout size style;
    }
  `,
  imports: [IonRouterOutlet],
})
export class TabsComponent extends IonTabs {
  @ViewChild('outlet', { read: IonRouterOutlet }) outlet!: IonRouterOutlet;
  @ContentChild(IonTabBar) tabBar: IonTabBar | undefined;
  @ContentChildren(IonTabBar) tabBars = new QueryList<IonTabBar>();
  /** Every tab is a route. */
  tabs = new QueryList<IonTab>();

  /** In a tab out of sight the user has gone on from the first page, as into a form. */
  get isBegunElsewhere(): boolean {
    const { views, activeView } = this.stack;
    return views.some(({ stackId }) => stackId !== activeView?.stackId && this.outlet.canGoBack(1, stackId));
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    this.outlet.stackWillChange.subscribe(() => this.makeNewest());
  }

  /**
   * A page that opens another with `replaceUrl` leaves the page stack. The framework takes out the newest page of all
   * tabs instead, which may wait in another one: so the page that is being left is made the newest first.
   */
  private makeNewest(): void {
    const { views, activeView } = this.stack;
    // Only the order within a tab counts, and there it is the newest already.
    views.sort((one, other) => Number(one === activeView) - Number(other === activeView));
  }

  private get stack(): { views: View[]; activeView?: View } {
    return this.outlet['stackCtrl'];
  }
}

import { Component, ContentChild, ContentChildren, inject, QueryList, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { withoutParams } from '@app/core/privacy/without-params';

type StackChange = Parameters<IonTabs['onStackWillChange']>[0];

/** The kit's own `ion-tabs` brings the code of all the kit's parts along, and the first tab would wait for it. */
@Component({
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  template: `
    <div class="tabs-inner" #tabsInner>
      <ion-router-outlet
        #outlet
        tabs="true"
        (stackWillChange)="onStackWillChange(withTabName($event))"
        (stackDidChange)="onStackDidChange(withTabName($event))"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      position: absolute;
      inset: 0;
      flex-direction: column;
      contain: layout size style;
    }

    .tabs-inner {
      position: relative;
      flex: 1;
      contain: layout size style;
    }
  `,
})
export class TabsComponent extends IonTabs {
  private readonly router = inject(Router);

  @ViewChild('outlet', { read: IonRouterOutlet }) override outlet!: IonRouterOutlet;
  @ContentChild(IonTabBar) override tabBar!: IonTabBar;
  @ContentChildren(IonTabBar) override tabBars!: QueryList<IonTabBar>;
  /** Those without pages of their own. */
  override tabs = new QueryList<never>();

  /**
   * The last tap counts. The kit does nothing about one on the tab that shows, and what is still on its way would open.
   * What takes the place of all pages, as after a logout, can't be called off.
   */
  override select(tab: string | CustomEvent): Promise<boolean> | undefined {
    const navigation = this.router.currentNavigation();
    if (!navigation?.extras.replaceUrl) navigation?.abort();
    return super.select(tab);
  }

  /** The kit names a tab by its part of the address, which may hold a link's parameters: "watchlist;tab=hotels". */
  protected withTabName<Change extends StackChange>(change: Change): Change {
    const { enteringView } = change;
    const stackId = enteringView.stackId && withoutParams(enteringView.stackId);
    return { ...change, enteringView: { ...enteringView, stackId } };
  }
}

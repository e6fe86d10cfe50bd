/*
 * Shows the tab bar and leaves out the invitation tab for accounts that may not invite. The
 * account comes from the store as a signal, and the visible tabs are computed from it, so a login
 * or a changed account updates the bar by itself.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { LogoComponent } from '@app/core/widgets/logo.component';
import {
  briefcase,
  briefcaseOutline,
  eye,
  eyeOutline,
  gift,
  giftOutline,
  person,
  personOutline,
  search,
  searchOutline,
} from '@app/core/widgets/tab-icons';
import { TabsComponent } from '@app/core/widgets/tabs.component';

/**
 * `_` returns the key unchanged and marks it for extraction. The order here is the order of the
 * tabs.
 */
const tabs = [
  { tab: 'home', label: _('search'), icon: 'search' },
  { tab: 'trips', label: _('trips.trips'), icon: 'briefcase' },
  { tab: 'invite', label: _('invite'), icon: 'gift' },
  { tab: 'watchlist', label: _('watchlist.watchlist'), icon: 'eye' },
  { tab: 'profile', label: _('profile.profile'), icon: 'person' },
];

@Component({
  selector: 'app-tabs',
  imports: [IonIcon, IonLabel, IonTabBar, IonTabButton, TabsComponent, LogoComponent, TranslatePipe],
  templateUrl: './tabs.page.html',
})
export class TabsPage {
  private readonly account = inject(Store).selectSignal(selectAccount);

  protected readonly tabs = computed(() => {
    // Without an account both checks pass, so the tab shows until an account says otherwise;
    // `iafDisabled` blocks only as the number 1.
    const mayInvite = this.account()?.iafDisabled !== 1 && !this.account()?.restricted;
    return tabs.filter(({ tab }) => tab !== 'invite' || mayInvite);
  });
  protected readonly selected = signal('');

  constructor() {
    // Icons are looked up by name, so a new tab needs its icon registered here too.
    addIcons({
      briefcase,
      briefcaseOutline,
      eye,
      eyeOutline,
      gift,
      giftOutline,
      person,
      personOutline,
      search,
      searchOutline,
    });
  }
}

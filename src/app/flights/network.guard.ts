import { inject, Injectable } from '@angular/core';
import { CanActivate, ChildrenOutletContexts, Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { RootPageService } from '@app/core/services/root-page.service';

/**
 * In front of the pages that are nothing without a network: the member stays where they are. A page that is open
 * already needs none to be gone back to, and where none is left, the way back ends on the home tab.
 */
@Injectable({ providedIn: 'root' })
export class NetworkGuard implements CanActivate {
  private readonly network = inject(NetworkStatusService);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly rootPage = inject(RootPageService);

  canActivate(): boolean {
    if (this.network.online) return true;
    // The arrows of pages tell the kit where they lead, the browser's own tells the router.
    const isWayBack =
      this.nav['direction'] === 'back' || this.router.currentNavigation()?.trigger === 'popstate';
    if (!isWayBack) return false;
    const outlet = this.outlets.getContext('primary')?.outlet as IonRouterOutlet | null | undefined;
    if (outlet?.canGoBack()) return true;
    this.rootPage.open('/tabs/home');
    return false;
  }
}

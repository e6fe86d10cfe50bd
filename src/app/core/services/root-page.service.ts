import { inject, Injectable } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/** Opens a page in place of all the others: none of them stays alive beneath it, and no way leads back. */
@Injectable({ providedIn: 'root' })
export class RootPageService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);

  open(url: string | UrlTree): void {
    void this.router.navigateByUrl(url, { replaceUrl: true });
    // Afterwards, because a navigation that this one cancels resets the direction. And only if this is one:
    // when the page is open already, the direction would be left to the next navigation.
    if (this.router.currentNavigation()) this.nav.setDirection('root');
  }
}

/*
 * Registers the route table with the root router and replaces three of its strategies: page reuse
 * comes from Ionic, the handling of addresses and of the window title from classes of the app. The
 * promise of a failed navigation resolves to false, so a caller that must know has to look at the
 * value.
 */
import { LocationStrategy } from '@angular/common';
import { NgModule } from '@angular/core';
import { RouteReuseStrategy, RouterModule, TitleStrategy } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { PrivateLocation } from '@app/core/privacy/private-location';
import { routes } from './app.routes';
import { OneByOnePreloading } from './one-by-one-preloading';
import { WindowTitle } from './window-title';

@NgModule({
  imports: [
    RouterModule.forRoot(routes, {
      preloadingStrategy: OneByOnePreloading,
      // Failures are told by their event: see tell-lost-pages.ts.
      resolveNavigationPromiseOnError: true,
    }),
  ],
  providers: [
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: LocationStrategy, useClass: PrivateLocation },
    { provide: TitleStrategy, useClass: WindowTitle },
  ],
})
export class AppRoutingModule {}

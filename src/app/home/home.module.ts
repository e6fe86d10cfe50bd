import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { takeOpenedPage } from '@app/account/guards/opened-page';
import { provideRewards } from '@app/rewards/store/provide-rewards';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('./page/home.page').then((m) => m.HomePageComponent),
    // Only here has whoever logs in passed all that a login may ask for.
    canActivate: [() => takeOpenedPage() ?? true],
    title: _('search'),
    data: { title: 'Landing' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideRewards()] })
export class HomeModule {}

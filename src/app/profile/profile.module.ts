import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { homeGuard } from '@app/account/guards/home.guard';

const routes: Routes = [
  {
    path: '',
    canMatch: [homeGuard],
    title: _('profile.profile'),
    children: [
      {
        path: '',
        loadComponent: () => import('./profile.page').then((m) => m.ProfilePageComponent),
        data: { title: 'Profile' },
      },
      { path: 'chat', loadComponent: () => import('./profile.page').then((m) => m.ProfilePageComponent) },
      {
        path: 'credits',
        loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
        title: _('plain_page.hotel_credits'),
        data: { title: 'Profile Hotel Credits', picture: 'pool-dawn' },
      },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ProfilePageModule {}

import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { homeGuard } from '@app/account/guards/home.guard';
import { PlainPage } from '@app/core/pages/plain.page';
import { ProfilePageComponent } from './profile.page';

const routes: Routes = [
  {
    path: '',
    canMatch: [homeGuard],
    title: _('profile.profile'),
    children: [
      { path: '', component: ProfilePageComponent, data: { title: 'Profile' } },
      { path: 'chat', component: ProfilePageComponent },
      {
        path: 'credits',
        component: PlainPage,
        title: _('plain_page.hotel_credits'),
        data: { title: 'Profile Hotel Credits', picture: 'pool-dawn' },
      },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ProfilePageModule {}

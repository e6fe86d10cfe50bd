import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';

const routes: Routes = [
  {
    path: '',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('invite'),
    data: { title: 'Invite', picture: 'island-dawn' },
  },
  {
    path: 'past_invites',
    loadComponent: () => import('@app/core/pages/plain.page').then((m) => m.PlainPage),
    title: _('plain_page.past_invites'),
    data: { title: 'Invite a Friend', picture: 'island-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class InvitePageModule {}

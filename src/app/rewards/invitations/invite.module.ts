/*
 * Leads to the member's invitation and to the list of past ones. Both paths pass the same guard,
 * and each page's code is imported when its route is opened.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { AuthGuard } from '@app/account/guards/auth.guard';

const routes: Routes = [
  {
    path: '',
    canActivate: [AuthGuard],
    loadComponent: () => import('./invite.page').then((m) => m.InvitePageComponent),
    title: _('invite'),
    data: { title: 'Invite a Friend' },
  },
  {
    path: 'past_invites',
    canActivate: [AuthGuard],
    // The invitation page fetches this same import ahead, while the member is still there.
    loadComponent: () => import('./past-invites.page').then((m) => m.PastInvitesPageComponent),
    title: _('invite_friends.past_invites'),
    data: { title: 'Invite a Friend' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class InvitePageModule {}

/*
 * Leads both invitation paths to the same plain page, which gets its title, heading and picture
 * from the data of the route.
 */
import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { PlainPage } from '@app/core/pages/plain.page';

/**
 * `_` only marks a key for translation and returns it unchanged, so the headings are keys.
 */
const routes: Routes = [
  { path: '', component: PlainPage, data: { title: 'Invite', heading: _('invite'), picture: 'island-dawn' } },
  {
    path: 'past_invites',
    component: PlainPage,
    data: { title: 'Invite a Friend', heading: _('plain_page.past_invites'), picture: 'island-dawn' },
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class InvitePageModule {}

import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What became of the member's invitations. */
@Component({
  selector: 'past-invites',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './past-invites.page.html',
})
export class PastInvitesPageComponent {}

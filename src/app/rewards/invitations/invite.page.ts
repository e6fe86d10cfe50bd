import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** The member's invitation as a link and a code to scan. */
@Component({
  selector: 'orvo-invite',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './invite.page.html',
})
export class InvitePageComponent {}

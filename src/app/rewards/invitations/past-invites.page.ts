/*
 * Lists the member's past invitations in three segments, one for each status that can be asked
 * for. Each segment has a growing list of its own, which loads pages through the service. Every
 * page is numbered against the one before, so that invitations without an id can still be told
 * apart.
 */
import { Component, inject, signal } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import { GrowingList } from '@app/core/pages/growing-list';
import { GrowingListComponent } from '@app/core/pages/growing-list.component';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { InviteFriendService, InviteStatus } from './invite-friend.service';
import { invitesInPlace, PlacedInvite } from './invites-in-place';

/** Invitations of a page. */
const LIMIT = 50;

/** What became of the member's invitations. */
@Component({
  selector: 'past-invites',
  imports: [
    GrowingListComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    IonSkeletonText,
    NoContentComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './past-invites.page.html',
  styleUrl: './past-invites.page.scss',
})
export class PastInvitesPageComponent {
  private readonly inviteFriendService = inject(InviteFriendService);

  /** "$25", "$12.5" */
  protected readonly dollars = new Intl.NumberFormat('en', {
    style: 'currency',
    currency: 'USD',
    minimumFractionDigits: 0,
  });
  protected readonly currentSegment = signal<InviteStatus>('rewarded');
  /**
   * All three lists are made together with the page, and each has its own memory of the last page.
   */
  protected readonly segments = [
    { status: 'rewarded', label: _('rewarded'), list: this.listOf('rewarded') },
    { status: 'confirmed', label: _('confirmed'), list: this.listOf('confirmed') },
    { status: 'pending', label: _('flex.pending'), list: this.listOf('pending') },
  ] as const;

  private listOf(status: InviteStatus) {
    // The page that was loaded last, with its places. The next one needs it to find out which
    // invitations it repeats.
    let last: PlacedInvite[] = [];
    return new GrowingList<PlacedInvite>({
      name: `invites ${status}`,
      // Page 1 starts again from place 1, also when the list is loaded anew. Without overlap, a
      // full first page takes the places 1 to 50 and the second begins at 51. If two of the first
      // page repeat, the second begins at 49.
      load: (page) =>
        this.inviteFriendService.getAllInvites(status, page, LIMIT).pipe(
          map((invites) => invitesInPlace(invites, page > 1 ? last : [])),
          tap((invites) => (last = invites)),
        ),
      // A repeated invitation keeps its place and therefore its id.
      idOf: ({ place }) => `${place}`,
      // Exactly 50 may mean that more follow, while 49 end the list.
      mayGoOn: ({ length }) => length === LIMIT,
    });
  }
}

/*
 * Lists the travelers on a just bought flight who can still be invited to an account, and opens
 * the invitation for one of them. The list is requested once the purchase and the member's right
 * to invite are both known, in whichever order they arrive. Opening an invitation first fetches
 * that traveler anew, then shows the dialogue, and afterwards asks for the list again so that the
 * statuses are up to date.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { selectCanInviteTravelers } from '@app/account/member/can-invite-travelers.selectors';
import { EligibleTraveler } from '@app/account/member/eligible-traveler.model';
import { ProfileService } from '@app/account/member/profile.service';
import { InvitedTravelerStatus, TravelerStatus } from '@app/account/member/traveler-status.model';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { asFailedResponse, reasonOf } from '@app/core/http/failed-response';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';

/**
 * A dynamic import keeps the dialogue out of this component's own code. Fetching ahead and opening
 * share this function, and a module once loaded is not loaded twice.
 */
const loadInvitation = () =>
  import('./eligible-traveler-invite.component').then((m) => m.EligibleTravelerInviteModalComponent);

/** Offers accounts of their own to those who fly on the member's benefits. */
@Component({
  selector: 'app-extend-your-benefits',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './extend-your-benefits.component.html',
  styleUrl: './extend-your-benefits.component.scss',
})
export class ExtendYourBenefitsComponent {
  private readonly profileService = inject(ProfileService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly submit = submission();
  private readonly isShown = isOnShownPage();

  /** The flights of each confirmation code. */
  readonly reservationDetails = input.required<ItinerarySegment[][]>();
  /** The member has just got the tickets. */
  readonly isBought = input.required<boolean>();

  private readonly canInvite = inject(Store).selectSignal(selectCanInviteTravelers);
  private readonly isOffered = computed(() => this.isBought() && this.canInvite());
  private readonly list = new OwnRequest(() => this.profileService.getTravelers());
  /**
   * Looks only at the first flight of the first confirmation code and matches its passengers to
   * the list by id. It is empty while there is no flight or no answer. Someone whose invitation is
   * pending stays in, as it can be sent again; a confirmed one drops out.
   */
  protected readonly travelers = computed(() => {
    const [flight] = this.reservationDetails()[0] ?? [];
    const flying = flight?.passengers.map(({ entityId }) => entityId) ?? [];
    return (this.list.answer()?.travelers ?? []).filter(
      ({ id, travelerStatus, eligibleForTravelerProgram, invitedTravelerStatus }) =>
        flying.includes(id) &&
        travelerStatus === TravelerStatus.ACTIVE &&
        eligibleForTravelerProgram &&
        invitedTravelerStatus !== InvitedTravelerStatus.CONFIRMED,
    );
  });
  protected readonly pending = InvitedTravelerStatus.PENDING;
  /** What stands below waits for it: it would be moved. */
  readonly isSettled = linkedSignal<boolean, boolean>({
    // Settled means there is nothing to wait for: no offer, an answer, or a failure.
    source: () => !this.isOffered() || !!this.list.answer() || !!this.list.failure(),
    // Once it has been true it stays true, whatever the source says later. If the right to invite
    // arrives after the page has counted as settled, the source turns false until the list comes,
    // but this does not.
    computation: (isSettled, before) => isSettled || !!before?.value,
  });

  constructor() {
    effect(() => {
      // Without `untracked`, signals read while sending would become dependencies of the effect
      // and could send the request again. Only a change of `isOffered` may do that.
      if (this.isOffered()) untracked(() => this.list.send());
    });
    inject(BackgroundService).fetchAhead(loadInvitation);
  }

  protected async openInviteModal({ id = '' }: EligibleTraveler): Promise<void> {
    // The rejection is turned into a value, so a failure comes back as an end with an `error`
    // instead of being thrown.
    const end = await this.submit(() =>
      firstValueFrom(this.profileService.getTraveler(id)).catch(asFailedResponse),
    );
    // Stops if there is no end, or if the member has left the page meanwhile: neither an alert nor
    // the dialogue should appear elsewhere.
    if (!end || !this.isShown()) return;
    if ('error' in end) return void this.alertHelper.tellFailure(reasonOf(end.error));
    await this.dialogues.open(loadInvitation(), {
      heading: _('eligible_traveler.invite.give_non_rev_access'),
      inputs: { traveler: end.traveler },
    });
    // Also where the answer got lost: the invitation may have gone out.
    this.list.send();
  }
}

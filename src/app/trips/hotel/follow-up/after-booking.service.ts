/*
 * Waits for a new booking's follow-up and for the reading time, then brings up the campaign
 * nights, the co-traveler question and the review prompt in that order. Each step is awaited
 * before the next begins. The first two also ask isShown just before they open, as the member may
 * leave the page during a wait; the review prompt comes regardless.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Params } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ReviewPromptService, timeToRead } from '@app/home/app-review/review-prompt.service';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { StayFollowUpService } from './stay-follow-up.service';
import { CountedNights } from './campaign-nights.service';

/** What comes up by itself after a booking, one thing after the other. */
@Injectable({ providedIn: 'root' })
export class AfterBookingService {
  private readonly injector = inject(Injector);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly followUps = inject(StayFollowUpService);
  private readonly reviewPrompt = inject(ReviewPromptService);

  /** Call it once the reservation stands, with what its page was opened with. Only a new booking brings anything up. */
  async begin(
    { itineraryId, showCoTravelerModal, bestPriceCar }: Params,
    isShown: () => boolean,
    openCoTravelers: () => unknown,
  ): Promise<void> {
    const followUp = this.followUps.take(clearPropertyId(itineraryId));
    if (!followUp) return;
    // Both waits run side by side, so the slower one sets the delay.
    const [counted] = await Promise.all([followUp, timeToRead()]);
    // An error here is only logged, and the later steps still run.
    if (counted && isShown()) await this.tellNights(counted).catch((error) => console.warn(error));
    // Route parameters are text: '0' and a missing bestPriceCar both let the question through,
    // since Number gives 0 and NaN, while '1' holds it back.
    const isAlone = showCoTravelerModal === 'true' && !Number(bestPriceCar);
    if (isAlone && isShown()) await this.offerCoTravelers(openCoTravelers);
    await this.reviewPrompt.openAfterBooking();
  }

  private offerCoTravelers(openCoTravelers: () => unknown): Promise<void> {
    return this.guardDialogues.offer(
      () => import('./first-time-co-traveler-modal.component'),
      async ({ FirstTimeCoTravelerModalComponent }) => {
        const answer = await this.dialogues.open(FirstTimeCoTravelerModalComponent, {
          heading: _('co-travelers.bring_the_gang_title'),
        });
        // A dialogue closed without an answer counts as a no.
        if (answer?.openCoTravelerModal) await openCoTravelers();
      },
    );
  }

  private async tellNights({ campaign, nights }: CountedNights): Promise<void> {
    const { CampaignDialogues } = await import('@app/rewards/campaigns/campaign-dialogues.service');
    // The injector is kept for this, as inject can't be called after an await.
    await this.injector.get(CampaignDialogues).tellNights(campaign, nights);
  }
}

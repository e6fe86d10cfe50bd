import { inject, Injectable, Injector } from '@angular/core';
import { BookingFollowUpService } from './booking-follow-up.service';

/** What comes up by itself after a booking, one thing after the other. */
@Injectable({ providedIn: 'root' })
export class AfterBookingService {
  private readonly injector = inject(Injector);
  private readonly followUps = inject(BookingFollowUpService);

  /** Call it once the reservation stands. Only that of a new booking brings anything up. */
  async begin(itineraryId: string, isShown: () => boolean): Promise<void> {
    const counted = await this.followUps.take(itineraryId);
    if (!counted) return;
    const { CampaignDialogues } = await import('@app/home/gamification/campaign-dialogues.service');
    if (isShown()) await this.injector.get(CampaignDialogues).tellNights(counted.campaign, counted.nights);
  }
}

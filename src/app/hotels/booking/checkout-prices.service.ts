import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { LastingRequest } from '@app/core/store/lasting-request';
import { answerOf } from '@app/core/store/outcome.service';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { Room } from '@app/hotels/details/rooms/room.model';
import { StealthCreditsHelper } from '@app/hotels/stealth-credits/stealth-credits.helper';
import { selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import { Credits } from '@app/rewards/credits/credits.service';
import { selectHotelCredits } from '@app/rewards/store/rewards.selectors';
import { BookedRoomService, RoomOffer } from './booked-room.service';
import { bookingSums, PricedRoom } from './booking-sums';
import { CheckoutInsuranceService } from './insurance/checkout-insurance.service';

/** What rooms cost here, with insurance and the member's credits. */
@Injectable()
export class CheckoutPricesService {
  private readonly store = inject(Store);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly insurance = inject(CheckoutInsuranceService);
  private readonly hotelHelper = inject(HotelHelper);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  private readonly configRequest = new LastingRequest(
    answerOf(AppConfigActions.getAppConfigSuccess, AppConfigActions.getAppConfigFailure),
  );
  private readonly creditsRequest = new LastingRequest(
    answerOf(CreditsActions.getCreditsSuccess, CreditsActions.getCreditsFailure),
  );

  /** With each visit they are asked for anew: they may have been spent, or the currency changed, elsewhere. */
  private readonly areCreditsPending = computed(() => {
    const { pending, failure, isLate } = this.creditsRequest;
    return (!this.heldCredits() || pending() || !!failure()) && !isLate();
  });

  /** Credits may still take something off, or an insurance that the member wants add to it. */
  readonly isPending = computed(
    () =>
      this.areCreditsPending() ||
      (!this.appConfig() && !this.configRequest.isLate()) ||
      this.insurance.isPending(),
  );

  /** In the currency of the room. */
  readonly credits = computed(() => this.creditsIn(this.bookedRoom.currency()));
  readonly wantsCredits = computed(() => !!this.stealthCredits()?.applyCredits);
  /** Also before the room is there: hardly any takes none. */
  readonly showCredits = computed(() => this.offersCredits(this.credits(), this.bookedRoom.room()));
  /** Nobody waits for them any longer, but they may be worth something. */
  readonly areCreditsMissing = computed(() => {
    const room = this.bookedRoom.room();
    const isKnown = !!this.credits() || this.heldCredits()?.credit === 0;
    return !(isKnown && this.appConfig()) && !this.isPending() && !!room && this.hotelHelper.isPaidHere(room);
  });

  readonly priced = computed(() => {
    const offer = this.bookedRoom.offer();
    return offer && this.withSums(offer);
  });

  /** With each visit: on another page the member may have changed the currency. */
  load(): void {
    if (!this.appConfig()) this.configRequest.send(AppConfigActions.getAppConfig());
    this.insurance.load();
    this.loadCredits();
  }

  /** Also after a booking whose end is unknown: it may have used credits. */
  loadCredits(): void {
    this.creditsRequest.send(CreditsActions.getCredits());
  }

  /** Of any room that the member could book instead. */
  withSums({ room, currency }: RoomOffer): PricedRoom {
    const { insured, insurance } = this.insurance.forRoomIn(currency);
    const held = this.creditsIn(currency);
    const credits = this.canUseCredits(room, held) ? held : null;
    return { room, insured, sums: bookingSums(room, currency, { insurance, credits }) };
  }

  private creditsIn(currency: string): Credits | null {
    return this.stealthCreditsHelper.creditsIn(currency, this.heldCredits());
  }

  private offersCredits(credits: Credits | null, room?: Room): boolean {
    return !!credits?.credit && (!room || this.hotelHelper.isPaidHere(room));
  }

  private canUseCredits(room: Room, credits: Credits | null): boolean {
    return (
      this.offersCredits(credits, room) &&
      this.stealthCreditsHelper.canCreditsBeApplied(credits, this.stealthCredits()) &&
      this.stealthCreditsHelper.canCreditsBeAppliedToRate(room.hotel_id)
    );
  }
}

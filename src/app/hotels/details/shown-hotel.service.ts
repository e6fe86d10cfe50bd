import { HttpParams } from '@angular/common/http';
import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { dayFromToday, StayDays } from '@app/core/dates/day';
import { knownParams } from '@app/core/pages/known-params';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { OwnRequest } from '@app/core/store/own-request';
import { RoomSearch } from '@app/hotels/booking/room-search.model';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { HotelSearchFormValue } from '@app/hotels/search/hotel-search-form.model';
import { comingStay } from '@app/hotels/search/linked-stay';
import { StealthCreditsHelper } from '@app/hotels/stealth-credits/stealth-credits.helper';
import { selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { Credits } from '@app/rewards/credits/credits.service';
import { selectHotelCredits } from '@app/rewards/store/rewards.selectors';
import { HotelDetailsParams, mapParams, SentToHotel } from './hotel-details-params';
import { HotelDetailsService } from './hotel-details.service';
import { ReviewPages } from './reviews/review-pages';
import { HotelRoomsService } from './rooms/hotel-rooms.service';
import { Room } from './rooms/room.model';
import { SimilarHotelsService } from './similar/similar-hotels.service';

/** Its days, and where they change, who sleeps there. */
type Stay = StayDays & Partial<Pick<HotelSearchFormValue, 'rooms' | 'guests[]'>>;

/** The hotel of one page, its rooms for a stay, its reviews and hotels like it, as far as they have come. */
@Injectable()
export class ShownHotelService {
  private readonly store = inject(Store);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly detailsService = inject(HotelDetailsService);
  private readonly roomsService = inject(HotelRoomsService);
  private readonly similarService = inject(SimilarHotelsService);

  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  private readonly detailsRequest = new OwnRequest((id: string) => this.detailsService.get(id));
  private readonly roomsRequest = new OwnRequest((query: HttpParams) => this.roomsService.getRooms(query));
  private readonly similarRequest = new OwnRequest((query: Record<string, string>) =>
    this.similarService.get(query),
  );

  private readonly link = mapParams(inject(ActivatedRoute).snapshot.params);
  private readonly id = this.link.orvoId ? `000${this.link.orvoId}` : (this.link.id ?? '');
  /** The rest of the address, with the stay that the page shows by now. */
  readonly params = signal<HotelDetailsParams>({
    ...this.link,
    currency: this.link.currency ?? this.memberCurrency(),
  });

  private readonly sent = inject(Router).currentNavigation()?.extras.info as SentToHotel | undefined;
  /** What was tapped, unless the member comes by a link. It is there before any answer. */
  readonly card = this.sent?.hotel;
  /** Why the checkout has sent the member back. */
  readonly alertErrorMessage = this.sent?.alertErrorMessage;
  readonly details = this.detailsRequest.answer;
  readonly reviews = new ReviewPages(this.id);
  /** For the pages that follow. Where the address was silent, it has what the hotel says. */
  readonly address = computed(() => {
    const { lat, lng, star_rating } = this.details() ?? {};
    return knownParams({
      latitude: lat,
      longitude: lng,
      star_rating,
      currency: this.currency(),
      ...knownParams(this.params()),
    });
  });

  readonly roomsPending = this.roomsRequest.pending;
  readonly roomsAnswer = this.roomsRequest.answer;
  /** Of the rooms, once they are there. */
  readonly currency = computed(() => this.roomsAnswer() && currencyOf(this.roomsAnswer()?.meta));
  /** An answer without any leaves those of the stay before. */
  private readonly plainRooms = linkedSignal<Room[] | undefined, Room[]>({
    source: () => this.roomsAnswer()?.rooms,
    computation: (rooms, before) => (rooms?.length ? rooms : (before?.value ?? [])),
  });
  private readonly credits = computed(() => this.creditsLike(this.roomsAnswer()?.meta));
  readonly applyCredits = computed(() =>
    this.stealthCreditsHelper.canCreditsBeApplied(this.credits(), this.stealthCredits()),
  );
  readonly rooms = computed(() => this.stealthCreditsHelper.setupCredits(this.plainRooms(), this.credits()));

  readonly similarAnswer = this.similarRequest.answer;
  readonly similar = computed(() =>
    this.stealthCreditsHelper.setupCredits(
      this.similarAnswer()?.hotels?.slice(0, 3) ?? [],
      this.creditsLike(this.similarAnswer()?.meta),
    ),
  );

  /** The API has refused. Where it has failed itself, or was out of reach, nobody knows. */
  readonly isSoldOut = computed(() => {
    const { status = 0 } = this.roomsRequest.failure() ?? {};
    return status >= 400 && status < 500;
  });
  /** The rooms are those of another stay. */
  readonly isOutdated = computed(() => this.roomsPending() || !!this.roomsRequest.failure());
  readonly isIncomplete = computed(
    () => !!(this.detailsRequest.failure() ?? this.roomsRequest.failure()) && !this.isSoldOut(),
  );

  /**
   * Asks for all of it. Tells whether the stay of the address has passed: then the page shows a later one, and waits
   * for `changeStay`.
   */
  load(): boolean {
    this.detailsRequest.send(this.id);
    void this.reviews.loadNext();

    const { checkin, checkout } = this.link;
    // Without any day it has passed too.
    const first = checkin || dayFromToday(-2);
    const { isMoved, ...days } = comingStay(first, (checkin && checkout) || first);
    if (isMoved) {
      this.askForRooms();
      this.roomsRequest.ignoreAnswer();
      this.show(days);
    } else this.changeStay(days);
    this.askForSimilarHotels();
    return isMoved;
  }

  /** Reviews and similar hotels stay as they are. */
  changeStay(stay: Stay): void {
    this.show(stay);
    this.askForRooms();
  }

  /** For what has not come. */
  askAgain(): void {
    this.detailsRequest.retry();
    this.similarRequest.retry();
    if (!this.isSoldOut()) this.roomsRequest.retry();
    if (this.reviews.hasFailed()) void this.reviews.loadNext();
  }

  private show({ checkinIso, checkoutIso, rooms, 'guests[]': guests }: Stay): void {
    this.params.update((params) => ({
      ...params,
      checkin: checkinIso,
      checkout: checkoutIso,
      rooms: rooms ?? params.rooms,
      'guests[]': guests ?? params['guests[]'],
    }));
  }

  private askForRooms(): void {
    const search = new RoomSearch();
    search.update(this.params());
    this.roomsRequest.send(search.toHttpParams());
  }

  private askForSimilarHotels(): void {
    const { checkin, checkout, rooms, 'guests[]': guests } = this.params();
    this.similarRequest.send({ checkin, checkout, rooms, 'guests[]': guests, similarTo: this.id });
  }

  /** The member's credits in the currency of an answer. */
  private creditsLike(meta?: HotelsMeta | null): Credits | null {
    return this.stealthCreditsHelper.creditsIn(currencyOf(meta), this.heldCredits());
  }
}

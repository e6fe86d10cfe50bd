/*
 * Shows a reminder for a trip and turns a click into the parameters of a hotel search. The picture
 * takes a detour through the store: once the airport of the card is found among the airports, an
 * effect dispatches a request with its coordinates, and the image is computed from the images that
 * the store then holds. Dismissing is kept in the component alone and is tied to the id of the
 * trip.
 */
import { Component, computed, effect, inject, input, linkedSignal, output, untracked } from '@angular/core';
import { Params } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { readDay, shownDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { NeedARoomCard } from '@app/core/store/shared/home-cards/home-card.model';
import { DestinationImagesActions } from '@app/core/store/shared/shared.actions';
import { selectDestinationImages } from '@app/core/store/shared/shared.selectors';
import { PictureDirective } from '@app/core/widgets/picture.directive';

const placeholder = 'assets/images/pictures/room-day.webp';

/** The city of a coming trip that may still need a hotel. */
@Component({
  selector: 'need-a-room-card',
  imports: [IonButton, PictureDirective, TranslatePipe],
  template: `
    @let card = cardData();
    @if (card.id && !dismissed()) {
      <article>
        <button type="button" class="picture" tabindex="-1" aria-hidden="true" (click)="onSearchClicked()">
          <img orvoPicture loading="lazy" [src]="image()" alt="" />
        </button>
        <div class="text">
          <h2>{{ 'need_hotel_destination' | translate }} {{ card.city }}?</h2>
          <p class="text-2">{{ 'exclusive_rates_click' | translate }}</p>
        </div>
        <footer>
          <ion-button fill="clear" color="medium" (click)="dismissed.set(true)">
            {{ 'dismiss' | translate }}
          </ion-button>
          <ion-button fill="clear" class="main" (click)="onSearchClicked()">
            {{ 'search_hotels' | translate }}
          </ion-button>
        </footer>
      </article>
    }
  `,
  styleUrl: './reminder-card.scss',
})
export class NeedARoomCardComponent {
  private readonly store = inject(Store);
  private readonly images = this.store.selectSignal(selectDestinationImages);

  readonly cardData = input.required<NeedARoomCard>();
  /** By code. */
  readonly airports = input.required<Record<string, Airport>>();
  /** With the parameters of the hotel search. */
  readonly searchClicked = output<Params>();

  /**
   * The placeholder stands in while there are no images, and also when the first one yields an
   * empty address, hence || and not ??.
   */
  protected readonly image = computed(() => pictureUrl(this.images()?.[0]?.image) || placeholder);
  /**
   * The id stands between the card and the dismissal: a reloaded card with the same id leaves
   * dismissed as it is, another id sets it back to false.
   */
  private readonly trip = computed(() => this.cardData().id);
  /** Another trip is worth another look. */
  protected readonly dismissed = linkedSignal({ source: this.trip, computation: () => false });
  /**
   * Airports may arrive after the card. Until the code is found this is undefined, and the effect
   * below waits for it.
   */
  private readonly airport = computed(() => this.airports()[this.cardData().airport_code ?? '']);

  constructor() {
    // Runs again when the airport found is another object, not whenever the card changes: a second
    // card with the same airport asks for nothing new.
    effect(() => {
      const airport = this.airport();
      if (!airport) return;
      const params = { latitude: airport.lat, longitude: airport.lng };
      // Untracked, so that signals read while the action is handled don't become dependencies of
      // the effect and set off further requests.
      untracked(() => this.store.dispatch(DestinationImagesActions.getDestinationImages({ params })));
    });
  }

  protected onSearchClicked(): void {
    const { city, estimated_checkin, estimated_checkout } = this.cardData();
    // A date that can't be read becomes an empty text, and the && below passes it on without
    // formatting. A readable one goes out twice, as "2027-06-07" and as "Jun 7, 2027".
    const checkinIso = readDay(estimated_checkin) ?? '';
    const checkoutIso = readDay(estimated_checkout) ?? '';
    this.searchClicked.emit({
      checkin: checkinIso && shownDay(checkinIso),
      checkout: checkoutIso && shownDay(checkoutIso),
      checkinIso,
      checkoutIso,
      destination: city ?? '',
      'guests[]': '2',
    });
  }
}

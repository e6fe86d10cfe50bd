import { Component, inject } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import {
  ArrivalAirportRecentSearchesActions,
  CarRecentSearchesActions,
  DepartureAirportRecentSearchesActions,
  HotelRecentSearchesActions,
  TrendingDestinationsActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectArrivalAirportRecentSearches,
  selectCarRecentSearches,
  selectDepartureAirportRecentSearches,
  selectHotelRecentSearches,
  selectTrendingDestinations,
} from '@app/core/store/shared/shared.selectors';
import { LocationsModalComponent } from '@app/search-inputs/places/locations-modal/locations-modal.component';
import { OpenersComponent } from './openers.component';

/** The place picker as each search form opens it. The forms also keep the earlier searches that the member left. */
@Component({
  selector: 'orvo-gallery-places',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class PlacesGalleryComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);

  private readonly hotelSearches = this.store.selectSignal(selectHotelRecentSearches);
  private readonly carSearches = this.store.selectSignal(selectCarRecentSearches);
  private readonly departures = this.store.selectSignal(selectDepartureAirportRecentSearches);
  private readonly arrivals = this.store.selectSignal(selectArrivalAirportRecentSearches);
  private readonly trendingDestinations = this.store.select(selectTrendingDestinations);

  protected readonly openers: Record<string, () => unknown> = {
    'Hotel destination': () =>
      this.keepSearches(
        this.dialogues.open(LocationsModalComponent<'hotels'>, {
          heading: 'destinations',
          inputs: {
            recentHotelSearches: this.hotelSearches(),
            trendingDestinations: this.trendingDestinations,
          },
        }),
        (recentSearches) => HotelRecentSearchesActions.updateHotelRecentSearches({ recentSearches }),
      ),
    'Flight from': () =>
      this.keepSearches(
        this.dialogues.open(LocationsModalComponent<'airport'>, {
          heading: 'flights.flying_from',
          inputs: { type: 'airport', recentAirportSearches: this.departures() },
        }),
        (destinations) =>
          DepartureAirportRecentSearchesActions.updateDepartureAirportRecentSearches({ destinations }),
      ),
    'Flight to': () =>
      this.keepSearches(
        this.dialogues.open(LocationsModalComponent<'airport'>, {
          heading: 'flights.flying_to',
          inputs: {
            type: 'airport',
            recentAirportSearches: this.arrivals(),
            showCurrentLocation: false,
            showFlyAnywhere: true,
          },
        }),
        (destinations) =>
          ArrivalAirportRecentSearchesActions.updateArrivalAirportRecentSearches({ destinations }),
      ),
    'Seat loads from': () =>
      this.dialogues.open(LocationsModalComponent<'airport'>, {
        heading: 'flights.flying_from',
        inputs: { type: 'airport', showCities: true },
      }),
    'Car pick-up': () => this.pickStation('pickupLocation'),
    'Car drop-off': () => this.pickStation('dropoffLocation'),
  };

  constructor() {
    this.store.dispatch(HotelRecentSearchesActions.loadHotelRecentSearches());
    this.store.dispatch(TrendingDestinationsActions.loadTrendingDestinations({ lat: null, lng: null }));
    this.store.dispatch(CarRecentSearchesActions.loadCarRecentSearches());
    this.store.dispatch(DepartureAirportRecentSearchesActions.loadDepartureAriportRecentSearches());
    this.store.dispatch(ArrivalAirportRecentSearchesActions.loadArrivalAriportRecentSearches());
  }

  private pickStation(locationField: 'pickupLocation' | 'dropoffLocation') {
    return this.keepSearches(
      this.dialogues.open(LocationsModalComponent<'cars'>, {
        heading: 'destinations',
        inputs: {
          type: 'cars',
          locationField,
          recentCarSearches: this.carSearches(),
          trendingDestinations: this.trendingDestinations,
        },
      }),
      (recentSearches) => CarRecentSearchesActions.updateCarRecentSearches({ recentSearches }),
    );
  }

  private async keepSearches<Recent>(
    closed: Promise<{ updateRecentSearches?: boolean; recentSearches?: Recent[] } | undefined>,
    update: (searches: Recent[]) => Action,
  ) {
    const picked = await closed;
    if (picked?.updateRecentSearches) this.store.dispatch(update(picked.recentSearches ?? []));
    return picked;
  }
}

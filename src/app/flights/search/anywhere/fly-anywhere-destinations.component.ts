/*
 * Loads the flights with free seats from one airport and offers their destinations as cards.
 * `load` fills `results`, from which `destinations` is computed together with the airports in the
 * store; the first list that isn't empty then sets off the request for pictures. Failure is kept
 * apart from emptiness: `hasFailed` tells of a query that went wrong, an empty list of one that
 * found nothing, and `undefined` of one that is still under way.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { gql } from 'apollo-angular';
import { catchError, filter, firstValueFrom, of, switchMap, take } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { needs } from '@app/core/http/needs';
import { pictureUrl } from '@app/core/http/picture-url';
import { DestinationImagesService } from '@app/core/store/shared/destination-images/destination-images.service';
import { selectAirports } from '@app/core/store/shared/shared.selectors';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { GraphqlService } from '@app/flights/loads/graphql.service';
import { FlyAnywhereDestination, FlyAnywhereParams, LoadByLocationResult } from './fly-anywhere.model';

/**
 * `load` passes its `FlyAnywhereParams` as the variables just as they are, so the names here and
 * the fields of that model must stay the same.
 */
const loadByLocation = gql`
  query ($location: String, $date_from: String, $date_to: String, $airline_codes: [String!]!) {
    loadByLocation(
      location: $location
      date_from: $date_from
      date_to: $date_to
      airline_codes: $airline_codes
    ) {
      count
      arrival_airport
      flight_loads {
        id
        available_seats
        total_seats
        offline_indicator
        airline_code
        departure_date
        flight_number
        departure_airport
        arrival_airport
        service_class
        tool
      }
    }
  }
`;

/** Where one gets on: closes with the destination that the member has picked. */
@Component({
  selector: 'orvo-fly-anywhere-destinations',
  imports: [
    DialogueHeaderComponent,
    IonSpinner,
    NoContentComponent,
    PAGE_PARTS,
    PictureDirective,
    TranslatePipe,
  ],
  templateUrl: './fly-anywhere-destinations.component.html',
  styleUrl: './fly-anywhere-destinations.component.scss',
})
export class FlyAnywhereDestinationsComponent implements OnInit {
  /** Without them there is nothing to show. */
  readonly params = input<FlyAnywhereParams>();

  private readonly graphqlService = inject(GraphqlService);
  private readonly destinationImagesService = inject(DestinationImagesService);
  private readonly airports = inject(Store).selectSignal(selectAirports);
  readonly dismiss = dismissal<FlyAnywhereDestination>();

  /**
   * `undefined` until the first answer; an empty list is an answer too.
   */
  private readonly results = signal<LoadByLocationResult[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);

  /** Waits for the names of the airports too. */
  protected readonly destinations = computed(() => {
    const results = this.results();
    const airports = this.airports() ?? {};
    // An empty result needs no names and passes as an empty list. With results but no airports
    // yet, every code would be dropped below and the page would wrongly say that there is nothing.
    if (!results || (results.length && !Object.keys(airports).length)) return undefined;
    // One entry for each code: if a code comes twice, the later flights replace the earlier ones.
    // Missing flights count as none.
    const loads = new Map(results.map((result) => [result.arrival_airport, result.flight_loads ?? []]));
    return [...loads].flatMap(([code, goodLoadsFlights]): FlyAnywhereDestination[] => {
      const airport = airports[code];
      // Without a record there is neither a name nor a place to show, so the destination is left
      // out.
      if (!airport) return [];
      // Cuts off an addition in brackets: "London (Heathrow)" becomes "London".
      const [city] = airport.city.split(' (');
      const coordinates = { latitude: Number(airport.lat), longitude: Number(airport.lng) };
      const number_flights = goodLoadsFlights.length;
      return [{ city, arrival_airport: code, number_flights, coordinates, goodLoadsFlights }];
    });
  });

  /**
   * Asks once, for the first list with something in it; `take(1)` keeps later changes of the
   * airports or another `load` from asking again. Until the pictures come, and after a failure,
   * the list is empty.
   */
  private readonly images = toSignal(
    toObservable(this.destinations).pipe(
      filter((destinations) => !!destinations?.length),
      take(1),
      switchMap((destinations) =>
        this.destinationImagesService.getAllImages(destinations!.map(({ coordinates }) => coordinates)),
      ),
      // The cards do without.
      catchError(() => of([])),
    ),
    { initialValue: [] },
  );

  ngOnInit(): void {
    void this.load();
  }

  /**
   * Can be called again after a failure, which clears `hasFailed` first. Results from before stay
   * until new ones replace them. Without parameters it settles on an empty list and sends nothing.
   */
  protected async load(): Promise<void> {
    const params = this.params();
    if (!params) return this.results.set([]);
    this.hasFailed.set(false);
    try {
      const answer$ = this.graphqlService
        .query<{ loadByLocation: LoadByLocationResult[] }>(loadByLocation, params)
        .pipe(needs({ loadByLocation: [] }));
      this.results.set((await firstValueFrom(answer$)).loadByLocation);
    } catch {
      this.hasFailed.set(true);
    }
  }

  /**
   * Finds the picture by the coordinates it was requested with. They are compared exactly, so this
   * relies on the answer repeating the very numbers that were sent; rounded ones would lead to the
   * stock picture. `||` also catches an empty address.
   */
  protected imageOf({ coordinates: { latitude, longitude } }: FlyAnywhereDestination): string {
    const found = this.images().find(
      (image) => image?.request_latitude === latitude && image.request_longitude === longitude,
    );
    return pictureUrl(found?.image) || 'assets/images/pictures/skyline-day.webp';
  }
}

import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter, of } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnyCreator } from '@app/core/store/any-creator';
import { OwnRequest } from '@app/core/store/own-request';
import { CancellationEndService } from '@app/trips/cancelling/cancellation-end.service';
import { ReservationChanges } from '@app/trips/cancelling/reservation-changes.service';
import * as FlightItineraryActions from '@app/trips/flight/flight-itinerary.actions';
import { FlightItinerary, groupsOf, isListing } from '@app/trips/flight/flight-itinerary.model';

/** The reservation of flights that a page shows, for all its parts. The page provides it. */
@Injectable()
export class ShownReservation {
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly ends = inject(CancellationEndService);
  private readonly changes = inject(ReservationChanges);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  readonly id: string = this.params['itineraryId'] ?? '';
  private readonly name = `flight ${this.id}`;
  readonly isShown = isPageShown();
  readonly request = new OwnRequest(
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
  /** How it is paid. */
  readonly booking = new OwnRequest(
    FlightItineraryActions.getBookingInformationSuccess,
    FlightItineraryActions.getBookingInformationFailed,
  );
  /** Nothing where the API doesn't know it, or no more. */
  readonly itinerary = computed(() =>
    this.request.failure()?.status === 404 ? undefined : this.request.answer()?.flightItinerary,
  );
  /** The flights of each confirmation code. */
  readonly groups = computed(() => {
    const itinerary = this.itinerary();
    return itinerary ? groupsOf(itinerary) : [];
  });
  /** What the API allows with its tickets. */
  readonly ticketConfig = computed(() => {
    const itinerary = this.itinerary();
    return itinerary && !isListing(itinerary.pnrDetails) ? itinerary.configs : undefined;
  });
  /** Under which it is changed. */
  readonly toolKey = computed<string>(() =>
    this.itinerary()?.authorizationInformation ? 'cobus' : (this.params['toolKey'] ?? 'ticketing'),
  );

  /** From before something was cancelled or changed. */
  private readonly outdated = signal<FlightItinerary | undefined>(undefined);
  /** While something is being cancelled or changed, nothing else can be, and then not until it has come anew. */
  readonly isLocked = computed(
    () => this.itinerary() === this.outdated() || this.changes.running().includes(this.name),
  );
  private isChangedElsewhere = false;

  constructor() {
    this.load();
    onNetworkReturn(() => this.retry());
    this.changes.ended$
      .pipe(
        filter((name) => name === this.name),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.loadAnew());
    whileShown(of(true)).subscribe(() => this.isChangedElsewhere && this.loadAnew());
  }

  /** Asks once more for what has not come. */
  retry(): void {
    this.request.retry();
    this.booking.retry();
  }

  /** Sends what cancels or changes something in it, unless it is locked. */
  async send<Ends extends AnyCreator[]>(
    request: Action,
    ...ends: Ends
  ): Promise<ReturnType<Ends[number]> | undefined> {
    return this.isLocked() ? undefined : this.changes.send(this.name, request, ...ends);
  }

  /**
   * Says why something has failed, also where the page has been left. If nobody knows, the reservation tells whether it
   * is done: `isDone` may not know, either.
   */
  async tellFailure(
    end: FailedResponse,
    isDone: (itinerary: FlightItinerary) => boolean | undefined,
    refusal?: string,
  ): Promise<void> {
    if (this.ends.tellRefusal(end, refusal)) return;
    // A page that has gone doesn't load it.
    if (!this.request.pending()) this.loadAnew();
    const known = this.request.ended.then(() => {
      const itinerary = this.itinerary();
      return itinerary && itinerary !== this.outdated() ? isDone(itinerary) : undefined;
    });
    await this.ends.tellWhatHolds(known);
  }

  /** Says what the API has answered, unless the page has been left. */
  tell(message: string): void {
    if (!this.isShown()) return;
    void this.alertHelper.present({
      header: this.translate.instant('notice'),
      message: plainWords(message),
      buttons: [this.translate.instant('ok_caps')],
    });
  }

  /** Goes where other flights are chosen. Whoever comes back from there finds what holds by then. */
  chooseFlights(path: string, mark: { modify: true } | { isModifyProcess: true }): void {
    if (!this.isShown()) return;
    this.isChangedElsewhere = true;
    void this.router.navigate([path, mark], { replaceUrl: 'isModifyProcess' in mark });
  }

  private loadAnew(): void {
    this.outdated.set(this.itinerary());
    this.load();
  }

  private load(): void {
    const { history } = this.params;
    const toolKey = this.params['toolKey']?.replace(/^cobus$/, 'ticketing') ?? 'ticketing';
    this.request.send(
      FlightItineraryActions.getFlightItinerary({
        itineraryId: this.id,
        toolKey,
        history: history === 'true',
      }),
    );
    this.booking.send(FlightItineraryActions.getBookingInformation({ reservationId: this.id, toolKey }));
  }
}

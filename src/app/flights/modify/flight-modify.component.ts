/*
 * Lets the member replace flights of a booked ticket and then complete or cancel the change. Both
 * endings take the same path: one method sends the request and turns an error into a value,
 * another tells a failure, waits and opens the itinerary. The loading signal is shared by them and
 * also serves as the lock that keeps a second request from starting. A refusal releases it and
 * leaves the member here, while success and an unknown outcome keep it set until the itinerary
 * opens.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable } from 'rxjs';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { asFailedResponse, FailedResponse, mayBeDone } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { endsOf } from '@app/flights/card/flight-rules';
import { FlightSkeletonComponent } from '@app/flights/card/flight-skeleton.component';
import { FlightCartEntry } from '@app/flights/card/flight.model';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { ReservationsService } from '@app/trips/reservations.service';

/** Milliseconds. So long the API takes until a ticket tells its new flights. */
const UNTIL_IT_HOLDS = 1500;

/** A booked ticket that is being changed, with the flights that it would get. */
@Component({
  selector: 'flight-modify',
  imports: [
    AirlineMarkComponent,
    DateFormatPipe,
    FlightSkeletonComponent,
    PAGE_PARTS,
    RouteEndComponent,
    TranslatePipe,
  ],
  templateUrl: './flight-modify.component.html',
  styleUrl: './flight-modify.component.scss',
  host: { class: 'page-part' },
})
export class FlightModifyComponent {
  private readonly router = inject(Router);
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly reservationsService = inject(ReservationsService);
  /**
   * Asked after the waiting time, when the member may already have moved to another page.
   */
  private readonly isShown = isOnShownPage();

  readonly itineraryId = input.required<string | number>();
  readonly flightsCart = input.required<FlightCartEntry[]>();
  readonly toolKey = input.required<string>();
  readonly searchId = input.required<string>();
  /** The page that is open may be the one that shows these flights. */
  // eslint-disable-next-line @angular-eslint/no-output-native -- no event of that name lies within
  readonly change = output();

  /**
   * Set by send and released by goOn only after a refusal. Clearing it elsewhere would let a
   * second tap send the request again.
   */
  protected readonly loading = signal(false);
  protected readonly endsOf = endsOf;

  constructor() {
    void this.smartlookHelper.customEvent('Flights - Modify start');
  }

  /**
   * The place counts from 0, the segments in the address from 1. With tool "ticketing", search "s"
   * and place 0 the path is /flights/ticketing/searches/s/segments/1/selections/new, with
   * showModifyResults as a matrix parameter.
   */
  protected changeFlight(place: number): void {
    this.change.emit();
    const path = ['/flights', this.toolKey(), 'searches', this.searchId(), 'segments', place + 1];
    void this.router.navigate([...path, 'selections', 'new', { showModifyResults: true }]);
  }

  protected async complete(): Promise<void> {
    const end = await this.send(
      this.reservationsService.updateReservation(this.toolKey(), this.itineraryId()),
    );
    // Nothing came back because another request holds the lock; that one sees to the ending.
    if (!end) return;
    const { failure, answer } = end;
    this.logEnd(failure);
    // A failure has no answer, so these words appear only after success. The alert is not awaited:
    // the wait for the itinerary runs while it is open.
    if (answer?.message) {
      void this.alertHelper.showAlertOk(plainWords(this.translate.instant(answer.message)));
    }
    await this.goOn(failure);
  }

  /**
   * Shares the lock and the ending with complete, but reports nothing to analytics and shows no
   * message from the answer.
   */
  protected async cancel(): Promise<void> {
    const end = await this.send(this.reservationsService.cancelEdit(this.toolKey(), this.itineraryId()));
    if (end) await this.goOn(end.failure);
  }

  /**
   * Doesn't reject when the request fails: the caller gets either an answer or a failure, and
   * undefined if a request was already under way. An observable that completes without a value
   * counts as a failure too, because firstValueFrom then throws.
   */
  private async send<Answer>(
    request$: Observable<Answer>,
  ): Promise<{ answer?: Answer; failure?: FailedResponse } | undefined> {
    // Must come before the subscription in firstValueFrom. A second tap has built its observable
    // by now, but it is dropped without being subscribed to.
    if (this.loading()) return undefined;
    this.loading.set(true);
    try {
      return { answer: await firstValueFrom(request$) };
    } catch (failure) {
      return { failure: asFailedResponse(failure) };
    }
  }

  /** The itinerary shows what holds, also when nobody has said it. */
  private async goOn(failure?: FailedResponse): Promise<void> {
    if (failure) {
      const isUnknown = mayBeDone(failure, 'error', 'session_invalid');
      // Decided before the alert is shown: after a refusal the member can try again, while an
      // unknown outcome keeps the page locked, as a repeat could do the work twice.
      this.loading.set(isUnknown);
      const alert = await this.alertHelper.tellFailure(
        isUnknown ? this.translate.instant(_('network_outcome_unknown')) : this.reasonOf(failure),
      );
      if (!isUnknown) return;
      // The member reads that the outcome is unknown before the page changes under the alert.
      await alert.onDidDismiss();
    }
    await new Promise((resolve) => setTimeout(resolve, UNTIL_IT_HOLDS));
    // Opening the itinerary now would pull the member away from wherever they went during the
    // wait.
    if (!this.isShown()) return;
    // These become matrix parameters of the last path segment:
    // itinerary;itineraryId=70001;toolKey=ticketing;history=false;fromModifyPage=true.
    const params = {
      itineraryId: this.itineraryId(),
      toolKey: this.toolKey(),
      history: false,
      fromModifyPage: true,
    };
    this.rootPage.open(this.router.createUrlTree(['/trips/flights/itinerary', params]));
  }

  /**
   * The inputs are read when the callback runs. Reading them while this field is initialised would
   * throw, since required inputs have no value at that time.
   */
  private readonly logEnd = reports((failure?: FailedResponse) =>
    failure
      ? this.smartlookHelper.customEvent('Flights - Modify Error', { error: failure.error?.error })
      : this.smartlookHelper.customEvent('Flights - Modify Success', {
          toolKey: this.toolKey(),
          itineraryId: this.itineraryId(),
        }),
  );

  /**
   * A body with its own error code is translated through that code. Without one, as with a body
   * that has only internet_error, the connectivity check supplies the words. The result may be
   * undefined.
   */
  private reasonOf({ error }: FailedResponse): string | undefined {
    return error.error
      ? this.messageErrorHandler.handleTranslation(error.error, error)
      : this.messageErrorHandler.checkConnectivityError(error);
  }
}

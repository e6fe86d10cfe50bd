import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { filter, startWith } from 'rxjs';
import { ApiError, isRefusal } from '@app/core/http/failed-response';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays } from '@app/core/services/close-overlays';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { RootPageService } from '@app/core/services/root-page.service';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { AirlineOffer } from '@app/flights/airlines/airline-offer';
import * as FlightSearchFormActions from './flight-search-form.actions';
import { AnyFormConfig, searchTools } from './flight-search.model';
import { isSentAway } from './form-data/redirect';
import { SearchFormFactory } from './form-data/search-form.factory';
import { newSearchForm } from './search-form';

/**
 * The search of the page that provides this: what the member has entered, and what the API says about the form of its
 * tool. That is asked for whenever the page shows without it. An answer counts for the page that has asked, and a
 * refusal only while it shows: the member may have gone on by then.
 */
@Injectable()
export class ShownFormService {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);
  private readonly rootPage = inject(RootPageService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly route = inject(ActivatedRoute).snapshot;
  readonly isShown = isPageShown();

  readonly toolKey = searchTools.find((tool) => tool === this.route.params['toolKey']) ?? 'ticketing';
  readonly strategy = inject(SearchFormFactory).getStrategy(this.toolKey);
  readonly form = newSearchForm();

  private readonly request = new OwnRequest(
    answerOf(
      FlightSearchFormActions.loadFlightSearchFormSuccess,
      FlightSearchFormActions.loadFlightSearchFormFailure,
      FlightSearchFormActions.LoadFlightsSearchFormRedirect,
    ),
  );
  readonly formData = computed(() => this.request.answer()?.searchFormData);
  /** There was no answer. Another try may bring one. */
  readonly isUnanswered = computed(() => {
    const failure = this.request.failure();
    return !!failure && !isSentAway(failure) && !isRefusal(failure);
  });
  /** Of airlines. An authorization leaves none: it names the only one. */
  readonly offer = new AirlineOffer(
    computed(() => {
      const formData = this.formData();
      return formData && 'authorization' in formData ? undefined : formData;
    }),
  );

  constructor() {
    whileShown(inject(NetworkStatusService).changes$.pipe(filter(Boolean), startWith(true))).subscribe(
      () => void this.load(),
    );
  }

  async load(): Promise<void> {
    const known = this.request.answer();
    // The results read them in the store, which another search page may have emptied since.
    if (known) return this.store.dispatch(known);
    // Also while an earlier request is under way: it may have been lost with another network.
    const params = this.route.queryParams;
    this.request.send(FlightSearchFormActions.loadFlightSearchForm({ toolkey: this.toolKey, params }));
    await this.request.ended;
    const formData = this.formData();
    if (formData) this.takeDefaults(formData);
    const failure = this.request.failure();
    if (!failure || !this.isShown()) return;
    if (isSentAway(failure)) {
      closeOverlays();
      this.rootPage.open('/');
    } else if (isRefusal(failure)) this.leave(failure.error);
  }

  /** The API has said no. Its words stay over the menu of the tools. */
  leave(error: ApiError | null): void {
    if (!this.isShown()) return;
    closeOverlays();
    void this.nav.navigateBack('/flights');
    void this.alertHelper.tellFailure(this.messageErrorHandler.handleErrorMessage(error?.['error'], error));
  }

  /** What nobody chooses here. */
  private takeDefaults(formData: AnyFormConfig): void {
    const { type_of_trip, reason_for_travel, minimum_connection_time, only_nonstop_flights } =
      this.form.controls;
    const { defaultMct, flight } = formData.config ?? {};
    minimum_connection_time.setValue(defaultMct ?? '');
    only_nonstop_flights.setValue(flight?.nonStop?.checked ? '1' : '0');
    reason_for_travel.setValue(this.strategy.getDefaultReasonForTravel(formData));
    if ('authorization' in formData) type_of_trip.setValue(formData.authorization.tripType);
  }
}

/*
 * Runs the search page for one tool, whose key and form come from ShownFormService. On creation it
 * drops the old results and the stored form data. Once new form data are there and the page shows,
 * two effects pass the airlines on offer to the store. The template reads the form data through
 * one typed signal per tool, and a search is handed over to FlightSubmissionService.
 */
import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectUserTools } from '@app/core/store/auth/auth.selectors';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ChooseAirlineButtonComponent } from '@app/flights/airlines/choose-airline-button.component';
import * as FlightResultsActions from '@app/flights/results/flight-results.actions';
import { RemoteConfigCardsContainerComponent } from '@app/home/remote-cards/remote-config-cards-container.component';
import * as FlightSearchFormActions from './flight-search-form.actions';
import { SearchFormConfigs, SearchTool } from './flight-search.model';
import { LegsComponent } from './legs/legs.component';
import { TypeOfTripComponent } from './legs/type-of-trip.component';
import { ReasonForTravelComponent } from './reason/reason-for-travel.component';
import { ShownFormService } from './shown-form.service';
import { FlightSubmissionService } from './submission/flight-submission.service';
import { CobusTravelersComponent } from './travelers/cobus-travelers.component';
import { InvitedTravelersComponent } from './travelers/invited-travelers.component';
import { ListingTravelersComponent } from './travelers/listing-travelers.component';
import { TicketingTravelersComponent } from './travelers/ticketing-travelers.component';
import { WelcomeMessageComponent } from './welcome/welcome-message.component';

/**
 * Where a search for flights begins, whatever the tool. Trip type, airports and dates are there at once; the rest
 * follows below them with the form data.
 */
@Component({
  selector: 'flight-search',
  imports: [
    ChooseAirlineButtonComponent,
    CobusTravelersComponent,
    InvitedTravelersComponent,
    IonSpinner,
    LegsComponent,
    ListingTravelersComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    ReasonForTravelComponent,
    RemoteConfigCardsContainerComponent,
    TicketingTravelersComponent,
    TranslatePipe,
    TypeOfTripComponent,
    WelcomeMessageComponent,
  ],
  templateUrl: './flight-search.page.html',
  styleUrl: './flight-search.page.scss',
  providers: [ShownFormService, FlightSubmissionService],
  host: { class: 'form-page' },
})
export class FlightSearchPageComponent {
  private readonly store = inject(Store);
  private readonly submission = inject(FlightSubmissionService);
  /**
   * Provided by this component, as is the submission, so each page has a form of its own that ends
   * with the page.
   */
  protected readonly shown = inject(ShownFormService);
  /**
   * A plain value read once: formDataOf and the key of the cards count on it staying the same
   * while the page lives.
   */
  protected readonly toolKey = this.shown.toolKey;
  protected readonly form = this.shown.form;

  /**
   * Taken from the snapshot, so a later change of the query goes unseen. Any text but an empty one
   * counts, even "false".
   */
  protected readonly isFlyAnywhere = !!inject(ActivatedRoute).snapshot.queryParams['flyAnywhere'];
  /** Cards that come while the page shows would push the airports away. */
  protected readonly hasCards = !!inject(RemoteConfigService).json(
    `${this.toolKey}FlightsNotificationsSearch`,
  );

  /**
   * No more than one of these three ever has data: on the listing page, ticketing() and cobus()
   * stay undefined.
   */
  protected readonly ticketing = this.formDataOf('ticketing');
  protected readonly listing = this.formDataOf('listing');
  protected readonly cobus = this.formDataOf('cobus');
  /**
   * Writable, unlike a computed: a text set by hand lasts until the form data change, and then
   * theirs applies again. It is empty while there are no form data.
   */
  protected readonly welcomeMessage = linkedSignal(() => this.shown.formData()?.welcomeMessage ?? '');
  private readonly tools = this.store.selectSignal(selectUserTools);
  protected readonly isTicketingInvited = computed(() => this.tools().includes('ticketing_invited'));

  constructor() {
    // The field initializers have run by now, so ShownFormService already exists when the store is
    // cleared. The effects below first run after the constructor, so they cannot put airlines into
    // form data that are about to go.
    this.store.dispatch(FlightResultsActions.clearFlights());
    this.store.dispatch(FlightSearchFormActions.clearFlightSearchForm());
    // inject works here because the constructor is an injection context. For ticketing the event
    // is called "Flight ticketing Search".
    void inject(FacebookAnalyticsService).logScreenViewedEvent(`Flight ${this.toolKey} Search`);

    // Runs again when the own airline, the form data or the showing of the page change. The
    // dispatch is untracked, so that signals read while the store handles it do not become further
    // triggers.
    effect(() => {
      const airline = this.shown.offer.own();
      if (!this.shown.isShown() || !this.shown.formData() || !airline) return;
      const employeeAirlineCode = airline.airlineCode;
      untracked(() => this.store.dispatch(AirlinesActions.LoadAirlinesPricingInCRS({ employeeAirlineCode })));
    });
    // Company business is left out because its form data hold bare airline codes where the action
    // carries objects with code and name. A listing page gets through and dispatches too, but the
    // reducer writes only to form data of ticketing.
    effect(() => {
      const airlines = this.shown.offer.airlines();
      if (!this.shown.isShown() || !this.shown.formData() || this.cobus()) return;
      untracked(() => this.store.dispatch(FlightSearchFormActions.updateTransportingAirlines({ airlines })));
    });
  }

  protected onSearchFlights(): void {
    void this.submission.search();
  }

  /**
   * The cast holds because the form data belong to toolKey: once that equals the tool asked for,
   * their type is that of the tool. For another tool the signal gives undefined without reading
   * the form data.
   */
  private formDataOf<Tool extends SearchTool>(tool: Tool) {
    return computed(() =>
      this.toolKey === tool ? (this.shown.formData() as SearchFormConfigs[Tool] | undefined) : undefined,
    );
  }
}

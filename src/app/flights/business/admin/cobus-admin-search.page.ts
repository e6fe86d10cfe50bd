import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle, checkmarkCircle, podiumOutline, pricetagOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { submission } from '@app/core/forms/submission';
import { isRefusal, wasNotSent } from '@app/core/http/failed-response';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { clearFlights } from '@app/flights/results/flight-results.actions';
import { resultsPage } from '@app/flights/results/results-address';
import { clearFlightSearchForm, updateSearchFlights } from '@app/flights/search/flight-search-form.actions';
import { FlightPassenger, FlightSearchForm } from '@app/flights/search/flight-search.model';
import { LegsComponent } from '@app/flights/search/legs/legs.component';
import { TypeOfTripComponent } from '@app/flights/search/legs/type-of-trip.component';
import { newSearchForm } from '@app/flights/search/search-form';
import { FlightSearchHelper } from '@app/flights/search/strategies/flight-search.helper';
import { TravelerChoiceComponent } from '@app/flights/search/travelers/traveler-choice.component';
import { MessageErrorHandler } from '@app/flights/tools/message-error.handler';
import { authorizationRequest, missingIn } from './authorization-request';
import * as CobusAdminActions from './cobus-admin.actions';
import {
  BoardingPriority,
  CobusAuthorizationPage,
  CobusAuthorizationRequest,
  CreatedSearchForm,
} from './cobus-admin.model';
import { newFaringForm } from './faring-form';
import { SentToAuthorization } from './sent-to-authorization';

const loadBoardingPriority = () =>
  import('./sections/boarding-priority.component').then((m) => m.BoardingPriorityComponent);
const loadFaring = () => import('./sections/faring.component').then((m) => m.FaringComponent);

/** Translation keys. */
interface Mistake {
  label: string;
  key: string;
}

const priorityMistake = _('flights.boarding_priority_section_error');
const faringMistake = _('flights.faring_information_section_error');

/** Creates the authorization for an employee, and searches for flights under it. */
@Component({
  selector: 'flight-cobus-admin-search',
  imports: [
    ErrorDisplayComponent,
    LegsComponent,
    PAGE_PARTS,
    TranslatePipe,
    TravelerChoiceComponent,
    TypeOfTripComponent,
  ],
  templateUrl: './cobus-admin-search.page.html',
  host: { class: 'form-page' },
})
export class CobusAdminSearchPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly dialogues = inject(DialogueService);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly flightSearchHelper = inject(FlightSearchHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly submit = submission();
  private readonly isShown = isPageShown();

  private readonly sent = this.router.currentNavigation()?.extras.info as SentToAuthorization | undefined;
  protected readonly page = this.sent?.page;
  protected readonly traveler = this.page && asTraveler(this.page.employee);
  protected readonly reason = this.page?.config.searchOption?.travelReasonOptions?.[0];
  /** Whoever sends nobody but themselves has not chosen an employee. */
  protected readonly opener =
    inject(ActivatedRoute).snapshot.params['isDisabledAdmin'] === 'true'
      ? '/flights'
      : '/flights/cobus-admin';

  protected readonly form = newSearchForm();
  private readonly priority = signal<BoardingPriority>({
    bookingClass: '',
    entitlement: '',
    boardingPriority: '',
  });
  private readonly faring = signal(newFaringForm(this.page?.config ?? {}).getRawValue());
  protected readonly hasPriority = computed(() => Object.values(this.priority()).every(Boolean));
  protected readonly hasFaring = computed(
    () => !newFaringForm(this.page?.config ?? {}, this.faring()).invalid,
  );
  /** Of the last attempt. */
  protected readonly mistakes = signal<Mistake[]>([]);

  constructor() {
    addIcons({ alertCircle, checkmarkCircle, podiumOutline, pricetagOutline });
    // Nobody else comes along before the employee does.
    this.form.controls.passengers.addValidators(Validators.required);
    this.form.controls.passengers.updateValueAndValidity();
    this.store.dispatch(clearFlights());
    this.store.dispatch(clearFlightSearchForm());
    inject(BackgroundService).fetchAhead(
      loadBoardingPriority,
      loadFaring,
      () => import('@app/flights/results/flight-results.page'),
    );
  }

  /** After a reload nobody knows for whom this was. */
  ionViewWillEnter(): void {
    if (!this.page) void this.nav.navigateBack('/flights/cobus-admin', { replaceUrl: true });
  }

  protected cancel(): void {
    void this.nav.navigateBack(this.opener);
  }

  protected async goToBoardingPriority(): Promise<void> {
    const chosen = await this.dialogues.open(loadBoardingPriority(), {
      heading: _('profile.employment.boarding_priority'),
      inputs: { page: this.page, chosen: this.priority() },
    });
    if (chosen) this.priority.set(chosen);
    if (this.hasPriority()) this.forget(priorityMistake);
  }

  protected async goToFaringInformation(): Promise<void> {
    const chosen = await this.dialogues.open(loadFaring(), {
      heading: _('flights.faring_information'),
      inputs: { config: this.page?.config, chosen: this.faring() },
    });
    if (chosen) this.faring.set(chosen);
    if (this.hasFaring()) this.forget(faringMistake);
  }

  protected async searchFlights(): Promise<void> {
    const request = this.composed();
    this.mistakes.set(this.findMistakes(request));
    if (this.mistakes().length) {
      this.form.controls.legs.markAsTouched();
      // They show in a moment.
      setTimeout(() => this.element.querySelector('[role=alert]')?.scrollIntoView({ block: 'center' }));
      return;
    }
    void this.smartlookHelper.customEvent('Flights - Search start');
    const end = await this.submit(() =>
      this.outcomes.of(
        CobusAdminActions.CreateAuthorization({ payload: request }),
        CobusAdminActions.GetCobusSearchFormConfigSuccess,
        CobusAdminActions.GetCobusSearchFormConfigFailure,
        CobusAdminActions.CreateAuthorizationFailure,
      ),
    );
    if (!end || !this.isShown()) return;
    if ('data' in end) return this.openResults(request, end.data);
    const mayExist =
      end.type === CobusAdminActions.CreateAuthorizationFailure.type &&
      !wasNotSent(end) &&
      !isRefusal(end, 'error');
    void this.alertHelper.tellFailure(
      mayExist
        ? this.translate.instant(_('network_outcome_unknown'))
        : this.messageErrorHandler.reasonOf(end),
    );
  }

  private composed(): CobusAuthorizationRequest {
    const entered = { search: this.form.getRawValue(), priority: this.priority(), faring: this.faring() };
    return authorizationRequest(this.page!, this.account() ?? {}, entered);
  }

  private findMistakes(request: CobusAuthorizationRequest): Mistake[] {
    const { passengers, legs } = this.form.getRawValue();
    const keys = [
      this.flightSearchHelper.checkPassengersRequired(passengers),
      this.flightSearchHelper.checkAirportsAreEqual(legs),
      this.flightSearchHelper.checkAirportsLocation(legs),
      this.hasPriority() ? '' : priorityMistake,
      this.hasFaring() ? '' : faringMistake,
    ];
    return [
      ...keys.filter(Boolean).map((key) => ({ label: 'error', key })),
      ...missingIn(request).map((label) => ({ label, key: _('flights.missing_of_employee') })),
    ];
  }

  private forget(mended: string): void {
    this.mistakes.update((mistakes) => mistakes.filter(({ key }) => key !== mended));
  }

  /** Those for whom the authorization is fly, whoever was ticked here. */
  private openResults(
    { tripType, transportingAirlineCode, reasonForTravelCode }: CobusAuthorizationRequest,
    { passengersInfo }: CreatedSearchForm,
  ): void {
    const search = {
      type_of_trip: tripType,
      transporting_airline: transportingAirlineCode,
      special_passengers: [],
      reason_for_travel: reasonForTravelCode,
      passengers: passengersInfo.map(({ passengerId, passengerType }) => ({ passengerId, passengerType })),
      only_online_flights: '',
      minimum_connection_time: '',
      legs: this.form.controls.legs.value,
      is_confirmed_discount: false,
    };
    this.store.dispatch(
      updateSearchFlights({ searchParams: { toolKey: 'cobus_admin', searchParams: search } }),
    );
    this.logSearch(this.form.getRawValue());
    void this.router.navigate(resultsPage('cobus_admin', search));
  }

  private readonly logSearch = reports((search: FlightSearchForm) =>
    this.analyticsService.logViewSearchResultsFlights('cobus_admin', { ...search, legs: search.legs ?? [] }),
  );
}

/** Who has no name is shown by the e-mail address. */
function asTraveler({
  firstName,
  lastName,
  email = '',
  ...employee
}: CobusAuthorizationPage['employee']): FlightPassenger {
  return {
    ...employee,
    firstName: firstName || lastName ? (firstName ?? '') : email,
    lastName: lastName ?? '',
    selected: false,
    usingRetireeProgram: false,
  };
}

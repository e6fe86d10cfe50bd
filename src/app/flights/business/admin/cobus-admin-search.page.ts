/*
 * Lets an administrator enter trip, travelers, boarding priority and faring for one employee, and
 * starts the search once nothing is missing. The employee and the company's settings arrive with
 * the navigation that opens the page and stay fixed while it lives. Boarding priority and faring
 * are edited in dialogues and kept as signals here, while the trip has a form of its own. An
 * attempt to search builds the request, collects the mistakes and either hands over to
 * AuthorizedSearchService or shows them.
 */
import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle, checkmarkCircle, podiumOutline, pricetagOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ErrorDisplayComponent } from '@app/core/forms/error-display.component';
import { showFirstMessage } from '@app/core/forms/show-mistakes';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { clearFlights } from '@app/flights/results/flight-results.actions';
import { clearFlightSearchForm } from '@app/flights/search/flight-search-form.actions';
import { FlightPassenger, FlightSearchForm } from '@app/flights/search/flight-search.model';
import { LegsComponent } from '@app/flights/search/legs/legs.component';
import { TypeOfTripComponent } from '@app/flights/search/legs/type-of-trip.component';
import { newSearchForm } from '@app/flights/search/search-form';
import { FlightSearchHelper } from '@app/flights/search/strategies/flight-search.helper';
import { TravelerChoiceComponent } from '@app/flights/search/travelers/traveler-choice.component';
import { authorizationRequest, missingIn } from './authorization-request';
import { AuthorizedSearchService } from './authorized-search.service';
import { BoardingPriority, CobusAuthorizationPage, CobusAuthorizationRequest } from './cobus-admin.model';
import { newFaringForm } from './faring-form';
import { SentToAuthorization } from './sent-to-authorization';

/**
 * The same function serves to fetch ahead and to open the dialogue; a module is loaded once, so
 * the dialogue then finds it ready.
 */
const loadBoardingPriority = () =>
  import('./sections/boarding-priority.component').then((m) => m.BoardingPriorityComponent);
const loadFaring = () => import('./sections/faring.component').then((m) => m.FaringComponent);

/** Translation keys. */
interface Mistake {
  label: string;
  key: string;
}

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
  providers: [AuthorizedSearchService],
  styles: `
    legs {
      border-bottom: 1px solid var(--ion-border-color);
    }

    .mistakes {
      overflow: hidden;
      margin-block: 8px;
      border-radius: var(--orvo-radius-control);
    }
  `,
  host: { class: 'form-page' },
})
export class CobusAdminSearchPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly dialogues = inject(DialogueService);
  private readonly authorizedSearch = inject(AuthorizedSearchService);
  private readonly flightSearchHelper = inject(FlightSearchHelper);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly account = this.store.selectSignal(selectAccount);

  /**
   * The router knows the current navigation only while it is under way, so this has to be read
   * during construction. Opened in any other way, for example by a reload, the page has no such
   * data.
   */
  private readonly sent = this.router.currentNavigation()?.extras.info as SentToAuthorization | undefined;
  protected readonly page = this.sent?.page;
  protected readonly traveler = this.page && asTraveler(this.page.employee);
  /**
   * The same option that authorizationRequest sends as the reason, so what is shown and what is
   * sent agree.
   */
  protected readonly reason = this.page?.config.searchOption?.travelReasonOptions?.[0];
  /** Whoever sends nobody but themselves has not chosen an employee. */
  protected readonly opener =
    inject(ActivatedRoute).snapshot.params['isDisabledAdmin'] === 'true'
      ? '/flights'
      : '/flights/cobus-admin';

  protected readonly form = newSearchForm();
  /**
   * Empty codes mean not chosen yet; the section is complete when all three are filled.
   */
  private readonly priority = signal<BoardingPriority>({
    bookingClass: '',
    entitlement: '',
    boardingPriority: '',
  });
  /**
   * Starts from the company's presets. The raw value keeps locked ones as well, so faring can be
   * complete without the dialogue ever being opened.
   */
  private readonly faring = signal(newFaringForm(this.page?.config ?? {}).getRawValue());
  /** What is asked for in a dialogue of its own. */
  protected readonly sections = computed(() => [
    {
      name: _('profile.employment.boarding_priority'),
      icon: 'podium-outline',
      isComplete: Object.values(this.priority()).every(Boolean),
      mistake: _('flights.boarding_priority_section_error'),
      open: () => this.goToBoardingPriority(),
    },
    {
      name: _('flights.faring_information'),
      icon: 'pricetag-outline',
      isComplete: !newFaringForm(this.page?.config ?? {}, this.faring()).invalid,
      mistake: _('flights.faring_information_section_error'),
      open: () => this.goToFaringInformation(),
    },
  ]);
  /** Of the last attempt. */
  private readonly lastMistakes = signal<readonly Mistake[]>([]);
  /** Those of a section go as soon as it is complete. */
  protected readonly mistakes = computed(() => {
    // The keys of complete sections. As this reads the signals of both sections, a mistake
    // disappears when its dialogue brings back complete values, without a new attempt.
    const mended: string[] = this.sections().flatMap(({ isComplete, mistake }) =>
      isComplete ? mistake : [],
    );
    // Filtered, not removed: a section that becomes incomplete again gets its mistake back.
    return this.lastMistakes().filter(({ key }) => !mended.includes(key));
  });

  constructor() {
    addIcons({ alertCircle, checkmarkCircle, podiumOutline, pricetagOutline });
    // Nobody else comes along before the employee does.
    this.form.controls.passengers.addValidators(Validators.required);
    // Adding a validator doesn't run it; without this the empty control would still count as
    // valid.
    this.form.controls.passengers.updateValueAndValidity();
    // Flights and form data of an earlier search must not show up under the new authorization.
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
    // Replaces the address, so that going back doesn't return to this empty page.
    if (!this.page) void this.nav.navigateBack('/flights/cobus-admin', { replaceUrl: true });
  }

  protected cancel(): void {
    void this.nav.navigateBack(this.opener);
  }

  protected async goToBoardingPriority(): Promise<void> {
    // The current choice goes in as the starting point; a dialogue closed without a result leaves
    // it as it was.
    const chosen = await this.dialogues.open(loadBoardingPriority(), {
      heading: _('profile.employment.boarding_priority'),
      inputs: { page: this.page, chosen: this.priority() },
    });
    if (chosen) this.priority.set(chosen);
  }

  protected async goToFaringInformation(): Promise<void> {
    const chosen = await this.dialogues.open(loadFaring(), {
      heading: _('flights.faring_information'),
      inputs: { config: this.page?.config, chosen: this.faring() },
    });
    // Setting the signal recomputes the completeness of the section with the company's settings
    // and these values.
    if (chosen) this.faring.set(chosen);
  }

  protected async searchFlights(): Promise<void> {
    const search = this.form.getRawValue();
    const entered = { search, priority: this.priority(), faring: this.faring() };
    // The page data is present here, since ionViewWillEnter sends everyone without it back.
    const request = authorizationRequest(this.page!, this.account() ?? {}, entered);
    // Has to come before the check below, which reads the computed mistakes and not this raw list.
    this.lastMistakes.set(this.findMistakes(search, request));
    // With the boarding priority complete and faring not, the raw list holds both section keys but
    // mistakes() just that of faring, and the search waits.
    if (!this.mistakes().length) return this.authorizedSearch.begin(request, search);
    // Makes the legs show their own errors, which are otherwise held back until they are touched.
    this.form.controls.legs.markAsTouched();
    showFirstMessage(this.element);
  }

  private findMistakes(
    { passengers, legs }: FlightSearchForm,
    request: CobusAuthorizationRequest,
  ): Mistake[] {
    // Both sections are listed whether complete or not, because mistakes() drops the complete
    // ones. The checks of the helper give something falsy when all is well, which the filter below
    // removes.
    const keys = [
      this.flightSearchHelper.checkPassengersRequired(passengers),
      this.flightSearchHelper.checkAirportsAreEqual(legs),
      this.flightSearchHelper.checkAirportsLocation(legs),
      ...this.sections().map(({ mistake }) => mistake),
    ];
    // What is unknown about the employee gets one shared key, with the missing field as its label.
    // No section mends these, so they remain until another attempt and stop that one too, as the
    // employee's data doesn't change here.
    return [
      ...keys.filter(Boolean).map((key) => ({ label: _('error'), key })),
      ...missingIn(request).map((label) => ({ label, key: _('flights.missing_of_employee') })),
    ];
  }
}

/** Who has no name is shown by the e-mail address. */
function asTraveler({
  firstName,
  lastName,
  email = '',
  ...employee
}: CobusAuthorizationPage['employee']): FlightPassenger {
  // With just a last name, the first name stays empty; with neither, the e-mail takes the place of
  // the first name. The address isn't passed on as a field of its own.
  return {
    ...employee,
    firstName: firstName || lastName ? (firstName ?? '') : email,
    lastName: lastName ?? '',
    selected: false,
    usingRetireeProgram: false,
  };
}

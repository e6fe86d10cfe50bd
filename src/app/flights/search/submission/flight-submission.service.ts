/*
 * Takes the member from the search button to the results page. A search is validated first, then
 * confirmed where needed, then given a real destination if it has an open one, and only then sent
 * to the router. Errors are written onto the controls of the shared form, which the steps read
 * back. Two pieces of state outlive a call: the lock against repeated taps, and the flights of the
 * last picked destination, which survive a failed search but are used up by the next one that
 * opens results.
 */
import { ElementRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { showFirstMessage } from '@app/core/forms/show-mistakes';
import { whileShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { resultsPage } from '@app/flights/results/results-address';
import { endOfWindow, GoodLoads, goodLoadsOf, withDestination } from '../anywhere/good-loads';
import { FlightSearchForm, Leg } from '../flight-search.model';
import { isFlyAnywhere } from '../legs/legs';
import { clearErrors, nameError } from '../search-form';
import { ShownFormService } from '../shown-form.service';

/**
 * Shared by the early fetch and the dialogue, so that both ask for the same module.
 */
const loadDestinations = () =>
  import('../anywhere/fly-anywhere-destinations.component').then((m) => m.FlyAnywhereDestinationsComponent);

/** From a tap on "Search Flights" to the results, or to what is missing. */
@Injectable()
export class FlightSubmissionService {
  private readonly shown = inject(ShownFormService);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  /**
   * ElementRef exists only for a component or directive, so this service has to be listed in the
   * providers of the page component and cannot live in root.
   */
  private readonly page: HTMLElement = inject(ElementRef).nativeElement;

  /** Also while the page gives way to the results. */
  private isSearching = false;
  /** Of the destination that was picked last. They filter one search. */
  private goodLoads?: GoodLoads;

  constructor() {
    inject(BackgroundService).fetchAhead(
      () => import('@app/flights/results/flight-results.page'),
      loadDestinations,
    );
    // Fires again whenever the page comes back into view, which releases the lock that a
    // successful search leaves on.
    whileShown(of(null)).subscribe(() => (this.isSearching = false));
  }

  /** However often the button is tapped, the member is asked and led on once. */
  async search(): Promise<void> {
    if (this.isSearching || !this.shown.formData()) return;
    // Set before the first await; a second tap in the same moment would otherwise get past the
    // check above.
    this.isSearching = true;
    let isLeaving = false;
    try {
      isLeaving = await this.goOn();
    } finally {
      // Stays locked only if the navigation succeeded. Mistakes, a cancelled dialogue or a thrown
      // error leave isLeaving false, so the member can try again.
      this.isSearching = isLeaving;
    }
  }

  /** Tells whether the results are opening. */
  private async goOn(): Promise<boolean> {
    const { legs } = this.shown.form.controls;
    const [leg] = legs.value ?? [];
    const isValid = this.validate();
    if (isValid && !(await this.confirm())) return false;
    // Needs only legs without errors, not a valid form, so a destination can be picked while a
    // passenger is still missing. The errors are those that validate has just set, hence the
    // order.
    if (leg && isFlyAnywhere(leg) && !legs.errors && !(await this.chooseDestination())) return false;
    if (isValid) return this.openResults();
    this.showMistakes();
    return false;
  }

  /** Names all that is wrong where it was entered. */
  private validate(): boolean {
    const { form, strategy, offer, formData } = this.shown;
    // Errors of the last attempt have to go first, as any left over would keep the form invalid
    // below.
    clearErrors(form);
    const search = this.composed();
    // The strategy may answer with empty entries, and the airline check yields false where no
    // airline is required; the filter drops both.
    const mistakes = [
      ...strategy.validate(search, formData()),
      offer.isRequired() && strategy.validateSelectedAirline(search),
    ].filter((mistake) => !!mistake);
    for (const { control, key } of mistakes) nameError(form, control, key);
    return form.valid;
  }

  private composed(): FlightSearchForm {
    // The raw value includes disabled controls, which the plain form value would leave out.
    const { form, strategy, formData } = this.shown;
    return strategy.composeData(form.getRawValue(), formData());
  }

  private showMistakes(): void {
    // Untouched fields count as touched from here on, so errors also show where the member has
    // entered nothing.
    this.shown.form.markAllAsTouched();
    showFirstMessage(this.page);
  }

  /** Whoever is suspended may still look. A child alone is for the member to decide. */
  private async confirm(): Promise<boolean> {
    const { strategy, formData, isShown } = this.shown;
    if (!strategy.isAllowedToBook(formData())) {
      const notice = await this.alertHelper.showAlertOk(
        this.translate.instant(_('flights.not_allowed_to_book')),
        this.translate.instant('notice'),
      );
      // Waits until the notice is closed, so that it does not overlap the question about the
      // child.
      await notice.onDidDismiss();
    }
    const isAsked =
      formData()?.config?.childTravelingAlone && strategy.isChildTravelingAlone(this.composed());
    if (isAsked) {
      const isSure = await this.alertHelper.isSure({
        header: _('reminder'),
        message: _('flights.child_alone'),
        no: _('cancel'),
        yes: _('continue'),
      });
      if (!isSure) return false;
    }
    // A link may have led elsewhere meanwhile.
    return isShown();
  }

  /** Asks where there are free seats, and puts the answer in the place of "Fly Anywhere". */
  private async chooseDestination(): Promise<boolean> {
    const { form, formData, offer } = this.shown;
    const legs = form.controls.legs.value as Leg[];
    const [{ departure_location, departure_date }] = legs;
    // The airlines on offer go first. With none, the own airline stands in, be it one or a list: a
    // single one becomes a list of one, and undefined becomes an empty list.
    const airlines = offer.airlines().length ? offer.airlines() : [offer.own() ?? []].flat();
    const destination = await this.dialogues.open(loadDestinations(), {
      heading: _('flights.fly_anywhere_destinations'),
      cssClass: 'broad',
      inputs: {
        params: {
          location: departure_location,
          date_from: departure_date,
          date_to: endOfWindow(formData()?.config),
          airline_codes: airlines.map(({ airlineCode }) => airlineCode),
        },
      },
    });
    if (!destination) return false;
    // Stored with the departure it was picked for, which takeGoodLoads compares later.
    this.goodLoads = goodLoadsOf(destination, departure_location);
    form.controls.legs.setValue(withDestination(legs, destination.arrival_airport));
    return true;
  }

  private openResults(): Promise<boolean> {
    // Composed anew, since the legs may have received their destination after validation.
    const search = this.composed();
    this.logSearch(search);
    return this.router.navigate(resultsPage(this.shown.toolKey, search, this.takeGoodLoads(search)));
  }

  private takeGoodLoads({ legs }: FlightSearchForm): GoodLoads['flights'] {
    const { from, to, flights = [] } = this.goodLoads ?? {};
    // Cleared before the comparison, so the flights are gone even if the route no longer matches.
    this.goodLoads = undefined;
    const [leg] = legs ?? [];
    // Picked for LIS to MIA, the flights are passed on for that route only; from OPO the list is
    // empty. With nothing stored, it is empty too.
    return leg?.departure_location === from && leg?.arrival_location === to ? flights : [];
  }

  private readonly logSearch = reports((search: FlightSearchForm) => {
    // Missing legs become an empty list. The first two events are skipped then, as there is no
    // arrival to name, but the last is still logged.
    const legs = search.legs ?? [];
    if (legs.length) {
      void this.fbAnalyticsService.logSearchedEvent('Flight Search', legs[0].arrival_location);
      void this.smartlookHelper.customEvent('Flights - Search start');
    }
    return this.analyticsService.logViewSearchResultsFlights(this.shown.toolKey, { ...search, legs });
  });
}

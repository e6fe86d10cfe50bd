/*
 * Edits a copy of a search's filters in a dialogue and hands the copy back when the member
 * confirms. The inputs fill a writable signal for the simple fields and a form control for the
 * airlines; the controls change those two, and submitting merges them into one result. Where no
 * airline is chosen, the first search and the form data decide which codes are returned.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonRange } from '@ionic/angular/ion-range';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { controlValue } from '@app/core/forms/control-value';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ChooseAirlineButtonComponent } from '@app/flights/airlines/choose-airline-button.component';
import { ChooseAirlineLabelComponent } from '@app/flights/airlines/choose-airline-label.component';
import { FlightSearchEcho } from '@app/flights/card/flight.model';
import {
  AnyFormConfig,
  FlightSearchForm,
  TicketingFormConfig,
} from '@app/flights/search/flight-search.model';
import { FlightSearchParams } from '../flight-search-params';
import { ANYTIME, clockOf, FlightFilters, lists, minutesOf, searchedAirlines } from './flight-filters';

/** How the flights of a search are ordered, and which it asks for. Nothing changes before the member confirms it. */
@Component({
  selector: 'orvo-flight-filters',
  imports: [
    ChooseAirlineButtonComponent,
    ChooseAirlineLabelComponent,
    DialogueHeaderComponent,
    IonRange,
    IonSelect,
    IonSelectOption,
    IonToggle,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './flight-filters.component.html',
  styleUrl: './flight-filters.component.scss',
})
export class FlightFiltersComponent {
  readonly flightSearch = input.required<FlightSearchParams>();
  readonly hideSoldout = input(false);
  /** As the API has understood the page's first search. */
  readonly initialSearch = input<FlightSearchEcho>();
  /** A reload loses it: the search then keeps its airlines. */
  readonly searchFormConfig = input<Partial<AnyFormConfig> | null>();
  readonly toolKey = input.required<string>();

  readonly dismiss = dismissal<FlightFilters>();

  /**
   * Held as fields because a template can reach only members of its class.
   */
  protected readonly lists = lists;
  protected readonly minutesOf = minutesOf;
  protected readonly clockOf = clockOf;

  /**
   * Writable, but derived: a new search or a new hideSoldout value fills it afresh and discards
   * changes made so far. Only the first leg's booking window is taken, and a search without one
   * counts as any time.
   */
  protected readonly filters = linkedSignal(() => {
    const { sortBy, legs, nonStopOnly = false, minimum_connection_time = '' } = this.flightSearch();
    return {
      sortBy,
      bookingWindow: legs?.[0]?.booking_window ?? ANYTIME,
      nonStopOnly,
      hideSoldout: this.hideSoldout(),
      minimum_connection_time,
    };
  });
  /**
   * Has the shape of a form group with one control, without being one. A new search creates a new
   * control. Flattening turns a single "TL" into ["TL"], and an empty or absent value becomes an
   * empty list.
   */
  protected readonly airlineForm = computed(() => ({
    controls: {
      transporting_airline: new FormControl<FlightSearchForm['transporting_airline']>(
        // Company business hands over a single code.
        [this.flightSearch().transporting_airline || []].flat(),
        { nonNullable: true },
      ),
    },
  }));
  /**
   * Given as a function, because the control is replaced whenever the search changes.
   */
  protected readonly chosenAirlines = controlValue(() => this.airlineForm().controls.transporting_airline);

  protected readonly nonStop = computed(() => this.searchFormConfig()?.config?.flight?.nonStop);
  /** Other tools and programs have their airlines from elsewhere. */
  protected readonly airlines = computed(() => {
    // Yields the whole form configuration, not the list of airlines, and undefined where there is
    // nothing to choose: with another tool, within a program, or with fewer than two airlines.
    const config = this.searchFormConfig() as TicketingFormConfig | null | undefined;
    const isChoice = this.toolKey() === 'ticketing' && !this.flightSearch().allotment_program;
    return isChoice && (config?.transportingAirlines?.length ?? 0) > 1 ? config : undefined;
  });

  protected change<Field extends keyof FlightFilters>(field: Field, value: FlightFilters[Field]): void {
    // A new object each time. Changing the held one in place would not notify the signal's
    // readers, since it compares by identity.
    this.filters.update((held) => ({ ...held, [field]: value }));
  }

  protected submit(): void {
    // An empty choice means no restriction by the member, so the codes on offer are used, limited
    // to those of the first search if it named some. With NV, TL, BW on offer and a first search
    // for BW and NV, the result is NV, BW.
    const chosen = this.airlineForm().controls.transporting_airline.value;
    const offered = this.searchFormConfig()?.transportingAirlines ?? [];
    // Depending on the tool's form data, an airline is either a bare code or an object with one.
    const codes = offered.map((airline) => (typeof airline === 'string' ? airline : airline.airlineCode));
    const transporting_airline = chosen.length ? [...chosen] : searchedAirlines(this.initialSearch(), codes);
    void this.dismiss({ ...this.filters(), transporting_airline });
  }
}

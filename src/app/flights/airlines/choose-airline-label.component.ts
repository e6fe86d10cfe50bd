/*
 * Puts the chosen airlines into one line: the first by its name, the others as a number. The name
 * is split in two so that only its first part goes through the pipe that changes capitals.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { TransportingAirline } from '@app/flights/search/flight-search.model';

/** The chosen airlines in one line: "Norvane Air (NV) and 11 more". */
@Component({
  selector: 'choose-airline-label',
  imports: [TranslatePipe, UcwordsPipe],
  template: `
    @if (selectedAirlines().length) {
      {{ name()[0] | ucwords }}{{ name()[1] }}
      @if (selectedAirlines().length > 1) {
        {{ 'flights.choose_airline.and_more' | translate: { airlines: selectedAirlines().length - 1 } }}
      }
    } @else {
      {{ 'flights.choose_airline.no_airline' | translate }}
    }
  `,
})
export class ChooseAirlineLabelComponent {
  /** Codes. */
  readonly selectedAirlines = input.required<readonly string[] | ''>();
  readonly transportingAirlines = input.required<readonly TransportingAirline[]>();

  /** What stands in brackets keeps its capitals. */
  protected readonly name = computed(() => {
    // The empty string gives undefined here, as an empty list does.
    const [first] = this.selectedAirlines();
    const airline = this.transportingAirlines().find(({ airlineCode }) => airlineCode === first);
    // An unknown code stands in for the name, in the part whose capitals stay.
    if (!airline) return ['', first];
    // "NORVANE AIR (NVA)" is cut at 11. Without a bracket `$` matches at the end; otherwise -1
    // would cut off the last letter.
    const bracket = airline.airlineName.search(/ \(|$/);
    return [airline.airlineName.slice(0, bracket), airline.airlineName.slice(bracket)];
  });
}

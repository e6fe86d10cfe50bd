import { Component, input } from '@angular/core';
import { SearchFormPassengers, SearchFormSettings } from '../flight-search.model';
import { SearchForm } from '../search-form';
import { TravelerChoiceComponent } from './traveler-choice.component';

/** Who travels on a staff ticket. */
@Component({
  selector: 'ticketing-travelers',
  imports: [TravelerChoiceComponent],
  templateUrl: './ticketing-travelers.component.html',
  styles: ':host { display: block }',
  host: { class: 'block' },
})
export class TicketingTravelersComponent {
  readonly form = input.required<SearchForm>();
  readonly passengers = input<SearchFormPassengers>();
  readonly settings = input<SearchFormSettings>();
}

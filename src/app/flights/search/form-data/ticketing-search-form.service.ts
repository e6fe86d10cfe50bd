/*
 * Loads the form data for buying tickets and adds the passengers to the shared config. The answer
 * comes from SearchFormService, resolveConfig shapes the common part, and passengersOf builds the
 * rest from the same answer. Travelers leave here unselected, whatever the server says.
 */
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { needs } from '@app/core/http/needs';
import {
  FlightPassenger,
  SearchFormPassengers,
  SpecialPassengersConfig,
  TicketingFormConfig,
} from '../flight-search.model';
import { FormAnswer, SearchFormService } from './search-form.service';

type TicketingAnswer = FormAnswer &
  Pick<SearchFormPassengers, 'employee' | 'elegibleTravelers'> &
  Partial<Pick<SearchFormPassengers, 'specialPassengers' | 'remainingProgramsDetails'>> &
  Partial<SpecialPassengersConfig>;

@Injectable({ providedIn: 'root' })
export class TicketingSearchFormService {
  private readonly searchFormService = inject(SearchFormService);

  searchForm(): Observable<TicketingFormConfig> {
    // The needs step has to come before map, because passengersOf calls map on elegibleTravelers
    // without a fallback.
    return this.searchFormService.searchForm<TicketingAnswer>('ticketing').pipe(
      needs({ employee: {}, elegibleTravelers: [] }),
      map((answer) => ({
        ...this.searchFormService.resolveConfig(answer),
        passengers: passengersOf(answer),
      })),
    );
  }
}

/**
 * Missing lists become empty ones, while the remaining passes stay undefined if the answer lacks
 * them. The options are the very object that resolveConfig returns as config, so a change to one
 * shows in the other.
 */
function passengersOf(answer: TicketingAnswer): SearchFormPassengers {
  const { remainingBuddyPasses, remainingBuddyPassesSA, remainingBuddyPassesPS, buddyHistory } = answer;
  return {
    employee: unselected(answer.employee),
    elegibleTravelers: answer.elegibleTravelers.map(unselected),
    specialPassengers: answer.specialPassengers ?? [],
    options: answer.config,
    specialPassengersConfig: {
      remainingBuddyPasses,
      remainingBuddyPassesSA,
      remainingBuddyPassesPS,
      buddyHistory: buddyHistory ?? [],
    },
    remainingProgramsDetails: answer.remainingProgramsDetails ?? [],
  };
}

/** Who travels is for the member to choose. */
const unselected = (traveler: FlightPassenger): FlightPassenger => ({
  ...traveler,
  selected: false,
  usingRetireeProgram: false,
});

/*
 * Fetches the data a search form starts from and brings the part shared by the tools into one
 * shape. A tool's own service calls searchForm with its key and the type of its answer, then
 * passes that answer to resolveConfig and adds what is special to it. The airlines for a reason of
 * travel are a separate request, yet go through the same name filter.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';
import { InvitedTravelerService } from '@app/account/member/invited-traveler.service';
import { apiUrl } from '@app/core/http/api-url';
import { named } from '@app/core/http/named';
import { needs } from '@app/core/http/needs';
import {
  AirlinesByReasonForTravel,
  FormToolKey,
  SearchFormConfig,
  TransportingAirline,
} from '../flight-search.model';
import { failRedirected } from './redirect';

export type FormAnswer = Omit<SearchFormConfig, 'defaultReasonForTravel' | 'welcomeMessage'> & {
  welcomeMessage?: string | null;
};

/** Without a name nobody could choose them. */
export const namedAirlines = (airlines?: TransportingAirline[]) =>
  named(airlines, 'airlineCode', 'airlineName');

@Injectable({ providedIn: 'root' })
export class SearchFormService {
  private readonly http = inject(HttpClient);
  private readonly invitedTravelerService = inject(InvitedTravelerService);

  /** The answer waits until it is known who has invited the member: whoever may fly depends on it. */
  searchForm<Answer>(toolKey: FormToolKey): Observable<Answer> {
    // The id is sent only if there is one. With switchMap, a new id drops a request still under
    // way, so an answer for the former one cannot arrive late. failRedirected stands last and so
    // covers the lookup of the id as well as the request.
    return this.invitedTravelerService.travelerId().pipe(
      switchMap((invited_traveler_id) =>
        this.http.get<Answer>(apiUrl`/flights/${toolKey}/searches/new.json`, {
          params: invited_traveler_id ? { invited_traveler_id } : {},
        }),
      ),
      failRedirected(),
    );
  }

  getAirlinesByReasonForTravel(reasonForTravel: string): Observable<AirlinesByReasonForTravel> {
    return this.http
      .get<AirlinesByReasonForTravel>(apiUrl`/flights/listing/searches/airlines_for_travel_reason`, {
        params: { reason_for_travel: reasonForTravel },
      })
      .pipe(
        needs({ transportingAirlines: [] }),
        map((answer) => ({ ...answer, transportingAirlines: namedAirlines(answer.transportingAirlines) })),
      );
  }

  /** What the form data of all tools have in common. */
  resolveConfig({
    config,
    transportingAirlines,
    transportingAirlineRequired,
    allowedToBook,
    welcomeMessage,
  }: FormAnswer): SearchFormConfig {
    // Picks its fields by name instead of spreading the answer, so extras of a tool, such as
    // employee, do not slip into the config.
    return {
      defaultReasonForTravel: '',
      config,
      transportingAirlines: namedAirlines(transportingAirlines),
      transportingAirlineRequired,
      allowedToBook,
      welcomeMessage: welcomeMessage ?? '',
    };
  }
}

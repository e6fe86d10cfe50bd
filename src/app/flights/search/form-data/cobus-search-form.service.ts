/*
 * Asks for the form data of company business with a POST of its own, where the listing goes
 * through SearchFormService.searchForm. An answer that passes the checks is reshaped by formData,
 * which takes the common fields from resolveConfig and adds those of the authorization.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Params } from '@angular/router';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';
import {
  AuthorizedPassenger,
  CobusAuthorizationInfo,
  CobusFormConfig,
  Relation,
} from '../flight-search.model';
import { failRedirected } from './redirect';
import { FormAnswer, SearchFormService } from './search-form.service';

interface CobusAnswer extends FormAnswer {
  relations?: Relation[];
  passengersInfo?: AuthorizedPassenger[];
  authorizationInfo: CobusAuthorizationInfo;
}

@Injectable({ providedIn: 'root' })
export class CobusSearchFormService {
  private readonly http = inject(HttpClient);
  private readonly searchFormService = inject(SearchFormService);

  /** `params` name the authorization under which the company pays. */
  searchForm(params: Params = {}): Observable<CobusFormConfig> {
    // failRedirected has to come before needs: an answer such as { redirect: "/terms" } has no
    // authorizationInfo, so needs would fail it as incomplete and the page would never learn the
    // url.
    return this.http.post<CobusAnswer>(apiUrl`/api/v1/flights/cobus_form_config.json`, params, lookUp()).pipe(
      failRedirected(),
      needs({ config: {}, authorizationInfo: { trips: [] } }),
      map((answer) => this.formData(answer)),
    );
  }

  private formData(answer: CobusAnswer): CobusFormConfig {
    const { authorizationInfo, relations, passengersInfo, config } = answer;
    // The spread stands first so that the fields below win. Whatever airlines it brings, the
    // result is the one code of the authorization: with "DL" as the default it is ["DL"].
    return {
      ...this.searchFormService.resolveConfig(answer),
      relations,
      passengers: passengersInfo,
      numTraveling: config?.numberOfPassengers,
      authorization: authorizationInfo,
      transportingAirlines: [authorizationInfo.transportingAirlineDefault],
    };
  }
}

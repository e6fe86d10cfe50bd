/*
 * Holds the HTTP calls for authorizing company trips, from the reasons and the employee to the
 * finished authorization and its search form. Each answer passes through `needs` before a caller
 * sees it, so one that lacks a required part arrives as an error and not as a half-filled object.
 * Both ways to the authorization page share `needsPage`, which also brings classes and
 * entitlements into the form of code and name. The service keeps no state; the order of the calls
 * is up to its callers.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, pipe } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { named } from '@app/core/http/named';
import { needs } from '@app/core/http/needs';
import {
  CobusAdminReasonsForTravel,
  CobusAuthorizationCreated,
  CobusAuthorizationPage,
  CobusAuthorizationRequest,
  CobusEmployeeValidation,
  CreatedSearchForm,
  EmployeeQuery,
} from './cobus-admin.model';

/** Without these, no authorization could ever be completed. */
const needsPage = () =>
  pipe(
    needs<CobusAuthorizationPage>({
      employee: { passengerId: true },
      config: true,
      classOfServices: [],
      entitlements: [],
      prioritiesCodes: true,
    }),
    map((page) => ({
      ...page,
      classOfServices: named(page.classOfServices, 'code', 'name'),
      entitlements: named(page.entitlements, 'code', 'name'),
    })),
  );

/** Lets an administrator send employees on trips that the company pays. */
@Injectable({ providedIn: 'root' })
export class CobusAdminService {
  private readonly http = inject(HttpClient);

  /**
   * No part is required here, so an answer with settings but without reasons gets through.
   * `configs` may then be undefined too, and callers have to reckon with that.
   */
  getCobusAdminReasonsForTravel(params: {
    employeeAirlineCode: string;
    employeeNumber: string;
  }): Observable<CobusAdminReasonsForTravel> {
    return this.http
      .get<CobusAdminReasonsForTravel>(apiUrl`/api/v1/cobus/admin/reasons-for-travel`, { params })
      .pipe(
        needs({}),
        map(({ reasonsForTravel, configs }) => ({
          reasonsForTravel: named(reasonsForTravel, 'reasonCode', 'reasonName'),
          configs,
        })),
      );
  }

  /**
   * The query is sent as it was typed, without trimming: ' 7 ' goes out as `%207%20`. An answer
   * without an employee is no error here; the caller decides what it means.
   */
  getCobusAdminEmployeeValidation(params: EmployeeQuery): Observable<CobusEmployeeValidation> {
    return this.http
      .get<CobusEmployeeValidation>(apiUrl`/api/v1/cobus/admin/employee`, { params: { ...params } })
      .pipe(needs({}));
  }

  /**
   * The three texts may be empty but have to be there, so callers put an empty text for what they
   * do not know.
   */
  getCobusAuthorizationPage(params: {
    email: string;
    title: string;
    dateOfHire: string;
  }): Observable<CobusAuthorizationPage> {
    return this.http
      .get<CobusAuthorizationPage>(apiUrl`/api/v1/cobus/admin/authorization`, { params })
      .pipe(needsPage());
  }

  /** For an employee of whom the API knows little. */
  getCobusAuthorizationNoValidatedEmployeePage(params: EmployeeQuery): Observable<CobusAuthorizationPage> {
    // Takes the same query as the search for the employee, and its answer must meet the same needs
    // as that of the usual call, so callers can treat both alike.
    return this.http
      .get<CobusAuthorizationPage>(apiUrl`/api/v1/cobus/admin/autho-no-validated-employee`, {
        params: { ...params },
      })
      .pipe(needsPage());
  }

  /**
   * The answer must bring both the hash and the employee; if one is missing, the call fails
   * although the request itself succeeded.
   */
  createCobusAuthorization(body: CobusAuthorizationRequest): Observable<CobusAuthorizationCreated> {
    return this.http
      .post<CobusAuthorizationCreated>(apiUrl`/api/v1/cobus/authorization`, body)
      .pipe(needs({ hash: true, employee: true }));
  }

  /**
   * A POST that reads a configuration, so its parameters go in the body. The empty list in `needs`
   * asks for a list of passengers, not for a filled one.
   */
  getCobusSearchFormConfig(body: {
    employeeAirline: string;
    userName: string;
    authorization: string;
  }): Observable<CreatedSearchForm> {
    return this.http
      .post<CreatedSearchForm>(apiUrl`/flights/cobus/searches/load_cobus_form_config.json`, body, lookUp())
      .pipe(needs({ passengersInfo: [] }));
  }
}

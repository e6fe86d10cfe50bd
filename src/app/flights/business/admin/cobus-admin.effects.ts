/*
 * Connects the actions of this folder to the API: each request action leads to one call, and the
 * answer or failure is dispatched as an action again. Two chains run through it, from validating
 * an employee to the authorization page, and from creating an authorization to the form data of
 * its search. The chaining effects make no call themselves; they pick the next action from the
 * data of the previous one. AuthorizedSearchService makes the two calls of the second chain
 * directly, so a change to those requests concerns it too.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { selectAccountAirlineCode } from '@app/core/store/auth/auth.selectors';
import { chainEffect, requestEffect } from '@app/core/store/request-effect';
import * as CobusAdminActions from './cobus-admin.actions';
import { CobusAdminService } from './cobus-admin.service';

@Injectable()
export class CobusAdminEffects {
  private readonly cobusAdminService = inject(CobusAdminService);
  /**
   * A signal, so the airline is read when an authorization has been created, not when the effects
   * are set up.
   */
  private readonly ownAirline = inject(Store).selectSignal(selectAccountAirlineCode);

  readonly searchReasonsForTravel$ = requestEffect({
    on: CobusAdminActions.searchReasonsForTravel,
    call: ({ params }) => this.cobusAdminService.getCobusAdminReasonsForTravel(params),
    success: (reasonsForTravel) => CobusAdminActions.searchReasonsForTravelSuccess({ reasonsForTravel }),
    failure: CobusAdminActions.SearchReasonsForTravelFailure,
  });

  readonly validateEmployee$ = requestEffect({
    on: CobusAdminActions.validateEmployee,
    call: ({ params }) => this.cobusAdminService.getCobusAdminEmployeeValidation(params),
    // An answered call can still end as a failure: an employee without first name, last name and
    // e-mail counts as not found. One of the three is enough, so an e-mail alone passes.
    success: (data, { params }) => {
      const { firstName, lastName, email } = data.employee ?? {};
      return firstName || lastName || email
        ? CobusAdminActions.validateEmployeeSuccess({ data, params })
        : CobusAdminActions.validateEmployeeFailure({
            error: null,
            key: _('flights.booking.errors.UserNotFound'),
          });
    },
    // Here the call itself failed, so the error is kept and the member is asked to try again
    // instead of being told that nobody was found.
    failure: (failed) =>
      CobusAdminActions.validateEmployeeFailure({ ...failed, key: _('flights.booking.errors.try_again') }),
  });

  /**
   * The employee is certain to exist: validateEmployee$ dispatches this success only after finding
   * a name or an address in it.
   */
  readonly employeeValidated$ = chainEffect(CobusAdminActions.validateEmployeeSuccess, ({ data, params }) => {
    const { email = '', passengerType: title = '', dateOfHire = '', noValidatedEmployee } = data.employee!;
    // The flag decides which page is loaded: if set, the original query goes on; otherwise e-mail,
    // passenger type and date of hire do, each empty if unknown.
    return noValidatedEmployee
      ? CobusAdminActions.loadAuthorizationNoValidatedEmployeePage({ params })
      : CobusAdminActions.LoadAuthorizationPage({ params: { email, title, dateOfHire } });
  });

  readonly loadAuthorizationPage$ = requestEffect({
    on: CobusAdminActions.LoadAuthorizationPage,
    call: ({ params }) => this.cobusAdminService.getCobusAuthorizationPage(params),
    success: (data) => CobusAdminActions.LoadAuthorizationPageSuccess({ data }),
    failure: CobusAdminActions.LoadAuthorizationPageFailure,
  });

  readonly loadNoValidatedEmployeePage$ = requestEffect({
    on: CobusAdminActions.loadAuthorizationNoValidatedEmployeePage,
    call: ({ params }) => this.cobusAdminService.getCobusAuthorizationNoValidatedEmployeePage(params),
    // Ends in the same action as the validated case, so whatever follows handles one kind of page.
    success: (data) => CobusAdminActions.LoadAuthorizationPageSuccess({ data }),
    failure: CobusAdminActions.LoadAuthorizationPageFailure,
  });

  readonly createAuthorization$ = requestEffect({
    on: CobusAdminActions.CreateAuthorization,
    call: ({ payload }) => this.cobusAdminService.createCobusAuthorization(payload),
    success: (data) => CobusAdminActions.CreateAuthorizationSuccess({ data }),
    failure: CobusAdminActions.CreateAuthorizationFailure,
  });

  /**
   * Follows each successful creation by itself; whoever dispatches CreateAuthorization needn't ask
   * for the form data.
   */
  readonly authorizationCreated$ = chainEffect(CobusAdminActions.CreateAuthorizationSuccess, ({ data }) =>
    CobusAdminActions.GetCobusSearchFormConfig({
      payload: {
        employeeAirline: this.ownAirline(),
        userName: data.employee.employeeNumber,
        authorization: data.hash,
      },
    }),
  );

  readonly getSearchFormConfig$ = requestEffect({
    on: CobusAdminActions.GetCobusSearchFormConfig,
    call: ({ payload }) => this.cobusAdminService.getCobusSearchFormConfig(payload),
    success: (data) => CobusAdminActions.GetCobusSearchFormConfigSuccess({ data }),
    failure: CobusAdminActions.GetCobusSearchFormConfigFailure,
  });
}

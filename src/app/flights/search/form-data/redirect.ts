import { Action } from '@ngrx/store';
import { MonoTypeOperatorFunction, tap } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { LoadFlightsSearchFormRedirect } from '../flight-search-form.actions';

/** What the API answers in place of form data when the member has to go elsewhere first. */
interface Redirect {
  redirect: string;
}

export const isRedirect = (answer: unknown): answer is Redirect => !!(answer as Redirect | null)?.redirect;

/** There are no form data then, so the request fails. */
export const failRedirected = <Answer>(): MonoTypeOperatorFunction<Answer> =>
  tap((answer) => {
    if (isRedirect(answer)) throw answer;
  });

/** The API has led to another page than that of the form. */
export const isSentAway = (failure: FailedResponse | Action): boolean =>
  'type' in failure && failure.type === LoadFlightsSearchFormRedirect.type;

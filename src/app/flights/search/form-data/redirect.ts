import { MonoTypeOperatorFunction, tap } from 'rxjs';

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

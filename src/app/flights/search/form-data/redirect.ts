import { of, OperatorFunction, switchMap } from 'rxjs';

/** What the API answers in place of form data when the member has to go elsewhere first. */
export interface Redirect {
  redirect: string;
}

export const isRedirect = (answer: unknown): answer is Redirect => !!(answer as Redirect | null)?.redirect;

/** Lets `build` make form data of an answer that holds them. */
export function unlessRedirected<Answer, Data>(
  build: OperatorFunction<Answer, Data>,
): OperatorFunction<Answer | Redirect, Data | Redirect> {
  return switchMap((answer) => (isRedirect(answer) ? of(answer) : of(answer).pipe(build)));
}

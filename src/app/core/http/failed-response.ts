import { HttpErrorResponse } from '@angular/common/http';

/** The API's own words for a refusal; screens turn the code into a translated message. */
export interface ApiError {
  error_code?: string;
  error_description?: string;
  /** Instead of an answer, where there was no network. */
  internet_error?: string;
  /** Beside it: nothing has left the phone. */
  not_sent?: true;
  [field: string]: unknown;
}

/** What a failure action carries of a failed request. `error` is the API's answer, null when it gave none. */
export interface FailedResponse {
  status?: number;
  statusText?: string;
  url?: string | null;
  message?: string;
  // The body's form is the API's, and differs from one request to the next.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  error: any;
}

/**
 * The API has said no. Otherwise there was no answer, or none that the app could read, and the matter is open. Above
 * 500 a gateway speaks that has not reached the API. Below, any server on the way may speak: where money is at stake,
 * name the fields with which the API refuses that request, and only an answer with one of them counts. A `message` with
 * 500 doesn't: frameworks write it themselves when something breaks down, which may have done the work before.
 */
export function isRefusal({ status = 0, error }: FailedResponse, ...fields: string[]): boolean {
  if (status > 500 || error?.internet_error) return false;
  const says = (field: string) => error?.[field] && !(field === 'message' && status === 500);
  return fields.length ? fields.some(says) : status >= 400;
}

/** There was no network to begin with. A request that was lost on its way may have been carried out. */
export const wasNotSent = ({ error }: FailedResponse): boolean => !!error?.not_sent;

/** A change whose answer got lost: nobody here knows whether it was carried out. `fields` as for `isRefusal`. */
export const mayBeDone = (failure: FailedResponse, ...fields: string[]): boolean =>
  !isRefusal(failure, ...fields) && !wasNotSent(failure);

/** What the member can be told of a failure, if there are words for it: `alertHelper.tellFailure(reasonOf(error))`. */
export function reasonOf(error: ApiError | null | undefined): string | undefined {
  return error?.error_description ?? error?.internet_error;
}

/** What outside services may know of a failed request, such as "422 InvalidLogin": the rest can hold tokens. */
export function failureCode({ status, error }: FailedResponse): string {
  return [status, error?.error_code].filter((part) => part !== undefined).join(' ');
}

/** Keeps of a failure what the store can hold: plain fields, no headers, no class. */
export function asFailedResponse(failure: unknown): FailedResponse {
  if (failure instanceof HttpErrorResponse) {
    const { status, statusText, url, message, error } = failure;
    // The client puts its own exception there when nothing came, or nothing that it can read.
    return { status, statusText, url, message, error: status >= 400 ? error : null };
  }
  if (failure instanceof Error) {
    // A mistake of ours: the member only hears that it failed.
    if (failure instanceof TypeError) reportError(failure);
    return { message: failure.message, error: null };
  }
  return { error: null, ...(failure as object) };
}

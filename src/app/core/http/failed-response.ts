import { HttpErrorResponse } from '@angular/common/http';

/** The API's own words for a refusal; screens turn the code into a translated message. */
export interface ApiError {
  error_code?: string;
  error_description?: string;
  [field: string]: unknown;
}

/** What a failure action carries of a failed request. `error` is the answer's body. */
export interface FailedResponse {
  status?: number;
  statusText?: string;
  url?: string | null;
  message?: string;
  // The body's form is the API's, and differs from one request to the next.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  error: any;
}

/** Keeps of a failure what the store can hold: plain fields, no headers, no class. */
export function asFailedResponse(failure: unknown): FailedResponse {
  if (failure instanceof HttpErrorResponse) {
    const { status, statusText, url, message, error } = failure;
    return { status, statusText, url, message, error };
  }
  if (failure instanceof Error) {
    return { message: failure.message, error: { error_description: failure.message } };
  }
  return { error: undefined, ...(failure as object) };
}

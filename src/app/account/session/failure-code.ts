import { FailedResponse } from '@app/core/http/failed-response';

/** What outside services may know of a failed request, such as "422 InvalidLogin": the rest can hold tokens. */
export function failureCode({ status, error }: FailedResponse): string {
  return [status, error?.error_code].filter((part) => part !== undefined).join(' ');
}

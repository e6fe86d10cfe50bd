import { FailedResponse, reasonOf } from '@app/core/http/failed-response';

/** What the member can be told when sharing a stay has failed, if there are words for it. */
export function sharingFailure({ error }: FailedResponse): string | undefined {
  const reason = error?.message ?? error?.error ?? reasonOf(error);
  return typeof reason === 'string' ? reason : undefined;
}

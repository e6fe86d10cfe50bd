import { FailedResponse, isRefusal } from '@app/core/http/failed-response';

/**
 * Whether a watcher may be gone though its removal failed: by that request, or before, elsewhere. Otherwise the list
 * stays as it is; loaded again, its cards would lose what was checked.
 */
export const mayHaveGone = (failed: FailedResponse) => !isRefusal(failed) || failed.status === 404;

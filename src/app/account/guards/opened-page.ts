import { Router, UrlTree } from '@angular/router';
import { endedSessions } from '@app/core/store/persistence/logout-reset';

let page: UrlTree | undefined;
let sessions: number;

/** For the guard that sends a visitor to log in: they come back. */
export function keepOpenedPage(router: Router): void {
  const { trigger, extractedUrl } = router.currentNavigation()!;
  const [load] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  // Where the browser's "back" leads may be what another member has left. It may have to load the app for it.
  if (trigger === 'popstate' || (!router.navigated && load?.type === 'back_forward')) return;
  page = extractedUrl;
  sessions = endedSessions();
}

/** Once, and only for the session that follows. */
export function takeOpenedPage(): UrlTree | undefined {
  const opened = sessions === endedSessions() ? page : undefined;
  page = undefined;
  return opened;
}

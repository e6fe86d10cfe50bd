import { ErrorHandler, Injectable } from '@angular/core';
import { isLost } from '@app/core/services/new-release.service';
import { environment } from '@app/core/settings/environment';

interface ReportedUser {
  id?: number;
  username?: string;
  airlineCode?: string;
}

/** Reports what nobody caught, and what callers hand over. The SDK is loaded with the first report. */
@Injectable({ providedIn: 'root' })
export class ErrorReporter extends ErrorHandler {
  private user?: ReportedUser;

  setUser(user?: ReportedUser): void {
    this.user = user;
  }

  override handleError(error: unknown): void {
    // The member is told: see tell-lost-pages.ts.
    if (isLost(error)) return;
    super.handleError(error);
    this.capture(error);
  }

  /** `eventId` names the step that failed, such as "sign_up". */
  async capture(error: unknown, eventId?: string): Promise<void> {
    if (!environment.sentryDSN) {
      return;
    }
    try {
      const { captureException } = await import('./sentry.client');
      // A failed request is no `Error`, and its body stays here.
      const thrown = error instanceof Error ? error : new Error((error as Error)?.message ?? String(error));
      captureException(thrown, { user: { ...this.user }, tags: { event_id: eventId } });
    } catch (failure) {
      console.warn('The error could not be reported', failure);
    }
  }
}

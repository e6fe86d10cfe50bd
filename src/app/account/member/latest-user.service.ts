import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { TappedCodeService } from '@app/core/background/tapped-code.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { OutcomeService } from '@app/core/store/outcome.service';

/** In milliseconds. What the member has tapped on doesn't wait longer. */
const PATIENCE = 1000;

/** For what begins with the member's data: they may have changed them on another device, or without hearing of it. */
@Injectable({ providedIn: 'root' })
export class LatestUser {
  private readonly outcomes = inject(OutcomeService);
  private readonly tappedCode = inject(TappedCodeService);
  private readonly user = inject(Store).selectSignal(selectCurrentSession);

  /** As the API has them by now, or as they are held, where it doesn't say so in time. */
  async load(): Promise<User | null> {
    const { getUser, getUserSucess, getUserFailure } = ProfileUserActions;
    const answer = this.outcomes.of(getUser(), getUserSucess, getUserFailure);
    const late = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    await this.tappedCode.awaits(Promise.race([answer, late]));
    return this.user();
  }
}

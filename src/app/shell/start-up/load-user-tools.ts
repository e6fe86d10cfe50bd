import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { debounceTime } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';

/** Which flight tools the member has is asked again whenever the member has come to rest on a page. */
export function loadUserTools(): void {
  const store = inject(Store);
  const session = store.selectSignal(selectCurrentSession);

  inject(Router)
    .events.pipe(debounceTime(5000), takeUntilDestroyed())
    .subscribe(() => {
      const user = session();
      if (user?.access_token) store.dispatch(AuthApiActions.loadUserTools({ user }));
    });
}

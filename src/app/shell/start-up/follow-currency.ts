import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge, startWith, switchMap } from 'rxjs';
import { MemberCurrencyService } from '@app/account/member/member-currency.service';
import { AppLifecycleService } from '@app/core/phone/app-lifecycle.service';

/** The member may have changed it on another device, or in another window: looks at the start and at each return. */
export function followCurrency(): void {
  const memberCurrency = inject(MemberCurrencyService);
  merge(inject(AppLifecycleService).resumes$, fromEvent(window, 'focus'))
    .pipe(
      startWith(undefined),
      switchMap(() => memberCurrency.check()),
      takeUntilDestroyed(),
    )
    .subscribe();
}

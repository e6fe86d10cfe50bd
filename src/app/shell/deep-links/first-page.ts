import { Router } from '@angular/router';
import { firstValueFrom, filter, startWith } from 'rxjs';

/** Waits until the start has come to its first page: what opened the app opens on top of that. */
export async function firstPage(router: Router): Promise<void> {
  await firstValueFrom(
    router.events.pipe(
      startWith(null),
      filter(() => router.navigated),
    ),
  );
}

import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';

interface HistoryState {
  isReopened?: boolean;
}

/** Whether the app itself has loaded this run anew. The router's first page takes the mark away. */
export const isReopened = !!(history.state as HistoryState | null)?.isReopened;

/** Loads the whole app anew, with one of its pages in front. */
@Injectable({ providedIn: 'root' })
export class ReopenService {
  private readonly location = inject(Location);

  readonly isReopened = isReopened;

  open(url: string, { replaceUrl }: { replaceUrl: boolean }): void {
    const state: HistoryState = { isReopened: true };
    if (replaceUrl) this.location.replaceState(url, '', state);
    else this.location.go(url, '', state);
    location.reload();
  }
}

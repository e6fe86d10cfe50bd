import { computed, Injectable, signal } from '@angular/core';

/** Knows whether a member has tapped on something whose code is still on its way. */
@Injectable({ providedIn: 'root' })
export class TappedCodeService {
  private readonly count = signal(0);
  readonly isAwaited = computed(() => this.count() > 0);

  /** Gives back what it is given, once that is there. */
  async awaits<Code>(code: Promise<Code>): Promise<Code> {
    this.count.update((count) => count + 1);
    try {
      return await code;
    } finally {
      this.count.update((count) => count - 1);
    }
  }
}

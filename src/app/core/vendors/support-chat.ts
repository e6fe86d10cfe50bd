import { Injectable } from '@angular/core';

type ChatWidget = (part: 'webWidget', operation: 'show' | 'open') => void;

/** The help desk's chat stands on the page as a global, where the page has it. */
@Injectable({ providedIn: 'root' })
export class SupportChat {
  open(): void {
    const { zE } = globalThis as { zE?: ChatWidget };
    zE?.('webWidget', 'show');
    zE?.('webWidget', 'open');
  }
}

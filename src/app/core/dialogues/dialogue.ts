import { inject, InjectionToken } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

/** What the dialogue around a component is called. */
export const DialogueHeading = new InjectionToken<string>('DialogueHeading');

/**
 * Lets a component close the dialogue that it stands in: `readonly dismiss = dismissal<Airline>();`. What it hands
 * over is what `DialogueService.open` resolves with. `whenLeft` is for what must not be lost when the member just
 * leaves, by "Close", Escape, the phone's back button or a tap beside it.
 */
export function dismissal<Result = undefined>(
  whenLeft?: () => Result,
): (result?: Result) => Promise<boolean> {
  const dialogue = inject(IonModalToken);
  if (whenLeft) {
    dialogue.addEventListener('ionModalDidDismiss', ({ detail }) => {
      // The app itself closes it for a logout or a link: nobody waits for an answer then.
      if (detail.role !== 'handler') detail.data ??= whenLeft();
    });
  }
  return (result) => dialogue.dismiss(result);
}

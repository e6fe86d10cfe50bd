import { inject, InjectionToken } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

/** What the dialogue around a component is called. */
export const DialogueHeading = new InjectionToken<string>('DialogueHeading');

/**
 * Lets a component close the dialogue that it stands in: `readonly dismiss = dismissal<Airline>();`. What it hands
 * over is what `DialogueService.open` resolves with.
 */
export function dismissal<Result = undefined>(): (result?: Result) => Promise<boolean> {
  const dialogue = inject(IonModalToken);
  return (result) => dialogue.dismiss(result);
}

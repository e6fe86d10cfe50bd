import { computed, effect, signal, Signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { startWith } from 'rxjs';

/**
 * What can be read in a control, whoever changes it:
 * `readonly isTouched = followControl(() => this.form().controls.legs, ({ touched }) => touched)`.
 */
export function followControl<Control extends AbstractControl | null | undefined, Answer>(
  control: () => Control,
  read: (control: Control) => Answer,
): Signal<Answer> {
  const changes = signal(0);
  effect((onCleanup) => {
    const following = control()
      ?.events.pipe(startWith(null))
      .subscribe(() => changes.update((count) => count + 1));
    onCleanup(() => following?.unsubscribe());
  });
  return computed(() => {
    changes();
    return read(control());
  });
}

/** What a control holds: `readonly legs = controlValue(() => this.form().controls.legs)`. */
export const controlValue = <Value>(control: () => AbstractControl<Value>): Signal<Value> =>
  followControl(control, ({ value }) => value);

import { computed, effect, signal, Signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { startWith } from 'rxjs';

function follow<Control extends AbstractControl, Answer>(
  control: () => Control,
  read: (control: Control) => Answer,
): Signal<Answer> {
  const changes = signal(0);
  effect((onCleanup) => {
    const following = control()
      .events.pipe(startWith(null))
      .subscribe(() => changes.update((count) => count + 1));
    onCleanup(() => following.unsubscribe());
  });
  return computed(() => {
    changes();
    return read(control());
  });
}

/** What a control holds, whoever changes it: `readonly legs = controlValue(() => this.form().controls.legs)`. */
export const controlValue = <Value>(control: () => AbstractControl<Value>): Signal<Value> =>
  follow(control, ({ value }) => value);

export const isControlTouched = (control: () => AbstractControl): Signal<boolean> =>
  follow(control, ({ touched }) => touched);

/** Whether something is wrong with it. */
export const isControlInvalid = (control: () => AbstractControl): Signal<boolean> =>
  follow(control, ({ invalid }) => invalid);

import { computed, effect, signal, Signal } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { startWith } from 'rxjs';

/** What a control holds, whoever changes it: `readonly legs = controlValue(() => this.form().controls.legs)`. */
export function controlValue<Value>(control: () => AbstractControl<Value>): Signal<Value> {
  const changes = signal(0);
  effect((onCleanup) => {
    const following = control()
      .valueChanges.pipe(startWith(null))
      .subscribe(() => changes.update((count) => count + 1));
    onCleanup(() => following.unsubscribe());
  });
  return computed(() => {
    changes();
    return control().value;
  });
}

/*
 * A first call answers true and writes the key to local storage in the same step, so the next one
 * answers false, whether or not the tutorial was shown.
 */
import { Injectable } from '@angular/core';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';

/** Each tutorial is offered once an installation. */
@Injectable({ providedIn: 'root' })
export class TutorialHelper {
  displayFirstLoginTutorial(): boolean {
    return isFirstTime('first_time_tutorial');
  }

  displayThingsToDoTutorial(): boolean {
    return isFirstTime('things_to_do_tutorial');
  }
}

function isFirstTime(key: string): boolean {
  const isFirst = readLocal(key) !== 'true';
  if (isFirst) writeLocal(key, 'true');
  return isFirst;
}

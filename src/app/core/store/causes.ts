import { Action } from '@ngrx/store';
import { BehaviorSubject, defer, finalize, mergeMap, Observable, tap } from 'rxjs';

const causes = new WeakMap<Action, Action>();
const atWork = new WeakMap<Action, BehaviorSubject<number>>();

/** What an effect makes of an action. Notes for how long it is at work, and which action has led to each follower. */
export function answering(cause: Action, followers$: Observable<Action | Action[]>): Observable<Action> {
  return defer(() => {
    countEffects(cause, 1);
    return followers$.pipe(
      mergeMap((followers) => [followers].flat()),
      tap((follower) => causes.set(follower, cause)),
      finalize(() => countEffects(cause, -1)),
    );
  });
}

/** Whether `cause` has led to the action, directly or through others. */
export function hasLedTo(cause: Action, action: Action): boolean {
  return chainTo(action).includes(cause);
}

/** How many effects are at work on an action, or on what it has led to. */
export function effectsAtWork(action: Action): BehaviorSubject<number> {
  if (!atWork.has(action)) atWork.set(action, new BehaviorSubject(0));
  return atWork.get(action)!;
}

function countEffects(action: Action, change: number): void {
  chainTo(action)
    .map(effectsAtWork)
    .forEach((effects$) => effects$.next(effects$.value + change));
}

/** The action itself, what has led to it, and so on. */
function chainTo(action: Action): Action[] {
  const cause = causes.get(action);
  return cause ? [action, ...chainTo(cause)] : [action];
}

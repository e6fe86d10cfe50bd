import { Action } from '@ngrx/store';

const causes = new WeakMap<Action, Action>();

/** Notes which action has led to these, and hands them on. */
export function causedBy(cause: Action, followers: Action | Action[]): Action[] {
  const actions = [followers].flat();
  actions.forEach((action) => causes.set(action, cause));
  return actions;
}

/** Whether `cause` has led to the action, directly or through others. */
export function hasLedTo(cause: Action, action: Action): boolean {
  let link: Action | undefined = action;
  while (link && link !== cause) link = causes.get(link);
  return !!link;
}

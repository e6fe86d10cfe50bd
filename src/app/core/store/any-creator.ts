import { Action, ActionCreator } from '@ngrx/store';

/** Whatever its actions carry. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type AnyCreator = ActionCreator<string, (...args: any[]) => Action>;

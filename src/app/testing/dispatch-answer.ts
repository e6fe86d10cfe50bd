import { TestBed } from '@angular/core/testing';
import { Action, Store } from '@ngrx/store';
import { causedBy } from '@app/core/store/causes';

/** Answers a request where the test stands in for its effect. */
export function dispatchAnswer(request: Action, answer: Action): void {
  causedBy(request, answer);
  TestBed.inject(Store).dispatch(answer);
}

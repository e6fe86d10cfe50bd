import { TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { mergeMap, Subject, take } from 'rxjs';
import { AnyCreator } from '@app/core/store/any-creator';
import { answering } from '@app/core/store/causes';

/** Stands in for the effects of these requests: the function that this gives answers what has been sent. */
export function answerByHand(...requests: AnyCreator[]): (answer: Action | Action[]) => void {
  const answers = new Subject<Action | Action[]>();
  TestBed.inject(Actions)
    .pipe(
      ofType(...requests),
      mergeMap((action) => answering(action, answers.pipe(take(1)))),
    )
    .subscribe(TestBed.inject(Store));
  return (answer) => answers.next(answer);
}

/*
 * Checks with two small reducers in one store that an error in one of them is reported, changes
 * neither slice and does not stop the store.
 */
import { TestBed } from '@angular/core/testing';
import { createAction, createReducer, on, props, provideStore, Store } from '@ngrx/store';
import { errorMetaReducer } from './reducer-errors';

it('reports an error in a reducer, keeps the whole state and takes the next action', () => {
  // Mocked, or the error would reach the test runner as an uncaught one.
  const report = vi.spyOn(globalThis, 'reportError').mockReturnValue();
  const load = createAction('[Test] Load', props<{ names: string[] }>());
  const loads = createReducer(
    0,
    on(load, (count) => count + 1),
  );
  const longest = createReducer(
    0,
    on(load, (_, { names }) => Math.max(...names.map(({ length }) => length))),
  );
  TestBed.configureTestingModule({
    providers: [provideStore({ loads, longest }, { metaReducers: [errorMetaReducer] })],
  });
  const store = TestBed.inject(Store);
  const state = store.selectSignal((all) => all);

  store.dispatch(load({ names: ['Ana'] }));
  // Reading names.map of null throws in longest. The counter in loads does not fail and would go
  // to 2, but the result of the whole action is dropped, so it stays at 1.
  store.dispatch(load({ names: null as never }));
  expect(state()).toEqual({ loads: 1, longest: 3 });
  expect(report).toHaveBeenCalledWith(expect.any(TypeError));

  store.dispatch(load({ names: ['Benedikt'] }));
  expect(state()).toEqual({ loads: 2, longest: 8 });
});

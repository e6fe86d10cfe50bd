/*
 * Runs every exported selector against states without the feature or its slices and expects
 * undefined.
 */
import * as selectors from './shared.selectors';

it('yields nothing, rather than fail, while the feature or a slice is absent', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  for (const select of Object.values(selectors)) {
    expect(select({})).toBeUndefined();
    expect(select({ shared: {} })).toBeUndefined();
  }
  vi.restoreAllMocks();
});

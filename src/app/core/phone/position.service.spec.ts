/*
 * Checks the service's own limit of 30 seconds against a position call that never answers: still
 * waiting after 29 seconds, rejected by 31.
 */
import { PositionService } from './position.service';

it('does not wait for ever when the member never answers the phone', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.unstubAllGlobals());
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => undefined } });
  const ended = vi.fn();
  new PositionService().current({}).catch(ended);
  // The limit starts only once the plugin is imported, so the clock must not move before that.
  await vi.dynamicImportSettled();
  await vi.advanceTimersByTimeAsync(29_000);
  expect(ended).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(ended).toHaveBeenCalledOnce();
});

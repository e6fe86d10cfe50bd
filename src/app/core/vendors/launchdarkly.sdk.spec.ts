import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/settings/environment';
import { LaunchdarklySdk } from './launchdarkly.sdk';

const { initialize } = vi.hoisted(() => ({ initialize: vi.fn() }));
vi.mock('launchdarkly-js-client-sdk', () => ({ initialize }));

const settings = environment.launchDarkly as { clientId: string };
const member = (key: string) => ({ kind: 'user', key });

describe('LaunchdarklySdk', () => {
  const log: string[] = [];

  beforeEach(() => {
    log.length = 0;
    initialize.mockImplementation((clientId: string, { key }: { key: string }) => {
      log.push(`${clientId} opens ${key}`);
      return { on: vi.fn(), close: async () => void log.push(`closes ${key}`) };
    });
  });
  afterEach(() => (settings.clientId = ''));

  it('closes the open client before it opens another', async () => {
    settings.clientId = 'project';
    const sdk = TestBed.inject(LaunchdarklySdk);
    sdk.open(member('first'));
    sdk.open(member('second'));
    await sdk.close();
    await sdk.close();
    expect(log).toEqual(['project opens first', 'closes first', 'project opens second', 'closes second']);
    expect(initialize).toHaveBeenCalledWith('project', member('first'), { fetchGoals: false });
  });

  it('goes on after a client that failed to open or close', async () => {
    settings.clientId = 'project';
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const failure = new Error('blocked');
    initialize.mockImplementationOnce(() => {
      throw failure;
    });
    initialize.mockReturnValueOnce({ on: vi.fn(), close: () => Promise.reject(failure) });
    const sdk = TestBed.inject(LaunchdarklySdk);
    ['first', 'second', 'third'].forEach((key) => sdk.open(member(key)));
    await sdk.close();
    expect(log).toEqual(['project opens third', 'closes third']);
    expect(warn.mock.calls).toEqual([
      ['[LAUNCHDARKLY ERROR]', failure],
      ['[LAUNCHDARKLY ERROR]', failure],
    ]);
  });

  it('loads nothing without a key', async () => {
    const sdk = TestBed.inject(LaunchdarklySdk);
    sdk.open(member('first'));
    await sdk.close();
    expect(log).toEqual([]);
  });
});

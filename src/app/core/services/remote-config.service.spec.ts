/*
 * Checks how fetched settings are stored, replaced and kept, and how long a caller waits for them.
 * Requests end in a testing backend, so a test decides when and how the host answers.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { apiUrl } from '@app/core/http/api-url';
import { RemoteConfigService } from './remote-config.service';

describe('RemoteConfigService', () => {
  let service: RemoteConfigService;
  let http: HttpTestingController;
  // Fails unless exactly one such request is open, so it also proves that calls made together
  // share a request.
  const fetched = () => http.expectOne(apiUrl`/outside/remote-config`);

  beforeEach(() => {
    // Has to come before the service is created, so that no values of an earlier test are found.
    localStorage.clear();
    vi.spyOn(console, 'warn').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    service = TestBed.inject(RemoteConfigService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.restoreAllMocks());

  it('keeps the values of the last good fetch', async () => {
    expect(service.value('expirate_time')).toBeUndefined();

    const first = Promise.all([service.fetchAndActivate(), service.fetchAndActivate(true)]);
    fetched().flush({ expirate_time: '30', chat_active: 'true' });
    await first;
    expect(JSON.parse(localStorage.getItem('remote_fetch')!)).toEqual({
      expirate_time: { _value: '30' },
      chat_active: { _value: 'true' },
    });

    const second = service.fetchAndActivate();
    fetched().flush({ expirate_time: '15' });
    await second;
    // A good fetch replaces the whole set: `chat_active` was missing from the second answer and is
    // gone, not kept from the first.
    expect([service.value('expirate_time'), service.value('chat_active')]).toEqual(['15', undefined]);

    // One shared failure, two outcomes: the plain call resolves all the same, while the one with
    // `true` rejects. The values of the last good fetch survive both.
    const failing = [service.fetchAndActivate(), service.fetchAndActivate(true)];
    fetched().error(new ProgressEvent('error'));
    await expect(failing[0]).resolves.toBeUndefined();
    await expect(failing[1]).rejects.toThrow();
    expect(service.value('expirate_time')).toBe('15');
  });

  it('lets no page wait for a host that does not answer', async () => {
    vi.useFakeTimers();
    const waiting = service.fetchAndActivate();
    const request = fetched();
    // Fake timers let the five seconds pass at once. The request is left unanswered, so the wait
    // can end through the time limit alone.
    await vi.advanceTimersByTimeAsync(5000);
    await waiting;
    // Only the waiting is given up. The request itself stays open.
    expect(request.cancelled).toBe(false);
  });
});

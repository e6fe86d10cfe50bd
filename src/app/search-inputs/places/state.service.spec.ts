import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { lastValueFrom } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { interceptors } from '@app/core/http/interceptors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { StateService } from './state.service';

it('asks once a day for the states of a country, and tells of one without states', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      provideHttpClient(withInterceptors(interceptors)),
      provideHttpClientTesting(),
    ],
  });
  const service = TestBed.inject(StateService);
  const backend = TestBed.inject(HttpTestingController);
  const asked = (code: string) =>
    backend.match(`${environment.apiUrl}/api/v1/states.json?country_code=${code}`)[0];
  const states = [{ code: 'AL', name: 'Alabama' }];

  const first = lastValueFrom(service.get('US'));
  asked('US').flush(states);
  vi.advanceTimersByTime(86_399_000);
  const second = lastValueFrom(service.get('US'));
  expect(asked('US')).toBeUndefined();
  expect(await Promise.all([first, second])).toEqual([states, states]);

  const none = lastValueFrom(service.get('HK'));
  asked('HK').flush({}, { status: 404, statusText: 'Not Found' });
  await expect(none).rejects.toMatchObject({ status: 404 });
});

/*
 * Follows a purchase through four fates of its page, with a mocked router and a fake clock, and
 * counts navigations and alerts. The first alert is answered with "open", which starts the whole
 * way again, and the second with "cancel", which ends it.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BoughtPageService } from './bought-page.service';

const never = new Promise<boolean>(() => undefined);

// The seconds decide how many alerts fit in. A page that is left at once is noticed after 1.5 s,
// so 2 s hold one alert and not the second at 3 s. One that never comes is given up after 10 s.
it.each<[string, Promise<boolean>, url: string, seconds: number, alerts: number]>([
  ['shows', Promise.resolve(true), '/bought;id=7', 60, 0],
  ['is gone again at once', Promise.resolve(true), '/', 2, 1],
  ['does not come, twice', Promise.resolve(false), '/', 0, 2],
  ['never comes', never, '/', 10, 1],
])('tells what was bought where its page %s, and leads there', async (_, arrival, url, seconds, alerts) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const answers = ['open', 'cancel'];
  const present = vi.fn(async () => ({ onWillDismiss: async () => ({ role: answers.shift() }) }));
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: AlertHelper, useValue: { present } }],
  });
  const router = TestBed.inject(Router);
  const navigate = vi.spyOn(router, 'navigate').mockReturnValue(arrival);
  const dismiss = vi.fn();
  document.body.append(Object.assign(document.createElement('ion-modal'), { dismiss }));
  const bought = { page: '/bought', params: { id: 7 }, news: 'Yours: <7>' };
  void TestBed.inject(BoughtPageService).open(bought, '/', 'Ten tokens');
  // Replaced only after `open` has compared the address with the checkout's and begun to navigate,
  // so `replaceUrl` is true in the first call.
  vi.spyOn(router, 'url', 'get').mockReturnValue(url);
  await vi.advanceTimersByTimeAsync(1000 * seconds);

  // Of the checkout.
  expect(dismiss).toHaveBeenCalled();
  expect(present).toHaveBeenCalledTimes(alerts);
  const alert = { header: 'Ten tokens', message: 'Yours: &lt;7&gt;' };
  if (alerts) expect(present).toHaveBeenCalledWith(expect.objectContaining(alert));
  expect(navigate).toHaveBeenCalledTimes(alerts ? 2 : 1);
  expect(navigate).toHaveBeenCalledWith(['/bought', { id: 7 }], { replaceUrl: true });
});

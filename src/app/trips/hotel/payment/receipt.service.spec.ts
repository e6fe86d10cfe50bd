/*
 * Checks which way of the browser opens a receipt on each platform. The platform must be provided
 * before the service is injected, because the service reads its name once, when created.
 */
import { TestBed } from '@angular/core/testing';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';
import { ReceiptService } from './receipt.service';

it.each([
  ['android', 'openWindow'],
  ['ios', 'openUrl'],
])('on %s a receipt is shown by %s', (name, way) => {
  const browser = { openUrl: vi.fn(), openWindow: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformService, useValue: { name } },
      { provide: BrowserService, useValue: browser },
    ],
  });
  TestBed.inject(ReceiptService).open('https://orvo.example/receipt');
  // Collects the calls of both ways, so a second opening by the other way would fail too.
  const opened = Object.entries(browser).flatMap(([way, { mock }]) => mock.calls.map(([url]) => [way, url]));
  expect(opened).toEqual([[way, 'https://orvo.example/receipt']]);
});

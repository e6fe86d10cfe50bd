/*
 * Watches `window.open` to see which addresses `BrowserService` lets through, by either of its two
 * methods.
 */
import { TestBed } from '@angular/core/testing';
import { BrowserService } from './browser.service';

describe('BrowserService', () => {
  it('opens web addresses at once, so that no browser blocks the window, and nothing else', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const browser = TestBed.inject(BrowserService);

    // Not awaited: the window must open within the same tick, while the browser still links it to
    // the tap.
    void browser.openUrl('https://example.com/receipt');
    expect(open).toHaveBeenLastCalledWith('https://example.com/receipt', '_blank', 'noopener');
    browser.openWindow('HTTP://example.com', '_system', 'location=no');
    expect(open).toHaveBeenLastCalledWith('HTTP://example.com', '_system', 'location=no');

    open.mockClear();
    for (const url of [
      'javascript:steal()',
      ' javascript:steal()',
      'data:text/html,x',
      'file:///etc',
      '/home',
      '',
    ]) {
      // The same refusal is a rejection here, as `openUrl` is async, and a plain throw from
      // `openWindow`.
      await expect(browser.openUrl(url), url).rejects.toThrow();
      expect(() => browser.openWindow(url, '_system'), url).toThrow();
    }
    expect(open).not.toHaveBeenCalled();
  });
});

import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { BrowserOptions, ErrorEvent } from '@sentry/browser';
import { environment } from '@app/core/settings/environment';
import { ErrorReporter } from './error-reporter';

const { captureException, starts } = vi.hoisted(() => ({
  captureException: vi.fn(),
  starts: [] as BrowserOptions[],
}));
vi.mock('@sentry/browser', () => ({
  captureException,
  init: (options: BrowserOptions) => starts.push(options),
  linkedErrorsIntegration: () => undefined,
  dedupeIntegration: () => undefined,
}));

const settings = environment as { sentryDSN: string };

describe('ErrorReporter', () => {
  let reporter: ErrorReporter;

  beforeEach(() => {
    captureException.mockClear();
    settings.sentryDSN = 'https://key@errors.example.com/1';
    reporter = TestBed.inject(ErrorReporter);
  });
  afterEach(() => (settings.sentryDSN = ''));

  it('reports errors with the member whom they met', async () => {
    const failure = new Error('no analytics');
    reporter.setUser({ id: 42, username: '4711', airlineCode: 'UA' });
    await reporter.capture(failure, 'sign_up');
    await reporter.capture(failure);
    expect(starts).toHaveLength(1);
    expect(captureException).toHaveBeenNthCalledWith(1, failure, {
      user: { id: 42, username: '4711', airlineCode: 'UA' },
      tags: { event_id: 'sign_up' },
    });
  });

  it('reports of a failed request neither its body nor its tokens', async () => {
    const url = 'https://api.example.com/sso/token-info.json?sso_token=s3cret';
    await reporter.capture(new HttpErrorResponse({ url, status: 500, error: { email: 'ada@example.com' } }));
    const [thrown] = captureException.mock.calls[0];
    expect(Object.keys(thrown)).toEqual([]);

    const [{ beforeSend }] = starts;
    const event = { exception: { values: [{ value: thrown.message }] } } as ErrorEvent;
    const sent = JSON.stringify(await beforeSend!(event, {}));
    expect(sent).toContain('/sso/token-info.json');
    expect(sent).not.toContain('s3cret');
  });

  it('fails nobody when the service is out of reach', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    captureException.mockImplementationOnce(() => {
      throw new Error('blocked');
    });
    await expect(reporter.capture(new Error('any'))).resolves.toBeUndefined();
  });
});

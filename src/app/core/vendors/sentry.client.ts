import { captureException, dedupeIntegration, init, linkedErrorsIntegration } from '@sentry/browser';
import { masked } from '@app/core/privacy/masked';
import { environment } from '@app/core/settings/environment';
import { version } from '../../../../package.json';

init({
  dsn: environment.sentryDSN,
  release: version,
  // Just the error: the addresses, clicks and requests that the SDK would add can hold tokens.
  defaultIntegrations: [linkedErrorsIntegration(), dedupeIntegration()],
  beforeSend: (event) => {
    event.exception?.values?.forEach((thrown) => (thrown.value = masked(thrown.value) as string));
    return event;
  },
});

export { captureException };

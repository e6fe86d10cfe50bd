import { computed, Signal } from '@angular/core';
import { translate } from '@ngx-translate/core';

/** The name of a reason for travel, or the code of an unknown one. Call it where a component injects. */
export function reasonName(code: () => string | undefined): Signal<string | undefined> {
  const names = translate('flights.travel_reason_options') as Signal<Record<string, string>>;
  return computed(() => names()[code() ?? ''] ?? code());
}

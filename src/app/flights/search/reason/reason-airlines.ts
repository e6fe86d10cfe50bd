import { computed, inject, Signal, signal } from '@angular/core';
import { ApiError, isRefusal } from '@app/core/http/failed-response';
import { OwnRequest } from '@app/core/store/own-request';
import { TransportingAirline } from '../flight-search.model';
import { SearchFormService } from '../form-data/search-form.service';

/** On which airlines one can list for the reason that was chosen last. Make it where a component injects. */
export class ReasonAirlines {
  private readonly searchFormService = inject(SearchFormService);
  private readonly request = new OwnRequest((reasonForTravel: string) =>
    this.searchFormService.getAirlinesByReasonForTravel(reasonForTravel),
  );
  private readonly reason = signal('');

  /** Undefined until those of the reason have come. */
  readonly list = computed(() =>
    this.reason() ? this.request.answer()?.transportingAirlines : this.withoutReason(),
  );
  readonly failure = this.request.failure.asReadonly();

  /** `onRefusal` hears when the API says no, at once: a page that shows again later has nothing to do with it. */
  constructor(
    private readonly withoutReason: Signal<TransportingAirline[]>,
    private readonly onRefusal: (error: ApiError | null) => void,
  ) {}

  load(reasonForTravel: string): void {
    this.reason.set(reasonForTravel);
    this.request.answer.set(undefined);
    this.request.send(reasonForTravel);
    void this.hearRefusal();
  }

  /** Asks once more for what has not come. */
  retry(): void {
    if (!this.failure()) return;
    this.request.retry();
    void this.hearRefusal();
  }

  private async hearRefusal(): Promise<void> {
    await this.request.ended;
    const failure = this.failure();
    if (failure && isRefusal(failure)) this.onRefusal(failure.error);
  }
}

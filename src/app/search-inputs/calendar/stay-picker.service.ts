import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { StayDays } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { Degrees } from '@app/search-inputs/maps/map.model';
import { CalendarModalOptions, CalendarResult, DateRange } from './calendar.model';
import { DemandCalendarService } from './demand-calendar.service';

const loadCalendar = () => import('./calendar-modal.component').then((m) => m.CalendarModalComponent);
const loadDemandCalendar = () =>
  import('./calendar-demand-modal.component').then((m) => m.CalendarDemandModalComponent);

/** Lets the member pick the days of a stay, or of whatever else has a first and a last one. */
@Injectable({ providedIn: 'root' })
export class StayPickerService {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly demandCalendarService = inject(DemandCalendarService);

  constructor() {
    inject(BackgroundService).fetchAhead(loadDemandCalendar);
  }

  /** Around a place, each day shows how strongly it is searched there. */
  async pick(
    { checkinIso, checkoutIso }: StayDays,
    more: Partial<CalendarModalOptions> = {},
    place?: { latitude: Degrees; longitude: Degrees },
  ): Promise<StayDays | undefined> {
    const options: Partial<CalendarModalOptions> = {
      pickMode: 'range',
      defaultDateRange: { from: checkinIso, to: checkoutIso },
      defaultScrollTo: checkinIso,
      closeLabel: this.translate.instant('close'),
      doneLabel: this.translate.instant('select_dates'),
      ...more,
    };
    const dialogue = { heading: _('choose_dates'), cssClass: 'ignores-taps' };
    const picked = await (place
      ? this.dialogues.open(loadDemandCalendar(), {
          ...dialogue,
          inputs: { options, demandCalendarService: this.demandCalendarService, ...place },
        })
      : this.dialogues.open(loadCalendar(), { ...dialogue, inputs: { options } }));
    if (!picked) return undefined;
    const { from, to } = picked as DateRange<CalendarResult>;
    return { checkinIso: from.string, checkoutIso: to.string };
  }
}

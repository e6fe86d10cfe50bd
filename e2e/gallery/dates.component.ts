import { JsonPipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CalendarDemandModalComponent } from '@app/search-inputs/calendar/calendar-demand-modal.component';
import { CalendarModalComponent } from '@app/search-inputs/calendar/calendar-modal.component';
import { CalendarModalOptions } from '@app/search-inputs/calendar/calendar.model';
import { CalendarModule } from '@app/search-inputs/calendar/calendar.module';
import { DemandCalendarService } from '@app/search-inputs/calendar/demand-calendar.service';
import { OpenersComponent } from './openers.component';

const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

/** The date picker as each search opens it. */
@Component({
  selector: 'orvo-gallery-dates',
  imports: [CalendarModule, JsonPipe, OpenersComponent],
  template: `
    <orvo-openers [openers]="openers" />
    <orvo-calendar [options]="{ pickMode: 'range' }" (change)="inline.set($event)" />
    <pre>{{ inline() | json }}</pre>
  `,
})
export class DatesGalleryComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  private readonly demandCalendarService = inject(DemandCalendarService);

  protected readonly inline = signal<unknown>(undefined);
  private readonly stay = { from: inDays(5), to: inDays(9) };

  protected readonly openers: Record<string, () => unknown> = {
    'Hotel dates': () =>
      this.dialogues.open(CalendarModalComponent, {
        heading: 'choose_dates',
        inputs: { options: this.hotelOptions() },
        backdropDismiss: false,
      }),
    'Hotel dates with demand': () =>
      this.dialogues.open(CalendarDemandModalComponent, {
        heading: 'choose_dates',
        inputs: {
          options: this.hotelOptions(),
          demandCalendarService: this.demandCalendarService,
          latitude: 38.7223,
          longitude: -9.1393,
        },
        backdropDismiss: false,
      }),
    'Hotel dates in the past': () =>
      this.open({
        ...this.labels(),
        pickMode: 'range',
        defaultDateRange: { from: inDays(-9), to: inDays(-5) },
      }),
    'Flight there and back': () =>
      this.open({
        doneLabel: this.labels().doneLabel,
        pickMode: 'range',
        from: inDays(0),
        to: inDays(90),
        defaultDate: inDays(5),
        defaultDateRange: this.stay,
      }),
    'Flight one way': () =>
      this.open({ pickMode: 'single', from: inDays(0), to: inDays(90), defaultDate: inDays(5) }),
    'Trip insurance dates': () =>
      this.open({
        pickMode: 'range',
        from: inDays(0),
        to: inDays(99),
        defaultDate: inDays(0),
        defaultDateRange: this.stay,
      }),
    'Car dates': () =>
      this.dialogues.open(CalendarModalComponent, {
        heading: 'choose_dates',
        inputs: { options: { ...this.labels(), pickMode: 'range', defaultDateRange: this.stay } },
        backdropDismiss: false,
      }),
    'Up to three dates': () =>
      this.open({ ...this.labels(), pickMode: 'multi', defaultDates: [inDays(5)], maxMultiDates: 3 }),
  };

  private open(options: Partial<CalendarModalOptions>): unknown {
    return this.dialogues.open(CalendarModalComponent, { heading: 'choose_dates', inputs: { options } });
  }

  private hotelOptions(): Partial<CalendarModalOptions> {
    return {
      ...this.labels(),
      pickMode: 'range',
      from: dayjs().startOf('day').subtract(1, 'day').toDate(),
      defaultDateRange: this.stay,
      daysConfig: [],
    };
  }

  private labels() {
    return {
      closeLabel: this.translate.instant('close'),
      doneLabel: this.translate.instant('select_dates'),
    };
  }
}

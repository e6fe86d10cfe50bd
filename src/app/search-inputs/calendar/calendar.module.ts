import { ModuleWithProviders, NgModule } from '@angular/core';
import { CalendarDemandModalComponent } from './calendar-demand-modal.component';
import { CalendarModalComponent } from './calendar-modal.component';
import { CalendarMonthPickerComponent } from './calendar-month-picker.component';
import { CalendarMonthComponent } from './calendar-month.component';
import { CalendarWeekComponent } from './calendar-week.component';
import { CalendarComponent } from './calendar.component';
import { CalendarModalOptions, DEFAULT_CALENDAR_MODAL_OPTIONS } from './calendar.model';

const parts = [
  CalendarComponent,
  CalendarDemandModalComponent,
  CalendarModalComponent,
  CalendarMonthComponent,
  CalendarMonthPickerComponent,
  CalendarWeekComponent,
];

/** The whole date picker. With `forRoot`, these options lie under those of every caller. */
@NgModule({ imports: parts, exports: parts })
export class CalendarModule {
  static forRoot(options: Partial<CalendarModalOptions> = {}): ModuleWithProviders<CalendarModule> {
    return {
      ngModule: CalendarModule,
      providers: [{ provide: DEFAULT_CALENDAR_MODAL_OPTIONS, useValue: options }],
    };
  }
}

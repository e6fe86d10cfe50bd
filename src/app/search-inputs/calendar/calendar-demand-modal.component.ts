import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonPopover } from '@ionic/angular/ion-popover';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';
import { catchError, EMPTY, finalize, map, take } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CalendarModalComponent } from './calendar-modal.component';
import { CalendarModalOptions, CalendarPick, DayConfig } from './calendar.model';
import { DemandCalendarService } from './demand-calendar.service';
import { DemandDay } from './demand-day.model';

/** In milliseconds. Who waits longer picks without marks. */
const PATIENCE = 3000;

const buildDays = (list: DemandDay[]): DayConfig[] =>
  list.map(({ check_in, demand }) => ({ date: check_in, marked: false, demandLevel: demand }));

/** The date picker that marks how strongly each day is searched around a place. */
@Component({
  selector: 'orvo-calendar-demand-modal',
  imports: [CalendarModalComponent, IonPopover, PAGE_PARTS],
  templateUrl: './calendar-demand-modal.component.html',
  styleUrl: './calendar-demand-modal.component.scss',
})
export class CalendarDemandModalComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);

  readonly options = input<Partial<CalendarModalOptions>>({});
  readonly demandCalendarService = input<Pick<DemandCalendarService, 'get'>>();
  readonly latitude = input<string | number>('');
  readonly longitude = input<string | number>('');
  readonly cheaperText = input('Cheaper');
  readonly averageText = input('Average');
  readonly higherText = input('Higher');

  protected readonly loading = signal(true);
  private readonly demandDays = signal<DayConfig[] | undefined>(undefined);
  protected readonly markedOptions = computed(() => {
    const daysConfig = this.demandDays();
    return daysConfig ? { ...this.options(), daysConfig } : this.options();
  });
  protected readonly explained = signal<Event | undefined>(undefined);

  /** The picker within does it. */
  readonly dismiss = dismissal<CalendarPick>();

  constructor() {
    addIcons({ informationCircleOutline });
  }

  ngOnInit(): void {
    const showDays = () => this.loading.set(false);
    setTimeout(showDays, PATIENCE);
    const demand = this.demandCalendarService()?.get(this.latitude(), this.longitude()) ?? EMPTY;
    demand
      .pipe(
        take(1),
        map(buildDays),
        catchError(() => EMPTY),
        finalize(showDays),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((days) => this.demandDays.set(days));
  }
}

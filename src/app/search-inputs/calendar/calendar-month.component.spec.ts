import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setInputs } from '@app/testing/set-inputs';
import { CalendarMonthComponent } from './calendar-month.component';
import { CalendarDay, PickedDays, PickMode } from './calendar.model';
import { CalendarService } from './calendar.service';

describe('CalendarMonthComponent', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  /** March 2026, from the 5th on. */
  function showMonth(inputs: Record<string, unknown>) {
    const service = TestBed.inject(CalendarService);
    const options = service.safeOpt({
      from: '2026-03-05',
      showAdjacentMonthDay: false,
      daysConfig: [{ date: '2026-03-10', demandLevel: 'High' }],
    });
    const picked = signal<PickedDays>([null, null]);
    const fixture = TestBed.createComponent(CalendarMonthComponent);
    const said: string[] = [];
    const report = (name: string) => (day: CalendarDay) => said.push(`${name} ${day.title}`);
    fixture.componentInstance.selectStart.subscribe(report('start'));
    fixture.componentInstance.selectEnd.subscribe(report('end'));
    fixture.componentInstance.change.subscribe((days) => picked.set(days));
    const [month] = service.createMonthsByPeriod('2026-03', 1, options);
    setInputs(fixture, { month, picked, ...inputs });
    fixture.detectChanges();
    const days: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
    return {
      said,
      days,
      tap(...numbers: number[]) {
        for (const number of numbers) days[number - 1].click();
        fixture.detectChanges();
      },
      picked: () =>
        picked()
          .map((day) => day?.title ?? '-')
          .join(' '),
    };
  }

  it.each<[PickMode, string, number[], string, string?]>([
    ['single', 'the last tap', [10, 14], '14 -'],
    ['single', 'no closed day', [10, 4], '10 -'],
    ['range', 'a start alone', [10], '10 -', 'start 10'],
    ['range', 'forwards', [10, 14], '10 14', 'start 10, end 14'],
    ['range', 'backwards', [14, 10], '10 14', 'start 14, end 14, start 10'],
    ['range', 'one day, tapped twice', [10, 10], '10 10', 'start 10, end 10, start 10'],
    ['range', 'a new start by the third tap', [10, 14, 20], '20 -', 'start 10, end 14, start 20'],
    ['multi', 'three of three', [10, 7, 20], '10 7 20'],
    ['multi', 'no fourth of three', [10, 7, 20, 21], '10 7 20'],
    ['multi', 'another for one that was taken back', [10, 7, 20, 7, 21], '10 20 21'],
    ['multi', 'none when all are taken back', [10, 10], ''],
  ])('picks in "%s" mode %s', (pickMode, _case, taps, expected, said = '') => {
    const month = showMonth({ pickMode, maxMultiDates: 3 });
    month.tap(...taps);
    expect(month.picked()).toBe(expected);
    expect(month.said.join(', ')).toBe(said);
  });

  it('changes nothing when it is only there to read', () => {
    const month = showMonth({ readonly: true });
    month.tap(10);
    expect(month.picked()).toBe('- -');
  });

  it('tells of each day its date, its demand and how it is picked', () => {
    const month = showMonth({ pickMode: 'range' });
    const name = (day: number) => month.days[day - 1].ariaLabel;
    month.tap(14);
    expect(name(14)).toBe('March 14, 2026, calendar.start');
    month.tap(10);
    expect([4, 10, 11, 14].map(name)).toEqual([
      'March 04, 2026',
      'March 10, 2026, calendar.high_demand, calendar.start',
      'March 11, 2026, calendar.between',
      'March 14, 2026, calendar.end',
    ]);
    expect(month.days[3].ariaDisabled).toBe('true');
  });

  it('draws the days that lie between picks in other months', () => {
    const service = TestBed.inject(CalendarService);
    const day = (date: string) =>
      service.createCalendarDay(new Date(`${date}T00:00`).getTime(), service.safeOpt());
    const between = (from: string, to: string) => {
      const { days } = showMonth({ pickMode: 'range', picked: signal([day(from), day(to)]) });
      return days.filter(({ parentElement }) => parentElement?.classList.contains('between')).length;
    };
    expect(between('2026-02-27', '2026-04-02')).toBe(31);
    expect(between('2026-02-20', '2026-02-27')).toBe(0);
    expect(between('2026-03-30', '2026-04-02')).toBe(1);
  });
});

import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CalendarComponent } from './calendar.component';

describe('CalendarComponent', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 10, 12) });
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
  });

  function show(options: object, inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(CalendarComponent);
    const { componentInstance: calendar, nativeElement: element } = fixture;
    setInputs(fixture, { options, ...inputs });
    const values: unknown[] = [];
    const months: string[] = [];
    calendar.registerOnChange((value) => values.push(value));
    calendar.monthChange.subscribe(({ oldMonth, newMonth }) =>
      months.push(`${oldMonth.string} ${newMonth.string}`),
    );
    fixture.detectChanges();
    return {
      calendar,
      values,
      months,
      title: () => element.querySelector('header > :first-child').textContent.trim(),
      picked: () =>
        [...element.querySelectorAll('.on-selected')].map((day) => day.textContent.trim()).join(' '),
      write(value: unknown) {
        calendar.writeValue(value as string);
        fixture.detectChanges();
      },
      /** By its name. A button that is switched off takes none. */
      tap(...names: string[]) {
        for (const name of names) {
          const button = element.querySelector(`:is(button, ion-button)[aria-label^="${name}"]`);
          if (!button.disabled) button.click();
          fixture.detectChanges();
        }
      },
    };
  }

  const [fifth, seventh] = [new Date(2026, 2, 5), new Date(2026, 2, 7)];
  it.each([
    ['string', 'DD.MM.YYYY', '05.03.2026', '07.03.2026'],
    ['time', '', fifth.getTime(), seventh.getTime()],
    ['date', '', fifth, seventh],
    ['dayjs', '', dayjs(fifth), dayjs(seventh)],
    ['object', '', dayjs(fifth).toObject(), dayjs(seventh).toObject()],
  ])('reads and writes days as "%s"', (type, format, from, to) => {
    const { write, title, picked, tap, values } = show({ pickMode: 'range' }, { type, format });
    write({ from, to });
    expect([title(), picked()]).toEqual(['Mar 2026', '5 7']);
    tap('March 07', 'March 05');
    expect(values).toEqual([{ from, to }]);
    for (const nothing of [null, {}, { from: 'soon' }]) {
      write(nothing);
      expect(picked()).toBe('');
    }
  });

  it('hands out one day, or all that are picked', () => {
    const single = show({ pickMode: 'single' });
    single.tap('January 12', 'January 14');
    expect(single.values).toEqual(['2026-01-12', '2026-01-14']);
    const multi = show({ pickMode: 'multi' });
    multi.write(['2026-01-20']);
    multi.tap('January 12,', 'January 20,');
    expect(multi.values).toEqual([['2026-01-20', '2026-01-12'], ['2026-01-12']]);
  });

  it('turns the months between the first and the last open day', () => {
    const calendar = show({ to: '2026-03-15' });
    calendar.tap('calendar.previous');
    expect(calendar.title()).toBe('Jan 2026');
    calendar.tap('calendar.next', 'calendar.next', 'calendar.next', 'calendar.next');
    expect(calendar.title()).toBe('Apr 2026');
    expect(calendar.months).toEqual([
      '2026-01-01 2026-02-01',
      '2026-02-01 2026-03-01',
      '2026-03-01 2026-04-01',
    ]);
  });

  it('shows the month that the page asks for', () => {
    const { calendar } = show({});
    calendar.setViewDate('2026-05-17');
    expect(calendar.getViewDate()).toBe('2026-05-01');
  });

  it('leads to any month of any year through the list of months', () => {
    const calendar = show({ monthPickerFormat: [] });
    calendar.tap('January 2026', 'calendar.next', 'calendar.next');
    expect(calendar.months).toEqual([]);
    calendar.tap('June');
    expect(calendar.title()).toBe('Jun 2028');
    expect(calendar.months).toEqual(['2028-01-01 2028-06-01']);
  });
});

import { TestBed } from '@angular/core/testing';
import { CalendarDay, CalendarModalOptions, CalendarMonth, DateInput } from './calendar.model';
import { CalendarService } from './calendar.service';

describe('CalendarService', () => {
  const service = () => TestBed.inject(CalendarService);
  const month = (date: string, options: Partial<CalendarModalOptions> = {}): CalendarMonth =>
    service().createMonthsByPeriod(date, 1, service().safeOpt({ from: '2020-01-01', ...options }))[0];
  const own = ({ days }: CalendarMonth) =>
    days.filter((day): day is CalendarDay => !!day && !day.isLastMonth && !day.isNextMonth);

  it.each<[string, string, Partial<CalendarModalOptions>, string]>([
    ['from a Wednesday on', '2026-04', {}, '29 30 31 | 1 ... 30 | 1 2'],
    ['without its neighbours', '2026-04', { showAdjacentMonthDay: false }, '- - - | 1 ... 30 |'],
    ['from a Sunday on', '2026-02', {}, '| 1 ... 28 |'],
    [
      'from a Sunday on, in weeks that begin on Monday',
      '2026-02',
      { weekStart: 1, showAdjacentMonthDay: false },
      '- - - - - - | 1 ... 28 |',
    ],
    ['between two years', '2027-01', {}, '27 28 29 30 31 | 1 ... 31 | 1 2 3 4 5 6'],
  ])('fills the weeks of a month %s', (_case, date, options, expected) => {
    const { days } = month(date, options);
    const titles = (which: (day: CalendarDay | null) => boolean) =>
      days.filter(which).map((day) => day?.title ?? '-');
    const [first, ...others] = titles((day) => !!day && !day.isLastMonth && !day.isNextMonth);
    const before = titles((day) => !day || day.isLastMonth).join(' ');
    const after = titles((day) => !!day?.isNextMonth).join(' ');
    expect(`${before} | ${first} ... ${others.at(-1)} | ${after}`.trim()).toBe(expected);
  });

  it.each<[string, Partial<CalendarModalOptions>, string]>([
    ['before the first', { from: new Date(2026, 2, 10, 10) }, '10-31'],
    ['after the last', { from: '2026-03-10', to: new Date(2026, 2, 20, 9) }, '10-20'],
    ['of a weekday', { from: '2026-03-26', disableWeeks: [0, 6] }, '26-27 30-31'],
    [
      'that are closed one by one',
      { from: '2026-03-28', daysConfig: [{ date: '2026-03-30', disable: true }] },
      '28-29 31-31',
    ],
    [
      'but those that are opened',
      { from: '2026-03-30', daysConfig: [{ date: '2026-03-02', disable: false }] },
      '2-2 30-31',
    ],
    ['of no kind when one may go back', { from: '2026-03-30', canBackwardsSelected: true }, '1-31'],
  ])('closes the days %s', (_case, options, expected) => {
    const open = own(month('2026-03', options)).flatMap((day, index) => (day.disable ? [] : index + 1));
    const blocks = open
      .filter((day) => !open.includes(day - 1))
      .map((first) => `${first}-${open.find((day) => day >= first && !open.includes(day + 1))}`);
    expect(blocks.join(' ')).toBe(expected);
  });

  it('marks a day by the first of its settings', () => {
    const daysConfig = [
      { date: new Date(2026, 2, 5, 18), demandLevel: 'High', title: 'V', marked: true },
      { date: '2026-03-05', demandLevel: 'Low' },
    ];
    const days = own(month('2026-03', { daysConfig, defaultSubtitle: '$' }));
    expect(days[4]).toMatchObject({ title: 'V', subTitle: '$', demandLevel: 'High', marked: true });
    expect(days[5]).toMatchObject({ title: '6', demandLevel: undefined, marked: false });
  });

  it('takes what a caller leaves open from the defaults', () => {
    const options = service().safeOpt({ to: undefined, maxMultiDates: null, defaultDate: '', step: 6 });
    expect(options).toMatchObject({
      to: 0,
      maxMultiDates: null,
      defaultDate: null,
      step: 6,
      doneLabel: 'DONE',
    });
    expect(options.defaultScrollTo).toBe(options.from);
  });

  it('hands out days as text, date and number', () => {
    const time = new Date(2025, 2, 5).getTime();
    expect(service().multiFormat(time)).toEqual({
      time,
      unix: time / 1000,
      dateObj: new Date(2025, 2, 5),
      string: '2025-03-05',
      years: 2025,
      months: 3,
      date: 5,
    });
  });

  describe.each(['Africa/Cairo', 'America/New_York'])('in %s', (zone) => {
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    it('holds each day of two years once, and gives back the day that was picked', () => {
      expect(Intl.DateTimeFormat().resolvedOptions().timeZone).toBe(zone);
      const months = service().createMonthsByPeriod(
        '2026-01-01',
        24,
        service().safeOpt({ from: '2026-01-01' }),
      );
      const texts = months.flatMap(own).map(({ time }) => service().multiFormat(time).string);
      const expected = Array.from({ length: 730 }, (_day, index) =>
        new Date(Date.UTC(2026, 0, 1 + index)).toISOString().slice(0, 10),
      );
      expect(texts).toEqual(expected);
    });

    it.each<DateInput>(['2026-04-24', '2026-11-01'])('opens the days from %s on', (from) => {
      const day = Number(String(from).slice(-2));
      const open = own(month(String(from), { from })).filter(({ disable }) => !disable);
      expect(open[0].title).toBe(String(day));
    });
  });
});

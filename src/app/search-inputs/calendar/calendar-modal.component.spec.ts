import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CalendarModalComponent } from './calendar-modal.component';
import { CalendarModalOptions } from './calendar.model';

describe('CalendarModalComponent', () => {
  const dismiss = vi.fn();

  beforeEach(() => {
    dismiss.mockClear();
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
  });

  function open(options: Partial<CalendarModalOptions>) {
    const fixture = TestBed.createComponent(CalendarModalComponent);
    fixture.componentRef.setInput('options', { from: '2026-01-20', ...options });
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    const text = (selector: string) =>
      [...page.querySelectorAll(selector)].map((part) => part.textContent.trim());
    return {
      months: () => text('h2'),
      ends: () => text('[role=status] span').join(' - '),
      done: () => page.querySelector<HTMLIonButtonElement>('ion-footer ion-button'),
      tap(...days: string[]) {
        for (const day of days)
          page.querySelector<HTMLElement>(`[aria-label^="January ${day}, 2026"]`)?.click();
        fixture.detectChanges();
      },
      scrollToEnd() {
        const scroll = page.querySelector<HTMLIonInfiniteScrollElement>('ion-infinite-scroll');
        scroll?.dispatchEvent(new CustomEvent('ionInfinite'));
        fixture.detectChanges();
        return scroll?.disabled;
      },
    };
  }

  it.each<[string, Partial<CalendarModalOptions>, number, string]>([
    ['eleven months', {}, 11, 'Jan 2026'],
    ['no fewer by a small step', { step: 6 }, 11, 'Jan 2026'],
    ['more by a large one', { step: 24, monthFormat: 'MMMM yyyy' }, 23, 'January 2026'],
    ['those until the day to begin with, too', { defaultScrollTo: '2026-03-15' }, 14, 'Jan 2026'],
    ['three earlier ones where one may go back', { canBackwardsSelected: true }, 14, 'Oct 2025'],
  ])('begins with %s', (_case, options, count, first) => {
    const months = open(options).months();
    expect(months).toHaveLength(count);
    expect(months[0]).toBe(first);
  });

  it('loads three months at a time until the last open day', () => {
    const calendar = open({ to: '2026-12-20' });
    expect(calendar.scrollToEnd()).toBe(false);
    expect(calendar.months().at(-1)).toBe('Feb 2027');
    expect(calendar.scrollToEnd()).toBe(true);
    expect(calendar.months().at(-1)).toBe('Feb 2027');
  });

  const day = (string: string) => expect.objectContaining({ string });
  it.each<[string, Partial<CalendarModalOptions>, string[], unknown]>([
    ['a day', { pickMode: 'single' }, ['22'], day('2026-01-22')],
    ['a range', { pickMode: 'range' }, ['25', '22'], { from: day('2026-01-22'), to: day('2026-01-25') }],
    [
      'a start alone where that is enough',
      { pickMode: 'range', defaultEndDateToStartDate: true },
      ['22'],
      { from: day('2026-01-22'), to: day('2026-01-22') },
    ],
    ['several days', { pickMode: 'multi' }, ['25', '22'], [day('2026-01-25'), day('2026-01-22')]],
  ])('closes with %s', (_case, options, taps, expected) => {
    const calendar = open(options);
    expect(calendar.done()?.disabled).toBe(true);
    calendar.tap(...taps);
    calendar.done()?.click();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(expected);

    open({ ...options, autoDone: true }).tap(...taps);
    expect(dismiss).toHaveBeenCalledTimes(options.pickMode === 'multi' ? 1 : 2);
  });

  it('says where a range begins and ends', () => {
    const calendar = open({ pickMode: 'range', defaultDateRange: { from: '2026-01-06', to: '2026-02-01' } });
    expect(calendar.ends()).toBe('Tue, Jan 6th - Sun, Feb 1st');
    calendar.tap('21');
    expect(calendar.ends()).toBe('Wed, Jan 21st - End Date');
  });

  it('begins without a day that cannot be read', () => {
    const calendar = open({ pickMode: 'range', defaultDateRange: { from: 'Invalid Date', to: '' } });
    expect(calendar.ends()).toBe('Start Date - End Date');
  });
});

import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, Subject, throwError } from 'rxjs';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CalendarDemandModalComponent } from './calendar-demand-modal.component';
import { DemandDay } from './demand-day.model';

describe('CalendarDemandModalComponent', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now: new Date(2026, 0, 10) });
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
  });

  function open(answer?: Observable<DemandDay[]>) {
    const get = vi.fn(() => answer ?? NEVER);
    const fixture = TestBed.createComponent(CalendarDemandModalComponent);
    const inputs = {
      options: {
        pickMode: 'range',
        closeLabel: 'Close',
        daysConfig: [{ date: '2026-01-12', demandLevel: 'Low' }],
      },
      demandCalendarService: answer && { get },
      latitude: 38.7,
      longitude: '',
    };
    setInputs(fixture, inputs);
    fixture.detectChanges();
    return {
      get,
      fixture,
      /** The days with a mark; nothing while there are no days. */
      marked(): string | undefined {
        fixture.detectChanges();
        const page: HTMLElement = fixture.nativeElement;
        expect(page.querySelector('ion-button')?.textContent).toContain('Close');
        if (!page.querySelector('.days-btn')) return undefined;
        const days = page.querySelectorAll('.days-btn.demand');
        return [...days]
          .map(({ className, textContent }) => `${textContent.trim()} ${/day-\w+/.exec(className)}`)
          .join();
      },
    };
  }

  it('shows the months with the marks of the place', () => {
    const answer = new Subject<DemandDay[]>();
    const calendar = open(answer);
    expect(calendar.get).toHaveBeenCalledExactlyOnceWith(38.7, '');
    expect(calendar.marked()).toBeUndefined();
    answer.next([
      { check_in: '2026-01-05', demand: 'High' },
      { check_in: '2026-01-20', demand: 'Medium' },
      { check_in: '2026-01-21', demand: 4 as unknown as 'High' },
    ]);
    expect(calendar.marked()).toBe('5 day-high,20 day-medium,21 day-4');
  });

  it.each<[string, Observable<DemandDay[]> | undefined]>([
    ['without a service', undefined],
    ['when it fails', throwError(() => new Error('500'))],
  ])('shows them at once %s', (_case, answer) => {
    expect(open(answer).marked()).toBe('12 day-low');
  });

  it('waits three seconds, and adds what comes later to what is picked and shown', () => {
    const answer = new Subject<DemandDay[]>();
    const calendar = open(answer);
    vi.advanceTimersByTime(2999);
    expect(calendar.marked()).toBeUndefined();
    vi.advanceTimersByTime(1);
    expect(calendar.marked()).toBe('12 day-low');

    const day: HTMLElement = calendar.fixture.nativeElement.querySelector('[aria-label^="January 20,"]');
    day.click();
    answer.next([{ check_in: '2026-01-20', demand: 'High' }]);
    expect(calendar.marked()).toBe('20 day-high');
    expect(day.isConnected && day.classList.contains('on-selected')).toBe(true);
  });

  it('asks no more once it is closed', () => {
    const answer = new Subject<DemandDay[]>();
    open(answer).fixture.destroy();
    expect(answer.observed).toBe(false);
  });
});

import {
  afterEveryRender,
  ApplicationRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import dayjs, { Dayjs } from 'dayjs';

const steps: Record<string, (day: Dayjs, weekStart: number) => Dayjs> = {
  ArrowLeft: (day) => day.subtract(1, 'day'),
  ArrowRight: (day) => day.add(1, 'day'),
  ArrowUp: (day) => day.subtract(1, 'week'),
  ArrowDown: (day) => day.add(1, 'week'),
  PageUp: (day) => day.subtract(1, 'month'),
  PageDown: (day) => day.add(1, 'month'),
  Home: (day, weekStart) => day.subtract((day.day() - weekStart + 7) % 7, 'day'),
  End: (day, weekStart) => day.add((weekStart + 6 - day.day()) % 7, 'day'),
};

/** Makes one tab stop of all days within, which keys walk through. */
@Directive({
  selector: '[orvoDayKeys]',
  host: { '(focusin)': 'isUsed = true; stopAt($event.target)', '(keydown)': 'walk($event)' },
})
export class DayKeysDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly app = inject(ApplicationRef);

  readonly weekStart = input(0);
  /** Asks for the month of a day that is not shown. */
  readonly missing = output<number>();

  private stop?: HTMLButtonElement;
  protected isUsed = false;

  constructor() {
    afterEveryRender(() => {
      if (this.isUsed && this.stop?.isConnected) return;
      // Until the member comes here, it is what is picked, which may be drawn later than the first days.
      this.stopAt(this.find('.on-selected') ?? this.find(':not([aria-disabled])') ?? this.find());
    });
  }

  protected stopAt(day: EventTarget | null): void {
    if (!(day instanceof HTMLButtonElement)) return;
    if (this.stop) this.stop.tabIndex = -1;
    this.stop = day;
    day.tabIndex = 0;
  }

  protected walk(event: KeyboardEvent): void {
    const step = steps[event.key];
    const isShortcut = event.altKey || event.ctrlKey || event.metaKey;
    if (!step || isShortcut || event.target !== this.stop) return;
    event.preventDefault();
    const day = step(dayjs(Number(this.stop.value)), this.weekStart())
      .startOf('day')
      .valueOf();
    if (!this.find(`[value="${day}"]`)) {
      this.missing.emit(day);
      // At once: a key that is held down goes on from there.
      this.app.tick();
    }
    this.find(`[value="${day}"]`)?.focus();
  }

  private find(which = ''): HTMLButtonElement | null {
    return this.host.querySelector(`.days-btn${which}`);
  }
}

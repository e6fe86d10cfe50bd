import { Component, effect, inject, signal } from '@angular/core';
import { Config } from '@ionic/angular/config';
import { _, TranslatePipe } from '@ngx-translate/core';

const teasers = [
  {
    heading: _('intro_page.non_rev_flights'),
    lines: [_('intro_page.non_rev_flights_sub_first'), _('intro_page.non_rev_flights_sub_second')],
  },
  { heading: _('hotels'), lines: [_('intro_page.hotels_sub_first'), _('intro_page.hotels_sub_second')] },
  { heading: _('cars'), lines: [_('intro_page.cars_sub_first'), _('intro_page.cars_sub_second')] },
  { heading: _('cruise'), lines: [_('intro_page.cruise_sub_first'), _('intro_page.cruise_sub_second')] },
];

/** What the app is for, one thing at a time. They follow each other in a circle, by themselves or by a swipe. */
@Component({
  selector: 'orvo-teasers',
  imports: [TranslatePipe],
  templateUrl: './teasers.component.html',
  styleUrl: './teasers.component.scss',
})
export class TeasersComponent {
  protected readonly teasers = teasers;
  /** One more with each step ahead, one less with each step back: it never starts again. */
  protected readonly step = signal(0);
  /** How far a finger has pulled them; null while none holds them. */
  protected readonly pull = signal<number | null>(null);

  private grip = 0;

  constructor() {
    if (!inject(Config).getBoolean('animated', true)) return;
    effect((onCleanup) => {
      this.step();
      if (this.pull() !== null) return;
      const next = setTimeout(() => this.step.update((step) => step + 1), 4000);
      onCleanup(() => clearTimeout(next));
    });
  }

  /** Where a teaser stands in the endless row: on its place that is nearest to what shows. */
  protected slot(index: number): number {
    return index + teasers.length * Math.round((this.step() - index) / teasers.length);
  }

  protected hold(event: PointerEvent): void {
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.grip = event.clientX;
    this.pull.set(0);
  }

  protected move(event: PointerEvent): void {
    if (this.pull() !== null) this.pull.set(event.clientX - this.grip);
  }

  protected letGo(): void {
    const pull = this.pull() ?? 0;
    if (Math.abs(pull) > 30) this.step.update((step) => step - Math.sign(pull));
    this.pull.set(null);
  }
}

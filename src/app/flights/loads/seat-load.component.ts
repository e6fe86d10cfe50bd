import { Component, computed, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** From so many free seats on there is hardly a risk. */
const MANY = 10;

/**
 * How many seats are free, with bars that tell it at a glance: `<seat-load text="42 of 264" />`. A share has no bars, and
 * "Not Available" stands as it is. Where one decides by it: `<seat-load class="large">`.
 */
@Component({
  selector: 'seat-load',
  imports: [IonSpinner, TranslatePipe],
  template: `
    @if (isPending()) {
      <ion-spinner name="crescent" [attr.aria-label]="'loading' | translate" />
    } @else if (load(); as load) {
      <span class="seats" [class]="load.level">
        <b>{{ load.free }}</b><span>{{ load.rest }}</span>
      </span>
    } @else {
      {{ text() }}
    }
  `,
  styleUrl: './seat-load.component.scss',
})
export class SeatLoadComponent {
  readonly text = input.required<string>();
  readonly isPending = input(false);

  protected readonly load = computed(() => {
    const [, free, percent, rest] = this.text().match(/^(-?\d+)(%?)( .*|)$/) ?? [];
    return free && { free: free + percent, rest, level: percent ? '' : levelOf(Number(free)) };
  });
}

/** An overbooked flight has less than none. */
function levelOf(free: number): 'high' | 'few' | 'none' {
  if (free >= MANY) return 'high';
  return free > 0 ? 'few' : 'none';
}

import { Component, computed, input } from '@angular/core';

/** The airlines whose marks the app has, in the order of the files. */
const known = ['NV', 'TL', 'MR', 'SY', 'HA', 'DL', 'UA', 'OK', 'F9', 'NK', 'AR', 'BW'];

/** The tail fin of an airline, as large as an icon would be: `<orvo-airline-mark code="NV" />`. */
@Component({
  selector: 'orvo-airline-mark',
  template: `<img [src]="'assets/images/airlines/' + file() + '.svg'" alt="" />`,
  styles: `
    :host {
      display: inline-block;
      width: 1em;
      height: 1em;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class AirlineMarkComponent {
  readonly code = input<string>();

  protected readonly file = computed(() => {
    const number = known.indexOf(this.code()?.toUpperCase() ?? '') + 1;
    return number ? `mark-${String(number).padStart(2, '0')}` : 'NONE';
  });
}

import { Component, computed, input } from '@angular/core';

/** The airlines whose marks the app has, in the order of the files. */
const known = ['NV', 'TL', 'MR', 'SY', 'HA', 'DL', 'UA', 'OK', 'F9', 'NK', 'AR', 'BW'];

/**
 * The tail fin of an airline, as large as an icon would be: `<orvo-airline-mark code="NV" />`. Without a network its
 * place stays empty, where an `<img>` would show that it is broken.
 */
@Component({
  selector: 'orvo-airline-mark',
  template: '',
  styles: `
    :host {
      display: inline-block;
      width: 1em;
      height: 1em;
      background: center / contain no-repeat;
    }
  `,
  host: { '[style.background-image]': 'picture()' },
})
export class AirlineMarkComponent {
  readonly code = input<string>();

  protected readonly picture = computed(() => {
    const number = known.indexOf(this.code()?.toUpperCase() ?? '') + 1;
    const file = number ? `mark-${String(number).padStart(2, '0')}` : 'NONE';
    return `url(assets/images/airlines/${file}.svg)`;
  });
}

import { Component, input } from '@angular/core';

/** One of the app's own icons. Like text it takes its colour and size from its surroundings. */
@Component({
  selector: 'orvo-svg-icon',
  template: `
    <svg aria-hidden="true" [style.color]="color()">
      <use [attr.href]="'assets/images/icons/symbol-defs.svg#' + icon()" />
    </svg>
  `,
  styles: `
    :host {
      display: inline-block;
      width: 1em;
      height: 1em;
    }
    svg {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class SvgIconComponent {
  /** The symbol's id in the sprite. */
  readonly icon = input.required<string>();
  readonly color = input('');
}

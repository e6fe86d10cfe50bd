import { Component, input } from '@angular/core';

/**
 * Where a way begins or ends, in a `.route` of the theme. A day may stand above it, and behind the time how many days
 * later that is: `<orvo-route-end [end]="end"><span>June 08</span><sup>+1</sup></orvo-route-end>`
 */
@Component({
  selector: 'orvo-route-end',
  template: `
    <ng-content />
    <b class="type-time">
      {{ end().time }}<small> {{ end().meridian }}</small>
      <ng-content select="sup" />
    </b>
    <b>{{ end().code }}</b>
    {{ end().city }}
  `,
})
export class RouteEndComponent {
  readonly end = input.required<{ time?: string; meridian?: string; code?: string; city?: string }>();
}

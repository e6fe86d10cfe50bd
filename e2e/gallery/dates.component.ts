import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-dates',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class DatesGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-maps',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class MapsGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

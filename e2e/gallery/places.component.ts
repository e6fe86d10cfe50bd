import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-places',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class PlacesGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-extras',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class ExtrasGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

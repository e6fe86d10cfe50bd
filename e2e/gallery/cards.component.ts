import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-cards',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class CardsGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

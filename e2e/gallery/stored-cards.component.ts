import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-stored-cards',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class StoredCardsGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

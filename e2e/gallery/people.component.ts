import { Component } from '@angular/core';
import { OpenersComponent } from './openers.component';

@Component({
  selector: 'orvo-gallery-people',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class PeopleGalleryComponent {
  protected readonly openers: Record<string, () => unknown> = {};
}

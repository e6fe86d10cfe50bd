import { Component, inject } from '@angular/core';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { GoogleMapService } from '@app/search-inputs/maps/google-map.service';

@Component({
  selector: 'orvo-static-map',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset"><img [src]="address" alt="The middle of Lisbon" /></ion-content>
  `,
  styles: `
    img {
      width: 100%;
    }
  `,
})
export class StaticMapComponent {
  protected readonly address = inject(GoogleMapService).getStaticMap(38.7265, -9.147);
}

import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { MapViewComponent } from '@app/hotels/details/map/map-view.component';
import { SampleHotel } from './hotels-map.component';

/** Hotels with beds. One alone stands on a still map. */
@Component({
  selector: 'orvo-map-view-dialogue',
  imports: [DialogueHeaderComponent, IonContent, MapViewComponent],
  template: `
    <orvo-dialogue-header />
    <ion-content [scrollY]="false">
      <map-view [items]="hotels()" [isInteractive]="hotels().length > 1" [showFab]="hotels().length > 1" />
    </ion-content>
  `,
})
export class MapViewDialogueComponent {
  readonly hotels = input.required<SampleHotel[]>();
}

import { Component, inject, Type } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { HotelsMapComponent, SampleHotel } from './hotels-map.component';
import { MapViewDialogueComponent } from './map-view-dialogue.component';
import { OpenersComponent } from './openers.component';
import { StaticMapComponent } from './static-map.component';

/** Around the middle of Lisbon, each a little farther off. Those without a price keep clear of the others. */
const hotels: SampleHotel[] = Array.from({ length: 60 }, (_, index) => {
  const distance = 0.0042 * Math.sqrt(index < 25 ? index : index + 5);
  const direction = 2.4 * index;
  return {
    name: `Hotel ${index + 1}`,
    display_rate: 87 + ((index * 37) % 170),
    location: {
      latitude: 38.735 + 1.2 * distance * Math.cos(direction),
      longitude: -9.147 + distance * Math.sin(direction),
    },
  };
});

@Component({
  selector: 'orvo-gallery-maps',
  imports: [OpenersComponent],
  template: `<orvo-openers [openers]="openers" />`,
})
export class MapsGalleryComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);

  protected readonly openers: Record<string, () => unknown> = {
    'Hotel results on the map': () => this.openMap(HotelsMapComponent, { hotels }),
    'Map of a hotel': () => this.openMap(MapViewDialogueComponent, { hotels: hotels.slice(0, 1) }),
    'Map of some hotels': () => this.openMap(MapViewDialogueComponent, { hotels }),
    'Static map': () => this.dialogues.open(StaticMapComponent, { heading: 'Static map' }),
  };

  constructor() {
    this.store.dispatch(AppConfigActions.getAppConfig());
  }

  private async openMap(
    map: Type<HotelsMapComponent | MapViewDialogueComponent>,
    inputs: { hotels: SampleHotel[] },
  ): Promise<unknown> {
    // It names the vendor.
    await firstValueFrom(this.store.select(selectAppConfig).pipe(filter(Boolean)));
    return this.dialogues.open(map, { heading: 'Lisbon', cssClass: 'tall', inputs });
  }
}

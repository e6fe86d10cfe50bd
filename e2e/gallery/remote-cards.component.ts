import { Component } from '@angular/core';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { RemoteCardComponent } from '@app/home/remote-cards/remote-card.component';
import { RemoteConfigCardsContainerComponent } from '@app/home/remote-cards/remote-config-cards-container.component';

const pictures = `${location.host}/assets/images/pictures`;
const card = {
  cardName: 'Autumn',
  imageSrc: `${pictures}/coast-dusk.webp`,
  linkUrl: '/hotels',
  primaryText: 'Autumn by the sea, in the quiet weeks after the holidays',
  secondaryText: 'Up to 40% off in 120 hotels',
  tertiaryText: 'Book until October 31',
};
const values: Record<string, unknown> = {
  landingPage: {
    cards: [
      { ...card, template: 'backgroundImage' },
      { ...card, template: 'regular' },
      { ...card, template: 'inline', linkUrl: undefined },
      { template: 'regular', primaryText: 'A picture that is missing', linkUrl: '/hotels' },
      {
        template: 'text',
        icon: 'airplane-outline',
        primaryText: 'Stand-by on summer weekends: look at the seat loads before you leave for the airport.',
      },
      {
        template: 'text',
        icon: 'sunny',
        primaryText: 'New',
        backgroundColor: '#ffe08a',
        textColor: '#5b3a00',
      },
    ],
    slides: ['harbour-dawn', 'clouds-day', 'mountains-night'].map((picture) => ({
      ...card,
      imageSrc: `${pictures}/${picture}.webp`,
    })),
  },
  carResultsCard: { ...card, template: 'inline' },
  flightResultsCard: { ...card, template: 'backgroundImage' },
};

@Component({
  selector: 'orvo-gallery-remote-cards',
  imports: [RemoteCardComponent, RemoteConfigCardsContainerComponent],
  template: `
    <remote-config-cards-container />
    <remote-card type="car" location="car results" />
    <remote-card type="flight" location="flight results" />
  `,
  styles: `
    * + * {
      margin-top: 16px;
    }
  `,
  providers: [
    {
      provide: RemoteConfigService,
      useValue: { fetchAndActivate: async () => undefined, json: (key: string) => values[key] },
    },
  ],
})
export class RemoteCardsGalleryComponent {}

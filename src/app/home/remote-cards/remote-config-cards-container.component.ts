/*
 * Turns a page's entry in the remote configuration into the cards and slides the current member
 * may see. The entry is parsed into "held", and two computed lists filter that by time frame and
 * airline. A member logging in starts a fetch, and a new entry flows through the same signals to
 * the view. Filtering comes after holding, so a change of member needs no new parsing.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { SwiperComponent } from '@app/core/widgets/swiper.component';
import { BackgroundImageCardComponent } from './background-image-card.component';
import { BackgroundImageOverlayCardComponent } from './background-image-overlay-card.component';
import { InlineCardComponent } from './inline-card.component';
import { RegularCardComponent } from './regular-card.component';
import { readCards, RemoteConfigCard } from './remote-config-card.model';
import { RemoteConfigHelper } from './remote-config.helper';
import { TextCardComponent } from './text-card.component';

/**
 * Parsed but not yet filtered: cards for other airlines are still among them.
 */
interface PageCards {
  cards: RemoteConfigCard[];
  slides: RemoteConfigCard[];
}

/** The promotion cards and slides that the remote configuration has for a page: those held at once, then fresh ones. */
@Component({
  selector: 'remote-config-cards-container',
  imports: [
    BackgroundImageCardComponent,
    BackgroundImageOverlayCardComponent,
    InlineCardComponent,
    RegularCardComponent,
    SwiperComponent,
    TextCardComponent,
  ],
  templateUrl: './remote-config-cards-container.component.html',
  styleUrl: './remote-config-cards-container.component.scss',
})
export class RemoteConfigCardsContainerComponent {
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly remoteConfigHelper = inject(RemoteConfigHelper);
  private readonly member = inject(Store).selectSignal(selectMember);

  readonly pageName = input('landingPage');
  readonly toolKey = input('');

  /** What can't be read leaves those that stand. */
  private readonly held = linkedSignal<unknown, PageCards>({
    // The key is read inside the source, so a change of either input looks up another entry.
    source: () => this.remoteConfig.json(this.toolKey() + this.pageName()),
    computation: (json, before) => {
      // An empty or unreadable entry keeps the previous value; the first time there is none, and
      // both lists start empty.
      if (!json) return before?.value ?? { cards: [], slides: [] };
      // Object() accepts any value: 7 simply has no cards, and readCards makes an empty list of
      // that.
      const { cards, slides } = Object(json);
      return { cards: readCards(cards), slides: readCards(slides) };
    },
  });
  protected readonly remoteConfigCards = computed(() => this.forMember(this.held().cards));
  /** A slide has room for one text. */
  protected readonly remoteConfigSlides = computed(() =>
    this.forMember(this.held().slides).map((slide) => ({
      ...slide,
      secondaryText: undefined,
      tertiaryText: undefined,
    })),
  );

  constructor() {
    effect(() => {
      // Only the member may trigger this. Untracked keeps signals read during the fetch from
      // becoming dependencies that would start it again.
      if (this.member()) untracked(() => void this.remoteConfig.fetchAndActivate());
    });
  }

  private forMember(cards: RemoteConfigCard[]): RemoteConfigCard[] {
    const helper = this.remoteConfigHelper;
    // Reading the member here makes both computed lists depend on it, so they follow a login.
    return cards.filter(
      (card) => helper.isWithinTimeframe(card) && helper.isCompanyEnabled(card, this.member()),
    );
  }
}

import { Component, computed, effect, ElementRef, inject, input, output } from '@angular/core';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { BackgroundImageCardComponent } from './background-image-card.component';
import { InlineCardComponent } from './inline-card.component';
import { readCard } from './remote-config-card.model';
import { RemoteConfigHelper } from './remote-config.helper';

/** The promotion among the results of a search, if there is one. It shows to the members of all airlines. */
@Component({
  selector: 'remote-card',
  imports: [BackgroundImageCardComponent, InlineCardComponent],
  template: `
    @switch (card().template) {
      @case ('backgroundImage') {
        <background-image-card [card]="card()" [location]="location()" [type]="type()" />
      }
      @case ('inline') {
        <inline-card [style]="custonCss()" [card]="card()" [location]="location()" [type]="type()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:empty) {
      display: none;
    }
  `,
})
export class RemoteCardComponent {
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly remoteConfigHelper = inject(RemoteConfigHelper);

  /** What is searched for: "flight" or "car". */
  readonly type = input.required<string>();
  /** The page it stands on, for analytics. */
  readonly location = input.required<string>();
  readonly custonCss = input<Record<string, string>>({});
  /** Once: it has first been on the screen as a whole. */
  readonly isVisible = output();

  protected readonly card = computed(() => {
    const card = readCard(this.remoteConfig.json(`${this.type()}ResultsCard`));
    return this.remoteConfigHelper.isWithinTimeframe(card) ? card : {};
  });

  constructor() {
    void this.remoteConfig.fetchAndActivate();

    const host: HTMLElement = inject(ElementRef).nativeElement;
    const watcher = effect((onCleanup) => {
      if (!this.card().template) return;
      const sight = new IntersectionObserver(
        (entries) => {
          if (!entries.some(({ intersectionRatio }) => intersectionRatio === 1)) return;
          this.isVisible.emit();
          watcher.destroy();
        },
        { threshold: 1 },
      );
      sight.observe(host);
      onCleanup(() => sight.disconnect());
    });
  }
}

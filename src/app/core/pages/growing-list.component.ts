import { Component, effect, ElementRef, input, untracked, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { GrowingList } from './growing-list';
import { onNetworkReturn } from './on-network-return';
import { OutOfDateComponent } from './out-of-date.component';

/** Of whatever entries. */
export type ListToGrow = Pick<
  GrowingList<unknown>,
  'entries' | 'state' | 'isOld' | 'arrivals' | 'grow' | 'renew'
>;

/**
 * All that stands under a page's header, where that is a list. It grows whenever one sees its end, and offers another
 * try where it fails:
 *
 * <growing-list [of]="stays" loadingLabel="loading_more_trips">
 *   @for (stay of stays.entries(); track stay.id) { … } @empty { what stands there until they come }
 *   <no-content primaryText="trips.no_upcomming" />
 * </growing-list>
 */
@Component({
  selector: 'growing-list',
  imports: [IonSpinner, NoContentComponent, OutOfDateComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './growing-list.component.html',
  styleUrl: './growing-list.component.scss',
})
export class GrowingListComponent {
  readonly of = input.required<ListToGrow>();
  readonly loadingLabel = input.required<string>();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  constructor() {
    // What is hidden has no end to see, so the first page is asked for here.
    effect(() => {
      const list = this.of();
      untracked(() => list.grow());
    });
    effect((onCleanup) => {
      const list = this.of();
      const end = this.end()?.nativeElement;
      if (!end || list.state() !== 'open') return;
      const sight = new IntersectionObserver(
        (entries) => entries.some(({ isIntersecting }) => isIntersecting) && list.grow(),
      );
      sight.observe(end);
      onCleanup(() => sight.disconnect());
    });
    onNetworkReturn(() => this.of().state() === 'failed' && this.of().grow());
  }
}

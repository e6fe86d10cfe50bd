import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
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
 *   <ng-template #none><no-content primaryText="trips.no_upcomming" /></ng-template>
 * </growing-list>
 *
 * What stays over it, whatever becomes of the list, has the attribute `above`.
 */
@Component({
  selector: 'growing-list',
  imports: [IonSpinner, NgTemplateOutlet, NoContentComponent, OutOfDateComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './growing-list.component.html',
  styleUrl: './growing-list.component.scss',
})
export class GrowingListComponent {
  readonly of = input.required<ListToGrow>();
  readonly loadingLabel = input.required<string>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  protected readonly none = contentChild.required<TemplateRef<unknown>>('none');
  private readonly content = viewChild.required(IonContent);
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
    // One that begins anew begins at its top.
    const isEmpty = computed(() => !this.of().entries().length);
    effect(() => void (isEmpty() && this.scrollToTop()));
    onNetworkReturn(() => this.of().state() === 'failed' && this.of().grow());
  }

  scrollToTop(): void {
    void this.content().scrollToTop();
  }

  protected tryAgain(): void {
    this.of().grow();
    // The button that was tapped goes, and would take the focus with it.
    afterNextRender(() => this.focusLast(), { injector: this.injector });
  }

  /** From the last entry one goes on to those that come. Without any, the page has the focus as if it had just come. */
  private focusLast(): void {
    const entries = this.element.querySelectorAll<HTMLElement>('a, button, [tabindex="0"]');
    const last = [...entries].at(-1) ?? this.element.closest('.ion-page')?.querySelector('h1');
    last?.focus({ preventScroll: true });
  }
}

import { DOCUMENT, inject } from '@angular/core';
import { overlayKinds } from '@app/core/services/uncover-page';

/** The kit lets the focus leave an overlay that has this class. */
const FREE = 'ion-disable-focus-trap';

/** The kit holds the focus in the overlay on top, and with that gives it to the wrong one, or to none, at three moments. */
export function settleFocus(): void {
  const document = inject(DOCUMENT);

  // What closes would take it back from whatever the member has gone on to.
  for (const kind of overlayKinds) {
    const free = ({ type, target }: Event) =>
      (target as Element).classList.toggle(FREE, type.endsWith('WillDismiss'));
    document.addEventListener(`ion${kind}WillDismiss`, free);
    document.addEventListener(`ion${kind}DidDismiss`, free);
    // Once those who know the way back have had their turn.
    document.addEventListener(`ion${kind}DidDismiss`, () => setTimeout(() => findFocus(document)));
  }

  // A page that comes under a dialogue gives it to its own heading, from where it would go to "Close".
  const keep = (event: FocusEvent) => {
    const { target, relatedTarget } = event;
    const isPageOwn =
      target instanceof HTMLElement &&
      target.getAttribute('tabindex') === '-1' &&
      target.closest('ion-router-outlet[aria-hidden=true]');
    if (!isPageOwn) return;
    event.stopImmediatePropagation();
    if (relatedTarget instanceof HTMLElement) relatedTarget.focus();
    else target.blur();
  };
  document.defaultView?.addEventListener('focus', keep, { capture: true });
}

/** What has opened the overlay may have gone. Then the dialogue or page below has the focus as if it had just come. */
function findFocus(document: Document): void {
  if (document.activeElement !== document.body) return;
  const headings = [...document.querySelectorAll('h1')];
  const heading = headings.filter((heading) => heading.checkVisibility()).at(-1);
  heading?.setAttribute('tabindex', '-1');
  heading?.focus({ preventScroll: true });
}

const overlays = 'ion-modal, ion-popover, ion-action-sheet, ion-alert, ion-loading';
/** As the kit names them in its events: "ionModalDidDismiss". */
export const overlayKinds = ['Modal', 'Popover', 'ActionSheet', 'Alert', 'Loading'];

export function isPageCovered(): boolean {
  return !!document.querySelector(`:is(${overlays}):not(.overlay-hidden)`);
}

/**
 * The kit hides the page from screen readers while something lies over it. It forgets to show the page again when an
 * overlay comes and goes while another one leaves, as the loading overlay does after a tap with a quick answer.
 */
export function uncoverPage(): void {
  const uncover = () => {
    if (isPageCovered()) return;
    document.querySelector('ion-router-outlet, #ion-view-container-root')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  };
  for (const kind of overlayKinds)
    // The event comes just before the overlay has gone.
    addEventListener(`ion${kind}DidDismiss`, () => queueMicrotask(uncover));
}

interface Overlay extends Element {
  dismiss(data: undefined, role: 'handler'): Promise<boolean>;
}

/**
 * Closes what lies over the pages, whoever opened it and however much it resists. Toasts stay, and so does the
 * loading overlay, which belongs to `LoadingHelper`.
 */
export function closeOverlays({ modals = true } = {}): void {
  const kinds = ['ion-popover', 'ion-action-sheet', 'ion-alert', ...(modals ? ['ion-modal'] : [])];
  document
    .querySelectorAll<Overlay>(kinds.join())
    .forEach((overlay) => void overlay.dismiss(undefined, 'handler'));
}

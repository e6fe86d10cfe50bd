/**
 * Closes what lies over the pages, whoever opened it and however much it resists. Toasts stay, and so does the
 * loading overlay, which belongs to `LoadingHelper`.
 */
export function closeOverlays(): void {
  document
    .querySelectorAll<HTMLIonModalElement>('ion-modal, ion-popover, ion-action-sheet, ion-alert')
    .forEach((overlay) => void overlay.dismiss(undefined, 'handler'));
}

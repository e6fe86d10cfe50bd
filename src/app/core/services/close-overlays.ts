interface Overlay extends Element {
  dismiss(data: undefined, role: 'handler'): Promise<boolean>;
}

const questions = 'ion-popover, ion-action-sheet, ion-alert';

/** Whether there is something to answer. For dialogues ask `DialogueService`. */
export function isBehindQuestion(): boolean {
  return !!document.querySelector(questions);
}

let clearances = 0;

/** How often this run has closed every modal: one that was on its way at the time comes too late. */
export function modalClearances(): number {
  return clearances;
}

/**
 * Closes what lies over the pages, whoever opened it and however much it resists. Toasts stay, and so does the
 * loading overlay, which belongs to `LoadingHelper`.
 */
export function closeOverlays({ modals = true } = {}): void {
  if (modals) clearances++;
  document
    .querySelectorAll<Overlay>(modals ? `${questions}, ion-modal` : questions)
    .forEach((overlay) => void overlay.dismiss(undefined, 'handler'));
}

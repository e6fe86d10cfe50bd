const LAST_FOCUS = 'ion-last-focus';

/**
 * The kit marks what has the focus when a page is left, and gives the focus back on return. But it takes no mark away:
 * the page would scroll to whatever was the first that ever had one.
 */
export function returnToLastFocus(): void {
  const forgetOthers = ({ target }: Event) => {
    if (!(target instanceof Element)) return;
    for (const marked of target.querySelectorAll(`[${LAST_FOCUS}]`)) {
      if (marked !== document.activeElement) marked.removeAttribute(LAST_FOCUS);
    }
  };
  // Events of pages do not bubble.
  document.addEventListener('ionViewWillLeave', forgetOthers, { capture: true });
}

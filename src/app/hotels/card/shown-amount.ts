/** With the member's credits taken off, or without. The plain amount counts where nobody has worked out the other. */
export function shownAmount<Amount>(applyCredits: boolean, plain: Amount, withCredits?: Amount): Amount {
  return applyCredits && withCredits !== undefined ? withCredits : plain;
}

/** The app's checkout, as far as the dialogue shows it. */
interface Checkout {
  /**
   * Cents, whole and above zero; `open` fails with "invalid total" otherwise.
   */
  total: number;
  /**
   * US dollars when left out.
   */
  currency?: string;
}

/**
 * After `onOpen` exactly one of the other two follows, once the dialogue closes. With an invalid
 * total `onFail` comes alone, without `onOpen`.
 */
interface Handlers {
  onSuccess(result: { checkout_token: string }): void;
  onFail(error: { reason: string }): void;
  onOpen(): void;
}

const MONTHS = 12;
/**
 * Set by calling `affirm.checkout(...)` and read by `open` and `approval`, so the checkout has to
 * be given before it is opened. A later one replaces it.
 */
let current: Checkout;
let key = '';

/**
 * Divides by 100 and lets the locale round: 10000 / 12 is 833.33 cents, shown as $8.33.
 */
const money = (cents: number, currency = 'USD') =>
  (cents / 100).toLocaleString('en-US', { style: 'currency', currency });

/** It holds for this amount alone. */
const approval = () => `AFF_${current.total}_${current.currency ?? 'USD'}_${Date.now()}`;

/**
 * Returns as soon as the dialogue is shown; the outcome reaches the caller later, through the
 * handlers.
 */
function open({ onSuccess, onFail, onOpen }: Handlers): void {
  const { total, currency } = current;
  // Cents, as the provider wants them.
  if (!Number.isInteger(total) || total <= 0) return onFail({ reason: 'invalid total' });

  const dialogue = document.createElement('dialog');
  dialogue.className = 'affirm-checkout';
  dialogue.setAttribute('aria-labelledby', 'affirm-title');
  dialogue.innerHTML = `
    <style>
      .affirm-checkout {
        box-sizing: border-box;
        width: min(340px, 100vw - 32px);
        margin: auto;
        padding: 24px;
        border: 1px solid light-dark(#dbe3e6, #2f4550);
        border-radius: 20px;
        background: light-dark(#fff, #13212a);
        color: light-dark(#10222b, #e9f0f2);
        font: 16px/24px 'Onest Variable', system-ui, sans-serif;
      }
      .affirm-checkout::backdrop { background: rgb(0 0 0 / 0.5) }
      .affirm-checkout h2 { margin: 0 0 8px; font-size: 18px; font-weight: 600 }
      .affirm-checkout p { margin: 0 0 20px }
      .affirm-checkout strong { display: block; font-size: 28px; line-height: 34px }
      .affirm-checkout button {
        display: block;
        width: 100%;
        min-height: 48px;
        margin-top: 8px;
        border: 1px solid light-dark(#7d909a, #6d828d);
        border-radius: 12px;
        background: none;
        color: inherit;
        font: inherit;
        font-weight: 600;
      }
      .affirm-checkout button:first-of-type {
        border: 0;
        background: light-dark(#0b5268, #7cc7dc);
        color: light-dark(#fff, #04222c);
      }
      .affirm-checkout button:focus-visible { outline: 3px solid light-dark(#0b5268, #7cc7dc); outline-offset: 2px }
    </style>
    <form method="dialog">
      <h2 id="affirm-title">Pay over time</h2>
      <p><strong>${money(total, currency)}</strong>${MONTHS} payments of ${money(total / MONTHS, currency)}</p>
      <button value="approve">Approve</button>
      <button value="fail">Fail</button>
      <button value="cancel">Cancel</button>
    </form>`;
  // Escape closes it as well, with no value.
  dialogue.onclose = () => {
    // Each opening builds a new element, so the old one has to go, or its id and style would pile
    // up in the page. `returnValue` is the value of the pressed button: "fail" is reported as
    // "declined", and what is neither that nor "approve" as "canceled".
    dialogue.remove();
    if (dialogue.returnValue === 'approve') onSuccess({ checkout_token: approval() });
    else onFail({ reason: dialogue.returnValue === 'fail' ? 'declined' : 'canceled' });
  };
  // `showModal` throws for a dialogue that is not in the document, so appending comes first.
  document.body.append(dialogue);
  dialogue.showModal();
  onOpen();
}

/** Plays the pay-over-time provider as far as the app calls it. */
const affirm = {
  checkout: Object.assign((checkout: Checkout) => void (current = checkout), { open }),
  apiKey: { setPublicApiKey: (given: string) => void (key = given), checkPublicApiKey: () => key },
  ui: {
    // Reads cents from `data-amount`: 30000 shows as $25.00 a month. A missing or unreadable
    // amount becomes NaN, fails the comparison and empties the text, as zero does.
    refresh(): void {
      for (const message of document.querySelectorAll<HTMLElement>('.affirm-as-low-as')) {
        const cents = Number(message.dataset['amount']);
        message.textContent = cents > 0 ? `As low as ${money(cents / MONTHS)} a month` : '';
      }
    },
  },
};

// The script is served inside a function, so its names stay hidden there; the app finds `affirm`
// through the window alone.
Object.assign(window, { affirm });

/**
 * A type leaves nothing behind at run time. An export of a value would be a syntax error inside
 * the function that is wrapped around the served script.
 */
export type { Checkout };

/*
 * Renders the payment card with chosen inputs and compares what the member can read, and which
 * payment ids come out, with what is expected. Everything runs through `show`, which creates the
 * component, listens to its output, sets the inputs and returns readers. The readers query the
 * page anew at each call, so they stay right after a later `set`. Expected texts are translation
 * keys, not sentences.
 */
import { TestBed } from '@angular/core/testing';
import { StoredCard } from '@app/core/store/shared/payment-methods/stored-card.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PaymentMethodOption, PaymentTypeCardComponent } from './payment-type-card.component';

const card = {
  payment_method_id: 'visa',
  card_number: '1234',
  expiration_date: '2099-03-31',
} as StoredCard;
const expired = { ...card, expiration_date: '2020-03' };

describe('PaymentTypeCardComponent', () => {
  async function show(inputs: Partial<Record<keyof PaymentTypeCardComponent, unknown>>) {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    const fixture = TestBed.createComponent(PaymentTypeCardComponent);
    const chosen: number[] = [];
    // Has to listen before the first inputs are set: the component's effect emits the card when it
    // first runs, and a later listener would miss that 1.
    fixture.componentInstance.selectedPaymentMethod.subscribe(({ id }: PaymentMethodOption) =>
      chosen.push(id),
    );
    const set = async (values: typeof inputs) => {
      setInputs(fixture, values);
      await fixture.whenStable();
    };
    // The component starts as pending, so each case would otherwise begin in that state. Standing
    // first, the value can still be overridden by a case.
    await set({ isPending: false, ...inputs });
    const page: HTMLElement = fixture.nativeElement;
    // Collapsing the white space also drops the trailing blank of "Corporate Card ", which the
    // component leaves when the last four digits are not asked for.
    const texts = (selector: string) =>
      [...page.querySelectorAll(selector)].map((part) => part.textContent.trim().replaceAll(/\s+/g, ' '));
    return {
      page,
      chosen,
      set,
      // The parts come in the order of the page, not of the selector. Where none is there, the
      // result is an empty string.
      row: () => texts('.kind, .number, .date, .prompt').join(' '),
      actions: () => texts('.actions ion-button'),
    };
  }

  const of = (changes: Partial<StoredCard>) => ({ isValid: true, selectedCard: { ...card, ...changes } });
  // Year and month are split at the hyphens: "2099-03-31" gives "2099" and "03", shown as "03/99",
  // and a date without a day works the same way. The last two cases leave `isValid` at false, so a
  // prompt replaces the card.
  it.each([
    ['the end of a number', of({}), 'visa •••• •••• •••• 1234 payment.exp_date: 03/99'],
    [
      'a month without a day',
      of({ expiration_date: '2099-04' }),
      'visa •••• •••• •••• 1234 payment.exp_date: 04/99',
    ],
    [
      'no number of a corporate card',
      of({ is_business: '1' }),
      'visa Corporate Card payment.exp_date: 03/99',
    ],
    [
      'the end of a corporate one where asked for',
      { ...of({ is_business: '1' }), showCorporateLast4: true },
      'visa Corporate Card 1234 payment.exp_date: 03/99',
    ],
    ['a prompt without a card', {}, 'add_payment_details'],
    ['that a card has expired', { selectedCard: expired }, 'payment.expire_credit_card'],
  ])('shows %s', async (_case, inputs, text) => {
    expect((await show(inputs)).row()).toBe(text);
  });

  // All buttons are asked for, so whatever is missing is due to the card: an expired one can't
  // become the default, and only an expired one offers to select another.
  const allActions = {
    isValid: true,
    showDeleteButton: true,
    showDefaultButton: true,
    showEditButton: true,
    showUseAnotherCard: true,
  };
  it.each([
    ['a good card', card, ['edit', 'payment.set_default', 'remove']],
    ['an expired card', expired, ['payment.select_another_card', 'edit', 'remove']],
  ])('offers what can be done with %s', async (_case, selectedCard, actions) => {
    expect((await show({ ...allActions, selectedCard })).actions()).toEqual(actions);
  });

  it('begins with the card, and comes back to it whenever paying over time is offered or not', async () => {
    const { page, chosen, set, row, actions } = await show({
      displaySelector: true,
      enableAffirm: true,
      showEditButton: true,
    });
    expect(chosen).toEqual([1]);
    const [, overTime] = page.querySelectorAll('ion-radio');
    overTime.click();
    // Sets nothing, and only waits until the click has been rendered.
    await set({});
    // No further 1 follows the 2: the effect depends on the offered methods, not on the choice, so
    // it doesn't undo the click.
    expect(chosen).toEqual([1, 2]);
    expect(row()).toBe('');
    expect(actions()).toEqual(['edit']);

    // A changed offer gives a new list of methods, which runs the effect again and emits the card.
    await set({ enableAffirm: false });
    expect(chosen).toEqual([1, 2, 1]);
    expect(page.querySelectorAll('ion-radio')).toHaveLength(1);
    expect(row()).toBe('add_payment_details');
  });
});

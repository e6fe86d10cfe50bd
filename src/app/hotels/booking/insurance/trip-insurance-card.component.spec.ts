/*
 * Tests the insurance card with a fake dialogue service, whose answers stand for what the member
 * enters or decides. The cases follow the list of travelers, the checkbox that depends on it, and
 * the question that the card can force on the member.
 */
import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { InsuranceTraveler } from '../hotel-booking.model';
import { TripInsuranceCardComponent } from './trip-insurance-card.component';

const ana: InsuranceTraveler = {
  firstName: 'Ana',
  lastName: 'Lima',
  dateOfBirth: '1980-01-05',
  email: 'ana@example.com',
};
const rui = { ...ana, firstName: 'Rui' };

describe('TripInsuranceCardComponent', () => {
  const open = vi.fn();

  // By default a dialogue closes without a result. The reset also drops answers that a former test
  // queued but did not use.
  beforeEach(() => open.mockReset().mockResolvedValue(undefined));
  // The card imports its dialogues lazily; waiting here keeps such an import from running on into
  // the next test.
  afterEach(() => vi.dynamicImportSettled());

  async function show(inputs: object = {}) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: DialogueService, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(TripInsuranceCardComponent);
    const opened = vi.fn();
    fixture.componentInstance.insuranceOpened.subscribe(opened);
    setInputs(fixture, { price: 24.5, priceUSD: 24.5, ...inputs });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const checkbox = () => page.querySelector('ion-checkbox');
    return {
      opened,
      // Undefined when the page has no checkbox at all, which is not the same as false.
      isChecked: () => checkbox()?.checked,
      travelers: fixture.componentInstance.travelers,
      total: () => page.querySelector('dd')?.textContent,
      async tick() {
        // The event carries no value: the card goes by its own state to tell a tick from its
        // removal.
        checkbox()!.dispatchEvent(new CustomEvent('ionChange'));
        await fixture.whenStable();
      },
      async tap(selector: string) {
        page.querySelector<HTMLElement>(selector)!.click();
        await fixture.whenStable();
      },
    };
  }

  it('asks for the first traveler when it is ticked, and is not ticked without one', async () => {
    const { tick, isChecked, travelers, opened } = await show();
    await tick();
    expect(open).toHaveBeenCalledTimes(1);
    expect(opened).toHaveBeenCalledTimes(1);
    // The box was ticked while the form was open, and has to go back because nobody was entered.
    expect(isChecked()).toBe(false);

    open.mockResolvedValue(ana);
    await tick();
    expect(travelers()).toEqual([ana]);
    expect(isChecked()).toBe(true);
    await tick();
    expect(travelers()).toEqual([]);
    expect(isChecked()).toBe(false);
  });

  it('insures whom the member has entered, also after a second tap', async () => {
    const { tick, isChecked, travelers } = await show();
    let enter!: (traveler: InsuranceTraveler) => void;
    // Keeps the form open until `enter` is called, so that the second tap comes while it still
    // waits.
    open.mockReturnValue(new Promise((resolve) => (enter = resolve)));
    await tick();
    // This tap unticks the box and empties the list, but the open form still counts.
    await tick();
    enter(ana);
    await vi.waitFor(() => expect(travelers()).toEqual([ana]));
    await vi.waitFor(() => expect(isChecked()).toBe(true));
  });

  it('adds, changes and removes travelers, with their total', async () => {
    const { tap, total, travelers, isChecked } = await show({ travelers: [ana], currency: 'EUR' });
    expect(open).not.toHaveBeenCalled();
    open.mockResolvedValueOnce(rui);
    await tap('.more');
    expect(travelers()).toEqual([ana, rui]);
    expect(total()).toBe('€49.00');

    await tap('.traveler button');
    // The form was closed without a result here, so Ana stays as she was.
    expect(open.mock.lastCall![1].inputs).toEqual({ traveler: ana, travelers: [ana, rui], price: 24.5 });
    expect(travelers()).toEqual([ana, rui]);
    const eva = { ...ana, firstName: 'Eva' };
    open.mockResolvedValueOnce(eva);
    await tap('.traveler button');
    expect(travelers()).toEqual([eva, rui]);

    // Each tap removes the first traveler that is left: Eva, then Rui. The box follows the empty
    // list.
    await tap('.traveler ion-button');
    expect(travelers()).toEqual([rui]);
    await tap('.traveler ion-button');
    expect(isChecked()).toBe(false);
  });

  it('can be neither ticked nor forced on anybody before its price is known', async () => {
    const { isChecked } = await show({ price: undefined, forceCheck: true });
    expect(isChecked()).toBeUndefined();
    expect(open).not.toHaveBeenCalled();
  });

  it.each([
    [true, [ana]],
    [false, []],
    [undefined, []],
  ])('asks for a decision when it has to: after %s these are insured: %j', async (decision, insured) => {
    // The first answer is for the question, the second for the traveler form. After false or
    // undefined that form does not open, and the second answer stays unused.
    open.mockResolvedValueOnce(decision).mockResolvedValueOnce(ana);
    const { travelers, opened } = await show({ forceCheck: true });
    // The question takes its price as finished text, while the traveler form takes the number.
    expect(open.mock.calls[0][1]).toEqual({ heading: 'trip_insurance', inputs: { price: '$24.50' } });
    expect(opened).toHaveBeenCalled();
    await vi.waitFor(() => expect(travelers()).toEqual(insured));
  });
});

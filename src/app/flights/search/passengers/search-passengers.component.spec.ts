/*
 * Tests the travelers dialogue through its boxes, buttons and select, with a mock that catches
 * what it gives back. show() renders it around a new search form and returns helpers that act and
 * then wait for the view. With 'ticketing' travelers are ticked in a given list; with 'listing'
 * they are entered as rows of the form.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { setInputs } from '@app/testing/set-inputs';
import { newSearchForm } from '../search-form';
import { SearchPassengersComponent } from './search-passengers.component';

describe('travelers dialogue', () => {
  const dismiss = vi.fn();

  async function show(inputs: object) {
    // The mock outlives each test, so earlier results have to go before a new dialogue is shown.
    dismiss.mockClear();
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), provideTestDialogue(dismiss)],
    });
    const fixture = TestBed.createComponent(SearchPassengersComponent);
    const form = newSearchForm();
    setInputs(fixture, { form, ...inputs });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return {
      form,
      fixture,
      element,
      // Counts the boxes of all travelers in the order of the page: 0 and 1 are the first
      // traveler's, 2 and 3 the second's.
      tick: async (box: number, checked: boolean) => {
        element
          .querySelectorAll('ion-checkbox')
          [box].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
        await fixture.whenStable();
      },
      tap: async (selector: string) => {
        element.querySelector(selector)?.dispatchEvent(new MouseEvent('click'));
        await fixture.whenStable();
      },
    };
  }

  it('gives back who comes along, and whether on a Retiree Pass', async () => {
    const [rui, ana, leo] = ['7', '8', '9'].map((passengerId) => ({ passengerId, retireeProgram: true }));
    // Rui is there from the start, on a pass; the other two are not chosen yet.
    const { tick, tap } = await show({
      toolKey: 'ticketing',
      passengers: [rui, ana, leo],
      preSelectedTravelers: [{ ...rui, usingRetireeProgram: true }],
    });
    // Each has a box for the pass under the own one.
    await tick(3, true);
    // The pass box alone takes Leo along. Unticking it gives up the pass, but he still travels.
    await tick(5, true);
    await tick(5, false);
    // Leaving also gives up the pass: ticked again, Rui comes along without the one he began with.
    await tick(0, false);
    await tick(0, true);
    await tap('ion-footer ion-button');
    // In the order of the list, not of the ticks: Ana was ticked before Rui came back.
    const chosen = [
      { ...rui, selected: true, usingRetireeProgram: false },
      { ...ana, selected: true, usingRetireeProgram: true },
      { ...leo, selected: true, usingRetireeProgram: false },
    ];
    expect(dismiss).toHaveBeenCalledWith({ selectedTravelers: { passengers: chosen, total: 3 } });
  });

  it('says so where nobody may come along', async () => {
    const { element } = await show({ toolKey: 'ticketing' });
    expect(element.querySelector('ion-content')?.textContent).toContain('flights.no_buddies');
  });

  it('takes nobody while the form lacks who has to travel', async () => {
    const { fixture, form, element } = await show({ toolKey: 'ticketing' });
    const isOpen = () => !element.querySelector<HTMLButtonElement>('ion-footer ion-button')?.disabled;
    expect(isOpen()).toBe(true);
    // Set by hand, as nothing in the dialogue itself changes: the button has to follow the control
    // of the form.
    form.controls.passengers.setErrors({ required: true });
    await fixture.whenStable();
    expect(isOpen()).toBe(false);
  });

  it('asks for names and relations on a listing, and an unfinished one is named later', async () => {
    const { fixture, form, element, tap } = await show({
      toolKey: 'listing',
      count: 2,
      relationships: [
        { id: 4, description: 'Spouse (SP)' },
        { id: 4, description: 'Husband' },
        { id: 5, description: 'Child' },
      ],
    });
    // Adds an empty row, which makes the whole array invalid under a key of its own.
    await tap('orvo-stepper button:last-child');
    const { special_passengers } = form.controls;
    expect(special_passengers.errors).toEqual({ errorMessageKey: 'flights.unfinished_passengers' });

    const select = element.querySelector('select');
    select?.dispatchEvent(new Event('focus'));
    await fixture.whenStable();
    // Two relations share id 4 and make one choice, named after the first without its bracket. The
    // empty option comes on top.
    expect([...(select?.options ?? [])].map(({ text }) => text)).toEqual(['', 'Spouse', 'Child']);
    if (select) select.value = '5';
    select?.dispatchEvent(new Event('change'));
    // The select holds the text '5', but the row has to get the number.
    expect(special_passengers.value[0].relationshipId).toBe(5);
    // With the relation chosen, the names were all that was lacking.
    special_passengers.at(0).patchValue({ first_name: 'Lia', last_name: 'Sa' });
    expect(special_passengers.valid).toBe(true);
  });
});

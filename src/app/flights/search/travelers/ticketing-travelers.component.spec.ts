/*
 * Drives the staff ticket form through its rendered page, with a fake dialogue service in place of
 * real dialogues. Each test calls show(), which builds the component around a new search form and
 * returns readers and actions bound to that one fixture. The actions fire events or queue a
 * dialogue's answer and then wait for the page to settle, so they must be awaited before anything
 * is read. Results are checked both in the page and in the form's value.
 */
import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightPassenger, RemainingProgramDetails, SearchFormPassengers } from '../flight-search.model';
import { newSearchForm, newSpecialPassenger } from '../search-form';
import { TicketingTravelersComponent } from './ticketing-travelers.component';

const person = (passengerId: string, firstName: string, more: Partial<FlightPassenger> = {}) => ({
  passengerId,
  passengerType: 'EL',
  firstName,
  lastName: 'Moreau',
  selected: false,
  usingRetireeProgram: false,
  ...more,
});

/**
 * Rui carries no is_child and Clara does, so between them they cover both outcomes of the isChild
 * flag in the form.
 */
const rui = person('7', 'Rui', { retireeProgram: true });
const clara = person('8', 'Clara', { is_child: true });

const section = { passengerType: 'BP', count: 4 };
const confirmedDiscount: RemainingProgramDetails = {
  id: 4,
  name: 'Confirmed',
  alias: 'Confirmed',
  total: 1,
  used: 0,
  compensationAllotments: 0,
  compensationNextExpirationDate: 'N/A',
  compensationNextExpirationQty: 'N/A',
  isSelectable: true,
  isConfirmedDiscount: true,
  compensationsDetails: [],
};

/**
 * The three sections cover the visibility rules: Buddies show only without a confirmed discount,
 * Companions only with one, and Guests in both cases.
 */
const passengersWith = (employee: Partial<FlightPassenger> = {}): SearchFormPassengers => ({
  employee: person('1', 'Inês', { passengerType: 'EM', retireeProgram: true, ...employee }),
  elegibleTravelers: [rui, clara],
  specialPassengers: [
    { ...section, relationshipId: 10, description: 'Buddies', show: true },
    { ...section, relationshipId: 11, description: 'Companions', confirmedDiscountShow: true },
    { ...section, relationshipId: 12, description: 'Guests', show: true, confirmedDiscountAlwaysShow: true },
  ],
  specialPassengersConfig: { buddyHistory: [] },
  remainingProgramsDetails: [confirmedDiscount],
});

describe('travelers of a staff ticket', () => {
  // Loads these dialogue modules once beforehand, so that a later import() of the same module
  // finds it already evaluated instead of loading it in the middle of a test.
  beforeAll(() =>
    Promise.all([
      import('../passengers/search-passengers.component'),
      import('../programs/program-details-modal.component'),
    ]),
  );

  // Answers are queued one at a time with mockResolvedValueOnce. The second type argument exists
  // so that a test can read the inputs a dialogue was opened with.
  const open = vi.fn<(dialogue: unknown, options: { inputs: object }) => Promise<unknown>>();

  async function show(passengers = passengersWith()) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: DialogueService, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(TicketingTravelersComponent);
    const form = newSearchForm();
    setInputs(fixture, { form, passengers });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Finds a checkbox by a part of its text. The pass is found by its translation key, as the
    // test page shows keys in place of translated texts.
    const box = (name: string) =>
      [...element.querySelectorAll('ion-checkbox')].find((each) => each.textContent.includes(name));
    return {
      form,
      // In page order: first whether the member travels, then whether the member uses the pass.
      boxes: () => [...element.querySelectorAll('ion-checkbox')].map(({ checked }) => checked),
      areDisabled: () => [...element.querySelectorAll('ion-checkbox')].map(({ disabled }) => disabled),
      // The isChild test narrows the union of passenger types to the one that has an id and a pass
      // flag; an entry of the other kind would show up as false.
      travelers: () =>
        form.value.passengers?.map((one) => 'isChild' in one && [one.passengerId, one.usingRetireeProgram]),
      // Fires Ionic's change event by hand with the new state in its detail. An unknown name does
      // nothing here, so a typing error only shows in the later expectations.
      tick: async (name: string, checked = true) => {
        box(name)?.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
        await fixture.whenStable();
      },
      // The answer has to be queued before the click, because the click handler calls open()
      // synchronously. The first button on the page is the one that asks who comes along.
      choose: async (...chosen: FlightPassenger[]) => {
        open.mockResolvedValueOnce({ selectedTravelers: { passengers: chosen, total: chosen.length } });
        element.querySelector('button')?.click();
        await fixture.whenStable();
      },
      chooseProgram: async (program: Partial<RemainingProgramDetails>) => {
        open.mockResolvedValueOnce(program);
        element.querySelector<HTMLElement>('flight-program-details button')?.click();
        await fixture.whenStable();
      },
      // Skips that same first button; the rest are the special passenger sections, whose text ends
      // with the number of passengers if there are some.
      sections: () =>
        [...element.querySelectorAll('orvo-traveler-choice button')]
          .slice(1)
          .map(({ textContent }) => textContent.trim()),
      warning: () => element.querySelector('[role=status]')?.textContent.trim(),
      badge: () => element.querySelector('.count')?.textContent,
      load: async (anew: SearchFormPassengers) => {
        setInputs(fixture, { passengers: anew });
        await fixture.whenStable();
      },
    };
  }

  // Clara is chosen before Inês is ticked, so the expected order can only come from the component
  // putting the member in front. The badge stays at 1 because the member isn't counted among the
  // companions.
  it('puts the employee first and then who comes along', async () => {
    const { form, tick, choose, badge } = await show();
    await choose(clara);
    await tick('Inês');
    expect(badge()).toBe('1');
    expect(form.value.passengers).toEqual([
      { passengerId: '1', passengerType: 'EM', usingRetireeProgram: 'false', isChild: false, selected: true },
      { passengerId: '8', passengerType: 'EL', usingRetireeProgram: 'false', isChild: true, selected: true },
    ]);
  });

  // Ticking the pass adds the member to the trip, and unticking it leaves the member traveling.
  // Unticking the member removes the whole entry, and the pass goes with it.
  it('lets only an employee who travels use the Retiree Pass', async () => {
    const { boxes, travelers, tick } = await show();
    await tick('retiree_pass');
    expect([boxes(), travelers()]).toEqual([[true, true], [['1', 'true']]]);
    await tick('retiree_pass', false);
    expect([boxes(), travelers()]).toEqual([[true, false], [['1', 'false']]]);
    await tick('retiree_pass');
    await tick('Inês', false);
    expect([boxes(), travelers()]).toEqual([[false, false], []]);
  });

  it('offers neither the trip nor the pass to an employee who was deactivated', async () => {
    const { areDisabled } = await show(passengersWith({ deactivatePass: true }));
    expect(areDisabled()).toEqual([true, true]);
  });

  // The clone holds equal data in new objects, so the selection survives only if people are
  // matched by id and not by object identity.
  it('keeps who was chosen when the form data come again, and offers them ticked', async () => {
    const { boxes, tick, choose, load } = await show();
    await tick('Inês');
    await choose({ ...rui, usingRetireeProgram: true });
    await load(structuredClone(passengersWith()));
    expect(boxes()).toEqual([true, false]);

    await choose();
    // These inputs were built before the empty answer arrived, so they still hold Rui. The form's
    // text 'true' has become a boolean again for the dialogue.
    expect(open.mock.lastCall?.[1].inputs).toMatchObject({
      preSelectedTravelers: [{ passengerId: '7', selected: true, usingRetireeProgram: true }],
    });
  });

  it('lets a program with a confirmed discount decide who comes along, and nobody use a Retiree Pass', async () => {
    const { form, areDisabled, travelers, tick, choose, chooseProgram, sections, warning } = await show();
    await tick('retiree_pass');
    await choose({ ...rui, usingRetireeProgram: true });
    // One passenger in Buddies (10), which the confirmed discount hides, and one in Guests (12),
    // which it keeps.
    for (const relationshipId of [10, 12]) {
      form.controls.special_passengers.push(newSpecialPassenger({ relationshipId }));
    }
    await chooseProgram(confirmedDiscount);
    expect(form.value).toMatchObject({ allotment_program: '4', is_confirmed_discount: true });
    expect(travelers()).toEqual([
      ['1', 'false'],
      ['7', 'false'],
    ]);
    // Under the confirmed discount the member may still travel, but the pass can't be ticked.
    expect(areDisabled()).toEqual([false, true]);
    expect(sections()).toEqual(['Companions', 'Guests 1']);
    expect(warning()).toContain('flights.special_passengers_warning');

    // An empty answer stands for no program. Buddies is offered again but without a number,
    // because its passenger was removed from the form and isn't brought back.
    await chooseProgram({});
    expect(form.value).toMatchObject({ allotment_program: '', is_confirmed_discount: false });
    expect(sections()).toEqual(['Buddies', 'Guests 1']);
  });
});

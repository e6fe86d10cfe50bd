/*
 * Tests the dialogue for one section's passengers through its rendered buttons and the form behind
 * them. show() renders it with a form that already holds a passenger of another section, and
 * returns helpers that tap and then wait for the view. The history dialogue is a mock whose answer
 * is queued before the tap that opens it. The cases cover how many fit in, who is removed, who is
 * taken from the history, and what cancelling restores.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { setInputs } from '@app/testing/set-inputs';
import { BuddyHistoryEntry, SpecialPassengersConfig, SpecialPassengerSection } from '../flight-search.model';
import { newSearchForm, newSpecialPassenger } from '../search-form';
import { BuddyPassComponent } from './buddy-pass.component';

/**
 * With a count of 2 a third passenger is one too many.
 */
const buddies = { relationshipId: 10, description: 'Buddy Passes', passengerType: 'BP', count: 2 };
const [tom, ada, rui] = ['Tom', 'Ada', 'Rui'].map((first_name, id): BuddyHistoryEntry => ({
  passenger_id: `B${id}`,
  first_name,
  middle_name: '',
  last_name: 'Ráy-Oko',
  // Of a section that does not show.
  relationshipId: 99,
}));

describe('passengers of a section', () => {
  // Shared by the tests of this block, which is why the history test looks at the last call.
  const open = vi.fn<(dialogue: unknown, options: { inputs: object }) => Promise<unknown>>();

  async function show({
    section = {},
    passes = { remainingBuddyPassesSA: 6 },
  }: { section?: Partial<SpecialPassengerSection>; passes?: Partial<SpecialPassengersConfig> } = {}) {
    // Does nothing until the component has registered its listener, which replaces it.
    let leave = () => undefined;
    const dismiss = vi.fn();
    const [token, heading] = provideTestDialogue();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: DialogueService, useValue: { open } },
        heading,
        {
          ...token,
          useValue: {
            dismiss,
            // Keeps the listener, whatever event it is for, so that cancel() can report a dialogue
            // closed by its backdrop.
            addEventListener: (_name: string, left: (event: object) => undefined) =>
              (leave = () => left({ detail: { role: 'backdrop' } })),
          },
        },
      ],
    });
    const form = newSearchForm();
    const { special_passengers } = form.controls;
    // Takes index 0 of the form array but belongs to section 11, so the rows of the section under
    // test begin at index 1.
    special_passengers.push(
      newSpecialPassenger({ first_name: 'Other', last_name: 'Section', relationshipId: 11 }),
    );
    const fixture = TestBed.createComponent(BuddyPassComponent);
    setInputs(fixture, {
      form,
      specialPassenger: { ...buddies, ...section },
      specialPassengersConfig: { buddyHistory: [tom, ada, rui], ...passes },
    });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // A button that is not rendered is passed over, so add() also works where a section offers no
    // stepper.
    const tap = async (button?: Element | null) => {
      button?.dispatchEvent(new MouseEvent('click'));
      await fixture.whenStable();
    };
    // Only a direct child will do: the buttons within each passenger are of the same kind.
    const history = () => element.querySelector<HTMLElement>('orvo-buddies > ion-button');
    return {
      element,
      special_passengers,
      names: () => special_passengers.value.map(({ first_name }) => first_name),
      add: () => tap(element.querySelector('orvo-stepper button:last-child')),
      remove: (row: number) => tap(element.querySelectorAll('orvo-buddy ion-button')[row]),
      // The answer has to be queued first, because the tap opens the dialogue at once and waits
      // for it.
      choose: async (...chosen: BuddyHistoryEntry[]) => {
        open.mockResolvedValueOnce({ buddies: chosen });
        await tap(history());
      },
      confirm: () => element.querySelector<HTMLIonButtonElement>('ion-footer ion-button'),
      cancel: () => leave(),
    };
  }

  // Each row holds the case, what differs in the section and in the passes, how many passengers
  // fit in, and the notes shown.
  it.each([
    ['with passes', {}, {}, 2, ['flights.remaining_passes 6 (space_available)']],
    ['with none left', {}, { remainingBuddyPassesSA: 0, remainingBuddyPassesPS: 0 }, 2, []],
    ['of an airline without passes', {}, { remainingBuddyPassesSA: undefined }, 0, []],
    ['that is full from the start', { count: 0 }, {}, 0, ['flights.remaining_passes 6 (space_available)']],
    ['of no buddies', { passengerType: 'XX' }, {}, 2, []],
  ])('takes as many as a section %s has room for', async (_case, section, passes, room, notes) => {
    // An explicit undefined among the passes still replaces the 6, since spreading copies the key
    // along with its value.
    const { element, special_passengers, add } = await show({
      section,
      passes: { remainingBuddyPassesSA: 6, ...passes },
    });
    // Three taps against a count of 2: the last one has to be without effect.
    for (let times = 0; times < 3; times++) await add();
    // Less the passenger of the other section, who was there before.
    expect(special_passengers.length - 1).toBe(room);
    const texts = [...element.querySelectorAll('small')].map(({ textContent }) => textContent);
    expect(texts.map((text) => text.replace(/\s+/g, ' ').trim())).toEqual(notes);
  });

  it('removes the tapped row alone, also while others are as empty', async () => {
    const { special_passengers, add, remove } = await show();
    // Empty like the two that are added next, but of another section. The form then holds four
    // rows, the last two of them shown here.
    special_passengers.push(newSpecialPassenger({ relationshipId: 11 }));
    await add();
    await add();
    const [, , first, second] = special_passengers.controls;
    // Row 0 of those shown is index 2 of the form, so a position taken from the view would hit the
    // wrong passenger.
    await remove(0);
    // Compares the controls by identity; by value the empty rows could not be told apart.
    expect(special_passengers.controls).not.toContain(first);
    expect(special_passengers.controls).toContain(second);
    expect(special_passengers.length).toBe(3);
  });

  it('takes people from the history while there is room, and under this section', async () => {
    const { element, special_passengers, names, choose, remove } = await show();
    await choose(tom, ada, rui);
    // Tom and Ada fill the two places, so Rui is left out.
    expect(names()).toEqual(['Other', 'Tom', 'Ada']);
    // The history says 99, but the section's own 10 wins; otherwise Tom would not show here.
    expect(special_passengers.at(1).value).toMatchObject({ passenger_id: 'B0', relationshipId: 10 });
    expect([...element.querySelectorAll('ion-input')].every(({ readonly }) => readonly)).toBe(true);
    expect(special_passengers.valid).toBe(true);

    await remove(0);
    // Ada is still there and not among those chosen now. She has to leave before Rui is added,
    // though one place is free anyway.
    await choose(rui);
    expect(open.mock.lastCall?.[1].inputs).toMatchObject({ buddiesSelected: [ada] });
    expect(names()).toEqual(['Other', 'Rui']);
  });

  it('goes on only with complete names, and "Cancel" takes all back', async () => {
    const { special_passengers, names, add, choose, confirm, cancel } = await show();
    // Plain values, which later changes to the controls do not touch.
    const before = special_passengers.getRawValue();
    expect(confirm()?.disabled).toBe(false);
    await add();
    expect(confirm()?.disabled).toBe(true);
    // Stands for typing the names: it completes the row that kept the button disabled.
    special_passengers.at(1).patchValue({ first_name: 'Lia', last_name: 'Sa' });
    await choose(tom);
    expect(names()).toEqual(['Other', 'Lia', 'Tom']);
    expect(confirm()?.disabled).toBe(false);
    // Not even of this section, yet it has to come back too, as the copy covers the whole array.
    special_passengers.removeAt(0);
    cancel();
    expect(special_passengers.getRawValue()).toEqual(before);
  });
});

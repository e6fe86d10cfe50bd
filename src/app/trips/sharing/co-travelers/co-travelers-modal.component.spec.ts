/*
 * Runs the dialogue on a stay for '2|1', which has two places beside the member's own: one in each
 * room. The helper show puts people in, and gives back ways to read the names, to see whether more
 * can be added, and to tap. The form and the question before a removal are mocks, so a test
 * decides what they answer.
 */
import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CoTravelersModalComponent } from './co-travelers-modal.component';

const invite = (alias: string, room: number): CoTravelerInvitation => ({
  alias,
  room,
  description: '',
  type: 'email',
});

describe('CoTravelersModalComponent', () => {
  const open = vi.fn();
  const isSure = vi.fn();

  async function show(newCoTravelers: CoTravelerInvitation[]) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(),
        { provide: DialogueService, useValue: { open } },
        { provide: AlertHelper, useValue: { isSure } },
      ],
    });
    const fixture = TestBed.createComponent(CoTravelersModalComponent);
    setInputs(fixture, { guests: '2|1', newCoTravelers });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    return {
      names: () => [...page.querySelectorAll('co-traveler b')].map((name) => name.textContent),
      // The footer is there as long as a place is free.
      canAdd: () => !!page.querySelector('ion-footer'),
      async tap(selector: string) {
        page.querySelector<HTMLElement>(selector)!.click();
        // The handlers wait for the mocked answers, so the page is read once it has settled.
        await fixture.whenStable();
      },
    };
  }

  it('adds people while the rooms have places', async () => {
    const { names, canAdd, tap } = await show([invite('Rui', 1)]);
    // The first time the form closes without an invitation, the second time with Ana.
    open.mockResolvedValueOnce(undefined).mockResolvedValueOnce(invite('Ana', 2));
    await tap('ion-footer ion-button');
    expect(names()).toEqual(['Rui']);
    await tap('ion-footer ion-button');
    expect(names()).toEqual(['Rui', 'Ana']);
    // Rui has the place in room 1, and Ana the one in room 2.
    expect(canAdd()).toBe(false);
  });

  it('offers who is changed the own place again', async () => {
    const [rui, ana] = [invite('Rui', 1), invite('Ana', 2)];
    const { names, tap } = await show([rui, ana]);
    open.mockResolvedValueOnce(invite('Rui M', 1));
    await tap('co-traveler button');
    // The second argument of open holds the options of the dialogue.
    const { inputs } = open.mock.lastCall![1];
    // Rui is left out of the count: room 1 has 2 adults less the member, which is 1, and room 2
    // has 1 less Ana, which is 0, so it is not offered.
    expect(inputs).toMatchObject({
      coTraveler: rui,
      others: [ana],
      availableRooms: [{ order: 1, spotsLeft: 1 }],
    });
    // Who is changed keeps their position in the list.
    expect(names()).toEqual(['Rui M', 'Ana']);
  });

  it('removes who is not wanted any more, once the member is sure', async () => {
    const { names, canAdd, tap } = await show([invite('Rui', 1), invite('Ana', 2)]);
    // The first tap is answered with no, the second with yes.
    isSure.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    await tap('co-traveler ion-button');
    expect(names()).toEqual(['Rui', 'Ana']);
    await tap('co-traveler ion-button');
    expect(names()).toEqual(['Ana']);
    // The place in room 1 is free again.
    expect(canAdd()).toBe(true);
  });
});

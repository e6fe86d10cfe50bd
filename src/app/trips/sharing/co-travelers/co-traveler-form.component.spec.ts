/*
 * Drives the form as a member would: submit makes it with two free rooms and Rui as already
 * invited, types into its fields, sends it and hands back the mistakes on the page. What the form
 * closes with is caught by closed, and its toast by presentToast. The cases cover the rules of the
 * name, those of the address, and the change of an invitation that stands.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { loadAirlinesSuccess } from '@app/core/store/shared/airlines/airlines.actions';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CoTravelerFormComponent } from './co-traveler-form.component';

const invitation = (fullName: string, email: string, room: number): CoTravelerInvitation => ({
  fullName,
  email,
  room,
  description: email,
  alias: fullName,
  type: 'email',
});
const rui = invitation('Rui Moreau', 'rui@example.com', 2);

describe('CoTravelerFormComponent', () => {
  const closed = vi.fn();
  const presentToast = vi.fn();

  // The two mocks are made once for all tests, so the calls of an earlier one would count in the
  // next.
  beforeEach(() => vi.clearAllMocks());

  /** Types what is given into the form, and sends it. Gives back the mistakes that it shows. */
  async function submit(typed: string[], inputs: object = {}): Promise<string[]> {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(closed),
        { provide: AlertHelper, useValue: { presentToast } },
      ],
    });
    // With a capital here and others in the typed address, the block must hold whatever the case.
    const airline = { code: 'NV', blocked_domains: ['Norvane.example'] } as Airline;
    TestBed.inject(Store).dispatch(loadAirlinesSuccess({ airlines: [airline] }));
    const fixture = TestBed.createComponent(CoTravelerFormComponent);
    const rooms = [
      { order: 1, spotsLeft: 1 },
      { order: 2, spotsLeft: 2 },
    ];
    // What a test gives comes last, and so wins over the defaults.
    setInputs(fixture, {
      availableRooms: rooms,
      others: [rui],
      ...inputs,
    });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const fields = page.querySelectorAll('ion-input');
    // Filled by position: the name, then the address. An empty list leaves the fields as the form
    // filled them.
    for (const [index, value] of typed.entries()) {
      fields[index].dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    }
    page.querySelector('form')!.dispatchEvent(new SubmitEvent('submit', { cancelable: true }));
    await fixture.whenStable();
    return [...page.querySelectorAll('[role=alert]')].map((alert) => alert.textContent.trim());
  }

  // A hyphen needs letters behind it and a single blank parts the words, so 'Ana Lima-' is refused
  // though its signs are allowed.
  it.each([
    ['Ana', 'required'],
    ['Ana Lima-', 'required'],
    ['Ana  Lima', 'required'],
    ['Ana Sá-Carneiro', 'in_plain_letters'],
    ['Ana Lima 2', 'in_plain_letters'],
  ])('refuses the name "%s": %s', async (name, mistake) => {
    expect(await submit([name, 'ana@example.com'])).toEqual([
      `full_name share_itinerary.full_name_${mistake}`,
    ]);
    expect(closed).not.toHaveBeenCalled();
  });

  it('invites under the name as it was meant, whatever the phone has made of it', async () => {
    expect(await submit(['Ana-Maria O’Neill Lima ', 'ana@example.com'])).toEqual([]);
    // Room 1 is the first that is free, taken since nobody chose.
    const ana = invitation("Ana-Maria O'Neill Lima", 'ana@example.com', 1);
    expect(closed).toHaveBeenCalledExactlyOnceWith(ana);
    expect(presentToast).not.toHaveBeenCalled();
  });

  it.each([
    ['', ['email validation_errors.required']],
    ['ana@norvane.EXAMPLE', ['email validation_errors.block_domain']],
    ['rui@example.com', ['email co-travelers.duplicate_email_error']],
    ['Rui@example.com', []],
  ])('answers the address "%s" with %j', async (email, mistakes) => {
    expect(await submit(['Ana Lima', email])).toEqual(mistakes);
  });

  it('changes who is invited already, by the same rules', async () => {
    // Without the empty others, the address would be refused as a duplicate of itself.
    await submit([], { coTraveler: rui, others: [] });
    expect(closed).toHaveBeenCalledExactlyOnceWith(rui);
    expect(presentToast).toHaveBeenCalledExactlyOnceWith('successesfully_updated');
  });
});

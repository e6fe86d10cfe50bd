/*
 * Tests the traveler form through its page: names are typed into the fields, the form is sent, and
 * the result is either the traveler that the dialogue closes with or the mistakes on display. The
 * table of cases settles when two travelers count as the same person.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { InsuranceTraveler } from '../hotel-booking.model';
import { TravelerFormComponent } from './traveler-form.component';

const insured = (firstName: string, lastName: string, dateOfBirth: string): InsuranceTraveler => ({
  firstName,
  lastName,
  dateOfBirth,
  email: 'family@example.com',
});
/**
 * Ana and Rui differ in their first name alone, so typing one name turns either into the other.
 * Tom shares neither last name nor birthday with them.
 */
const ana = insured('Ana', 'Lima', '1980-01-05');
const rui = insured('Rui', 'Lima', '1980-01-05');
const tom = insured('Tom', 'Berg', '1990-03-01');

describe('TravelerFormComponent', () => {
  const closed = vi.fn();

  beforeEach(() => vi.clearAllMocks());

  /** Types names into the form, and sends it. Gives back the mistakes that it shows. */
  async function submit(traveler?: InsuranceTraveler, names: string[] = []): Promise<string[]> {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(closed)] });
    const fixture = TestBed.createComponent(TravelerFormComponent);
    setInputs(fixture, { traveler, travelers: [ana, rui, tom], price: 24.5 });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const fields = page.querySelectorAll('ion-input');
    // Names go in by position, first name and then last name. A shorter list leaves the remaining
    // fields as they were.
    for (const [index, value] of names.entries()) {
      fields[index].dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    }
    page.querySelector('form')!.dispatchEvent(new SubmitEvent('submit', { cancelable: true }));
    await fixture.whenStable();
    return [...page.querySelectorAll('[role=alert]')].map((alert) => alert.textContent.trim());
  }

  it('names all that is missing', async () => {
    const fields = ['first_name', 'last_name', 'date_of_birth', 'email'];
    expect(await submit()).toEqual(fields.map((field) => `${field} validation_errors.required`));
    expect(closed).not.toHaveBeenCalled();
  });

  // The last column is the traveler that the form closes with, or undefined when it has to refuse.
  // 'RUI' and 'lima' still match Rui Lima, so case does not count. Typing Tom Berg over Ana keeps
  // her birthday of 1980, which is not Tom's.
  it.each<[string, InsuranceTraveler, string[], InsuranceTraveler | undefined]>([
    ['who stays as they were', ana, [], ana],
    ['who is somebody else now', ana, ['RUI', 'lima'], undefined],
    ['whose namesake was born on another day', ana, ['Tom', 'Berg'], { ...tom, dateOfBirth: '1980-01-05' }],
    [
      'with the time that the picker adds',
      { ...ana, dateOfBirth: '1980-01-05T00:00:00' },
      ['Eva'],
      { ...ana, firstName: 'Eva' },
    ],
    ['who is somebody else on that day', { ...ana, dateOfBirth: '1980-01-05T00:00:00' }, ['Rui'], undefined],
  ])('compares a traveler with the others: one %s', async (_case, traveler, names, result) => {
    const mistakes = await submit(traveler, names);
    expect(closed.mock.calls).toEqual(result ? [[result]] : []);
    // A duplicate is a matter of three fields together, so each of them shows the mistake.
    const isRefused = ['first_name', 'last_name', 'date_of_birth'].map(
      (field) => `${field} validation_errors.duplicate_traveler`,
    );
    expect(mistakes).toEqual(result ? [] : isRefused);
  });
});

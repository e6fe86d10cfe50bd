import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { DatesInPastComponent } from './dates-in-past.component';

describe('dates-in-past dialogue', () => {
  const offered = { checkinIso: '2027-05-05', checkoutIso: '2027-05-07' };
  const range = { from: { string: '2027-06-01' }, to: { string: '2027-06-04' } };

  // Lets imports that a click has begun come to their end before the next case.
  afterEach(() => vi.dynamicImportSettled());

  it.each([
    ['the days that it offers', 'ion-footer ion-button', undefined, [offered]],
    ['others at once', '.pick', range, [{ checkinIso: '2027-06-01', checkoutIso: '2027-06-04' }]],
    ['nothing while the member has picked none', '.pick', undefined, []],
  ])('closes with %s', async (_case, button, picked, expected) => {
    const dismiss = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(dismiss),
        { provide: DialogueService, useValue: { open: async () => picked } },
      ],
    });
    const fixture = TestBed.createComponent(DatesInPastComponent);
    setInputs(fixture, offered);
    await fixture.whenStable();
    fixture.nativeElement.querySelector(button).dispatchEvent(new MouseEvent('click'));
    // The click handler is asynchronous and may close the dialogue only after the click has
    // returned.
    await new Promise((done) => setTimeout(done));
    // Flattened, the calls become a list of their arguments, so an empty list also proves that
    // `dismiss` was not called.
    expect(dismiss.mock.calls.flat()).toEqual(expected);
  });
});

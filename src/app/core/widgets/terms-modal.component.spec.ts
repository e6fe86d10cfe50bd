/*
 * Plays the server by hand: each call of `load` opens a new subject, and the test decides when it
 * fails or answers. One dialogue goes from skeleton to failure to a text after a retry; a second
 * one gets its terms as a list of titled parts.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { Conditions } from './conditions.model';
import { TermsModalComponent } from './terms-modal.component';

/** Answers go through promises. */
const settle = async (fixture: ComponentFixture<unknown>) => {
  // A timer fires after the promises already queued, so the answer has arrived before the view is
  // awaited.
  await new Promise((later) => setTimeout(later));
  await fixture.whenStable();
};

it('asks for the terms until they come, and shows them in either form', async () => {
  const answers: Subject<Conditions>[] = [];
  // The newest request goes to the front, so `answers[0]` is the one that waits.
  const load = () => (answers.unshift(new Subject()), answers[0]);
  const open = async () => {
    const fixture = TestBed.createComponent(TermsModalComponent);
    setInputs(fixture, { load, repeat: 5 });
    await fixture.whenStable();
    return { fixture, body: (fixture.nativeElement as HTMLElement).querySelector('ion-content')! };
  };
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });

  const { fixture, body } = await open();
  // Each block of the skeleton ends in one `hr`, which makes them a count of `repeat`.
  expect(body.querySelectorAll('hr')).toHaveLength(5);
  answers[0].error({ error: { error_description: 'Ask <b>at the desk</b>' } });
  await settle(fixture);
  expect(body.querySelector('[role=alert] p')?.textContent).toBe('Ask at the desk');
  expect(body.querySelector('hr')).toBeNull();
  // The button asks again. A subject that has failed can't emit any more, so the answer below goes
  // to the new one.
  body.querySelector('ion-button')?.click();
  answers[0].next('<u>Credits</u><script>x</script>');
  await settle(fixture);
  expect(body.innerHTML).toContain('<u>Credits</u>');
  expect(body.querySelector('[role=alert], hr, script')).toBeNull();

  const next = await open();
  // The second dialogue starts without the terms of the first.
  expect(next.body.textContent).not.toContain('Credits');
  answers[0].next([{ title: '<b>Fuel</b>', content: ['Full to full', '<i>No</i> diesel'] }]);
  await settle(next.fixture);
  const parts = [...next.body.querySelectorAll('h2, p')].map((part) => part.textContent);
  expect(parts).toEqual(['Fuel', 'Full to full', 'No diesel']);
});

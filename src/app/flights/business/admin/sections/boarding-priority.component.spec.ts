/*
 * Opens the dialogue with a small table of codes and works its three selects as a user would. The
 * tests follow how a change of class moves the priority code, which selects are locked, and what
 * is handed over on closing. The modal is a mock, so `dismiss` records the result, and no call
 * means that the dialogue stayed open.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideTestPage } from '@app/testing/provide-test-page';
import { DialogueHeading } from '@app/core/dialogues/dialogue';
import { BoardingPriority, CobusAuthorizationPage } from '../cobus-admin.model';
import { BoardingPriorityComponent } from './boarding-priority.component';

const coded = (...codes: string[]) => codes.map((code) => ({ code, name: code }));
/**
 * 'PS2' is the company's choice but second in its list, so a test can tell it from the mere first
 * code. 'Comfort' belongs to no family of codes and therefore offers none.
 */
const page = {
  classOfServices: [
    { code: 'Y', name: 'Economy' },
    { code: 'F', name: 'First / Business' },
    { code: 'W', name: 'Comfort' },
  ],
  entitlements: coded('PS', 'SA'),
  prioritiesCodes: {
    PS: { Economy: coded('PS1', 'PS2'), First: coded('PF1') },
    SA: { Economy: coded('SA1') },
  },
  config: {
    bookingClass: { selected: 'Y' },
    entitlement: { selected: 'PS', disabled: true },
    boardingPriority: { selected: 'PS2' },
  },
} as unknown as CobusAuthorizationPage;
const nothing = { bookingClass: '', entitlement: '', boardingPriority: '' };

async function open(chosen: BoardingPriority, config = page.config) {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: DialogueHeading, useValue: '' },
      { provide: IonModalToken, useValue: { dismiss, addEventListener: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(BoardingPriorityComponent);
  fixture.componentRef.setInput('page', { ...page, config });
  fixture.componentRef.setInput('chosen', chosen);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // In the order of the template: class, entitlement, priority code. `pick` counts the same way
  // from 0.
  const selects = [...element.querySelectorAll('select')];
  return {
    dismiss,
    values: () => selects.map(({ value }) => value),
    locked: () => selects.map(({ disabled }) => disabled),
    async pick(index: number, value: string) {
      // A native select takes only a value for which it has an option, so the focus and the
      // rendering come before the value is set.
      selects[index].focus();
      await fixture.whenStable();
      selects[index].value = value;
      selects[index].dispatchEvent(new Event('change'));
      await fixture.whenStable();
    },
    async select() {
      element.querySelector<HTMLElement>('ion-footer ion-button')?.click();
      await fixture.whenStable();
    },
  };
}

it('offers the codes of each class and entitlement, and takes none without them', async () => {
  const { dismiss, values, locked, pick, select } = await open(nothing);
  expect([values(), locked()]).toEqual([
    ['Y', 'PS', 'PS2'],
    [false, true, false],
  ]);
  // 'PS2' does not exist in First, so the only code there, 'PF1', takes its place.
  await pick(0, 'F');
  expect(values()).toEqual(['F', 'PS', 'PF1']);
  // No code is left for this class, the required field stays empty, and selecting must not close
  // the dialogue.
  await pick(0, 'W');
  await select();
  expect([values(), dismiss.mock.calls]).toEqual([['W', 'PS', ''], []]);
  await pick(0, 'Y');
  await pick(2, 'PS1');
  await select();
  expect(dismiss).toHaveBeenCalledWith({ bookingClass: 'Y', entitlement: 'PS', boardingPriority: 'PS1' });
});

it('opens with what was chosen, and asks for the class first', async () => {
  const chosen = { bookingClass: 'Y', entitlement: 'PS', boardingPriority: 'PS1' };
  expect((await open(chosen)).values()).toEqual(['Y', 'PS', 'PS1']);
  // A test module that was already used cannot be configured again, and `open` configures one on
  // each call.
  TestBed.resetTestingModule();
  // Without settings no class is chosen, which locks the entitlement, and the empty entitlement in
  // turn locks the priority code.
  const { values, locked } = await open(nothing, {});
  expect([values(), locked()]).toEqual([
    ['', '', ''],
    [false, true, true],
  ]);
});

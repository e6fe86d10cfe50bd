/*
 * Tests the guests dialogue through its steppers, age selects and footer button, from the guests
 * text it is given to the text it closes with. `open` renders it with a mocked dismissal and
 * returns helpers that read the elements anew on each call, since rows and selects come and go
 * with the guests.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { SelectGuestsPageComponent } from './select-guests.component';

describe('guests dialogue', () => {
  const dismiss = vi.fn();

  async function open(guests: string) {
    // The mock is shared by the tests, so earlier calls would otherwise count.
    dismiss.mockClear();
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), provideTestDialogue(dismiss)],
    });
    const fixture = TestBed.createComponent(SelectGuestsPageComponent);
    // The input is required, so it must be set before the first render reads it.
    fixture.componentRef.setInput('guests', guests);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const tap = async (button: Element | undefined | null, times = 1) => {
      // All clicks go out before the next wait, so each must build on the state left by the one
      // before, not on what is rendered.
      for (let count = 0; count < times; count++) button?.dispatchEvent(new MouseEvent('click'));
      await fixture.whenStable();
    };
    return {
      rows: () => [...element.querySelectorAll('orvo-stepper p')].map((row) => row.textContent?.trim()),
      ages: () => [...element.querySelectorAll('ion-select')].map(({ value }) => value),
      errors: () => element.querySelectorAll('[role=alert]').length,
      /** Adults and children of the first room, then of the second. */
      step: (row: number, change: '+' | '-', times?: number) =>
        tap(
          element.querySelectorAll('orvo-stepper')[row].querySelectorAll('button')[+(change === '+')],
          times,
        ),
      chooseAge: async (child: number, value: string) => {
        const select = element.querySelectorAll('ion-select')[child];
        select.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
        await fixture.whenStable();
      },
      finish: () => tap(element.querySelector('ion-footer ion-button')),
    };
  }

  it('begins with who was coming, and gives back who comes', async () => {
    // Two adults in the first room; one adult and a child of 5 in the second.
    const { rows, ages, step, chooseAge, finish } = await open('2|1,5');
    expect(rows()).toEqual(['2 adults', '0 children', '1 adults', '1 child']);
    expect(ages()).toEqual(['5']);

    await step(0, '-');
    await step(1, '+');
    // Selects count across rooms in page order, so the child just added to the first room is now
    // number 0 and the one aged 5 number 1.
    await chooseAge(0, '1');
    await step(3, '-');
    await finish();
    // The first room lost an adult and gained a child of 1, and the second lost its child: "1,1"
    // and "1".
    expect(dismiss).toHaveBeenCalledExactlyOnceWith('1,1|1');
  });

  it('holds 1 to 16 guests in a room', async () => {
    const { rows, step, finish } = await open('2');
    await step(0, '-', 3);
    await step(1, '-');
    expect(rows()).toEqual(['1 adults', '0 children']);
    // From 1 adult, 15 clicks reach 16 and the other five do nothing. The child tried next is
    // refused as well, because the limit covers adults and children together.
    await step(0, '+', 20);
    await step(1, '+');
    expect(rows()).toEqual(['16 adults', '0 children']);
    await finish();
    expect(dismiss).toHaveBeenCalledWith('16');
  });

  it('stays open while a child has no age', async () => {
    const { errors, step, chooseAge, finish } = await open('2|2');
    // Both children start without an age and only the first gets one. The error appears on
    // finishing, not before.
    await step(3, '+', 2);
    await chooseAge(0, '17');
    expect(errors()).toBe(0);
    await finish();
    expect(errors()).toBe(1);
    expect(dismiss).not.toHaveBeenCalled();
    await chooseAge(1, '2');
    await finish();
    expect(dismiss).toHaveBeenCalledWith('2|2,17,2');
  });
});

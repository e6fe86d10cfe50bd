import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { PlaceAddress, PlaceMatch } from '@app/search-inputs/places/place.model';
import { PlaceFinder } from '@app/search-inputs/places/place-finder';
import { provideTestPage } from '@app/testing/provide-test-page';
import { StreetSuggestionsComponent } from './street-suggestions.component';

const streets = (...names: string[]) => of(names.map((description) => ({ description })));
const address = { street: '12 Harbor Street', city: 'Boston', state: 'MA', country: 'US', zip: '02110' };

async function open(
  find: (text: string) => Observable<PlaceMatch[]>,
  addressOf: (match: PlaceMatch) => Observable<PlaceAddress> = () => NEVER,
) {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  TestBed.configureTestingModule({ providers: provideTestPage() });
  TestBed.overrideComponent(StreetSuggestionsComponent, {
    set: { providers: [{ provide: PlaceFinder, useValue: { find, addressOf } }] },
  });
  const fixture = TestBed.createComponent(StreetSuggestionsComponent);
  const given: unknown[] = [];
  fixture.componentInstance.picked.subscribe((street) => given.push(street));
  fixture.componentInstance.found.subscribe((address) => given.push(address));
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // In place of the field that it is put around.
  element.tabIndex = 0;
  let isLeft = false;
  const options = () => [...element.querySelectorAll<HTMLElement>('[role=option]')];
  const send = async (event: Event) => {
    element.dispatchEvent(event);
    await fixture.whenStable();
  };
  return {
    given,
    shown: () => options().map((option) => option.textContent?.trim()),
    active: () => options().findIndex((option) => option.ariaSelected === 'true'),
    type: async (value: string, pause = 600) => {
      // All tests share one window: what an earlier one has opened may have taken the focus since.
      if (!isLeft) element.focus();
      await send(new CustomEvent('ionInput', { detail: { value } }));
      vi.advanceTimersByTime(pause);
      await fixture.whenStable();
    },
    press: async (key: string) => {
      const event = new KeyboardEvent('keydown', { key, cancelable: true });
      await send(event);
      return event.defaultPrevented;
    },
    leave: async () => {
      isLeft = true;
      element.blur();
      await fixture.whenStable();
    },
    tap: async (place: number) => {
      options()[place].click();
      await fixture.whenStable();
    },
    settled: () => fixture.whenStable(),
  };
}

it('offers four streets at most for what was typed last, once the member pauses', async () => {
  const asked: string[] = [];
  const { leave, shown, type } = await open((text) => {
    asked.push(text);
    return text === 'fail' ? throwError(() => new Error()) : streets(text, 'b', 'c', 'd', 'e');
  });
  await type('12 H', 599);
  await type('12 ');
  expect(shown()).toEqual([]);
  await type('12 Har');
  expect(shown()).toEqual(['12 Har', 'b', 'c', 'd']);
  await type('fail');
  expect(shown()).toHaveLength(4);
  await type('', 0);
  expect(shown()).toEqual([]);
  await type('12 Har');
  await leave();
  expect(shown()).toEqual([]);
  // The phone fills the whole form in, while the member is in another field.
  await type('12 Harbor');
  expect(shown()).toEqual([]);
  expect(asked).toEqual(['12 Har', 'fail', '12 Har']);
});

it('forgets a late answer for an earlier text', async () => {
  const answers: Record<string, Subject<PlaceMatch[]>> = {
    '12 Har': new Subject(),
    '12 Mill': new Subject(),
  };
  const { settled, shown, type } = await open((text) => answers[text]);
  await type('12 Har');
  await type('12 Mill');
  answers['12 Mill'].next([{ name: '12 Mill Lane' }]);
  answers['12 Har'].next([{ name: '12 Harbor Street' }]);
  await settled();
  expect(shown()).toEqual(['12 Mill Lane']);
});

it.each([
  ['comes', (answer: Subject<PlaceAddress>) => answer.next(address), ['b', address]],
  ['does not come', (answer: Subject<PlaceAddress>) => answer.error(new Error()), ['b']],
])('gives what was tapped, then its address; that %s after the field was left', async (_case, end, all) => {
  const answer = new Subject<PlaceAddress>();
  const { given, leave, settled, shown, tap, type } = await open(
    () => streets('a', 'b'),
    () => answer,
  );
  await type('12 Har');
  await tap(1);
  expect(given).toEqual(['b']);
  await leave();
  end(answer);
  await settled();
  expect(given).toEqual(all);
  expect(shown()).toEqual([]);
});

it('can be steered by keys, which otherwise go on to the form', async () => {
  const looked: unknown[] = [];
  const { active, press, shown, type } = await open(
    () => streets('a', 'b', 'c'),
    ({ description }) => {
      looked.push(description);
      return of(address);
    },
  );
  expect(await press('Escape')).toBe(false);
  await type('12 Har');
  expect(await press('Enter')).toBe(false);
  for (const [key, place] of Object.entries({ ArrowUp: 2, ArrowDown: 0 })) {
    expect(await press(key)).toBe(true);
    expect(active()).toBe(place);
  }
  await press('Enter');
  expect(looked).toEqual(['a']);
  await type('12 Har');
  expect(await press('Escape')).toBe(true);
  expect(shown()).toEqual([]);
});

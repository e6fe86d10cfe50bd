/*
 * Opens the filter dialogue on an invented search and invented meta, then drives it as a member
 * would, by tapping buttons by their text. `open` builds the component and returns helpers that
 * read its chips, tap and submit. What the member confirms is read from the `dismiss` mock, so the
 * tests see exactly what the opener of the dialogue gets.
 */
import { TestBed } from '@angular/core/testing';
import { CarsMeta } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CarFiltersComponent } from './car-filters.component';

/**
 * "economy" in small letters is not in the size order, so it counts as unknown, like "Cargo van".
 * Null `doors` and the absent `equipment` and `transmissions` yield no chips.
 */
const meta = {
  class_size: { a: 'SUV', b: 'Cargo van', c: 'Economy', d: 'economy', e: 'Compact', f: 'Mini' },
  vendors: { FOX: 'FOX' },
  // The API writes numbers as texts, or not, and may have nothing to say.
  passengers: { 5: 5, 2: '2', 4: 4 },
  doors: null,
} as unknown as CarsMeta;

async function open(chosen: Partial<CarSearch> = {}) {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
  const fixture = TestBed.createComponent(CarFiltersComponent);
  const carSearch = new CarSearch(chosen);
  setInputs(fixture, { carSearch, meta });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const texts = (selector: string) =>
    [...page.querySelectorAll(selector)].map((element) => element.textContent.trim());
  const tap = async (label: string) => {
    const buttons = [...page.querySelectorAll<HTMLElement>('button, ion-button')];
    // The first button with exactly this text is clicked. A label that no button has is passed
    // over in silence.
    buttons.find(({ textContent }) => textContent.trim() === label)?.click();
    await fixture.whenStable();
  };
  const submit = async () => {
    await tap('update_search');
    return dismiss.mock.lastCall?.[0];
  };
  return { carSearch, texts, tap, submit };
}

it('offers what the search has, unknown classes first', async () => {
  const { texts, tap } = await open();
  // The places in the size order are -1, -1, 2, 3 and 5. "SUV", at 11, comes sixth and stays
  // hidden until `show_more`.
  expect(texts('.chip')).toEqual([
    'Cargo van',
    'economy',
    'Economy',
    'Compact',
    'Mini',
    'FOX',
    '2',
    '4',
    '5',
  ]);
  await tap('show_more');
  expect(texts('.chip')[5]).toBe('SUV');
});

it('hands over all that is chosen, and leaves the search itself as it is', async () => {
  const { carSearch, texts, tap, submit } = await open({ size: ['Economy'], vendors: ['FOX'] });
  expect(texts('.on')).toEqual(['Economy', 'FOX']);
  // "FOX" was on and goes off, while "Mini" goes on and off again.
  for (const label of ['Compact', 'FOX', '4', 'Mini', 'Mini']) await tap(label);
  const none = { doors: [], equipment: [], transmissions: [] };
  expect(await submit()).toEqual({ size: ['Economy', 'Compact'], vendors: [], passengers: ['4'], ...none });
  expect(carSearch).toMatchObject({ size: ['Economy'], vendors: ['FOX'], passengers: [] });
});

it('clears what it was opened with, and offers that only then', async () => {
  const { texts, tap, submit } = await open({ doors: ['3'] });
  await tap('Economy');
  await tap('clear');
  expect(texts('.on, ion-buttons[slot=end] ion-button')).toEqual([]);
  expect(Object.values(await submit())).toEqual([[], [], [], [], [], []]);
  // A test module that has created a component can't be configured again, so the second `open`
  // needs a new one.
  TestBed.resetTestingModule();
  const other = await open();
  await other.tap('Economy');
  expect(other.texts('ion-buttons[slot=end] ion-button')).toEqual([]);
});

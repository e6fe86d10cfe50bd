import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setInputs } from '@app/testing/set-inputs';
import { FilterMultiSelectComponent } from './filter-multi-select.component';

describe('FilterMultiSelectComponent', () => {
  const items = (count: number) =>
    Array.from({ length: count }, (_, index) => ({
      key: `k${index}`,
      value: `Value ${index}`,
      disabled: index === 1,
    }));

  async function show(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(FilterMultiSelectComponent);
    setInputs(fixture, inputs);
    const clicked: unknown[] = [];
    fixture.componentInstance.filterItemClicked.subscribe((event) => clicked.push(event));
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const boxes = () => [...element.querySelectorAll('ion-checkbox')];
    const chips = [...element.querySelectorAll<HTMLElement>('.chip')];
    return { fixture, clicked, boxes, chips, more: element.querySelector('ion-button') };
  }

  it.each([
    [3, 3, undefined],
    [4, 3, 4],
    [150, 3, 100],
  ])('shows of %i entries %i, and %s when expanded', async (count, collapsed, expanded) => {
    const { fixture, boxes, more } = await show({ filterItems: items(count) });
    expect(boxes()).toHaveLength(collapsed);
    expect(!!more).toBe(expanded !== undefined);
    if (!more) return;
    more.click();
    await fixture.whenStable();
    expect(boxes()).toHaveLength(expanded!);
    more.click();
    await fixture.whenStable();
    expect(boxes()).toHaveLength(collapsed);
  });

  it('ticks by keys', async () => {
    const { boxes } = await show({ filterItems: items(3), selectedValues: ['k0'] });
    expect(boxes().map((box) => box.checked)).toEqual([true, false, false]);
    expect(boxes().map((box) => box.disabled)).toEqual([false, true, false]);
  });

  it('has chips for cars, pressed by labels', async () => {
    const { clicked, chips } = await show({
      filterItems: items(3),
      type: 'cars',
      selectedValues: ['Value 2'],
    });
    expect(chips.map((chip) => chip.ariaPressed)).toEqual(['false', 'false', 'true']);
    for (const chip of chips.slice(1)) chip.click();
    expect(clicked).toEqual([
      { checked: true, item: items(3)[1] },
      { checked: false, item: items(3)[2] },
    ]);
  });

  it('tells which entry was ticked', async () => {
    const { clicked, boxes } = await show({ filterItems: items(3) });
    boxes()[2].click();
    expect(clicked).toEqual([{ checked: true, item: items(3)[2] }]);
  });

  it('takes "all" only while something is selected', async () => {
    const { fixture, clicked, boxes } = await show({ filterItems: items(3), usingSelectAllButton: true });
    const [all] = boxes();
    all.click();
    expect(clicked).toEqual([]);
    expect(all.checked).toBe(true);

    fixture.componentRef.setInput('selectedValues', ['k0']);
    await fixture.whenStable();
    expect(all.checked).toBe(false);
    all.click();
    expect(clicked).toMatchObject([{ checked: true, item: { key: 'all' } }]);
  });
});

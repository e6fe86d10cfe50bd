/*
 * Checks how the panel shortens a text that may hold markup, when it shows nothing at all, and how
 * its button switches between the short and the whole text. `show` sets inputs, waits for
 * rendering and reads the paragraph's markup, on a fixture made anew for each test.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { setInputs } from '@app/testing/set-inputs';
import { TextPanelComponent } from './text-panel.component';

describe('text panel', () => {
  let fixture: ComponentFixture<TextPanelComponent>;
  beforeEach(() => (fixture = TestBed.createComponent(TextPanelComponent)));

  /** The markup of the text that shows. */
  async function show(inputs: object): Promise<string | undefined> {
    // The panel needs a title to show its text, and a single space is enough. A case can override
    // it, as the one with an empty title does.
    setInputs(fixture, { title: ' ', ...inputs });
    await fixture.whenStable();
    return fixture.nativeElement.querySelector('truncated-text-component p')?.innerHTML;
  }

  // `maxLength` counts characters of the source, tags included, and the dots come on top. What the
  // cut would split is dropped whole: "Zoe" with a combining mark has 4 units, so a cut at 3 would
  // part the "e" from its mark, and "Zo..." remains. Elements still open at the cut are closed
  // after the dots.
  it.each([
    ['a text that just fits', 'A quiet house', 13, 'A quiet house'],
    ['a longer one', 'A quiet house.', 13, 'A quiet house...'],
    ['an open tag', 'A <b>quiet</b> house', 8, 'A <b>qui...</b>'],
    ['half a tag', 'A quiet <a href="https://example.org">house</a>', 20, 'A quiet ...'],
    ['half an end tag', 'A <b>quiet</b> house', 12, 'A <b>quiet...</b>'],
    ['half an entity', 'Bed &amp; breakfast', 7, 'Bed ...'],
    ['a sign that means less than', 'Rooms < 20 m² have one bed', 18, 'Rooms &lt; 20 m² have...'],
    ['half a letter', 'Zoe\u0308', 3, 'Zo...'],
    ['half a flag', 'Salut 🇫🇷!', 8, 'Salut ...'],
    ['a script', '<script>run()</script><i onclick="run()">Quiet</i>', 100, '<i>Quiet</i>'],
  ])('cuts %s', async (_case, text, maxLength, shown) => {
    expect(await show({ text, maxLength })).toBe(shown);
  });

  it('shows nothing without a title or a text', async () => {
    expect(await show({ text: '' })).toBeUndefined();
    expect(await show({ text: 'A quiet house', title: '' })).toBeUndefined();
  });

  it('shows the whole text on request, and less again', async () => {
    const inputs = {
      text: 'A quiet house',
      maxLength: 7,
      showReadMore: true,
      microdataItemprop: 'description',
    };
    expect(await show(inputs)).toBe('A quiet...');
    const button: HTMLElement = fixture.nativeElement.querySelector('button');
    expect(button.textContent?.trim()).toBe('Read more');
    button.click();
    // Passes no new text or length, so this reads what the click alone has changed.
    expect(await show({})).toBe('A quiet house');
    expect(button.textContent?.trim()).toBe('Read less');
    button.click();
    expect(await show({})).toBe('A quiet...');
    expect(fixture.nativeElement.querySelector('[itemprop=description]')).not.toBeNull();
  });
});

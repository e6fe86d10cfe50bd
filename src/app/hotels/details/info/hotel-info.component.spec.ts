/*
 * Checks which parts of the information sheet appear for which fields of a hotel. Each case
 * renders the component with only the fields it names and compares the visible texts in order,
 * headings included.
 */
import { TestBed } from '@angular/core/testing';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelInfoComponent } from './hotel-info.component';

/** The texts of the sheet by their headings, without what every hotel has. */
async function read(details: HotelDetails): Promise<string[]> {
  const fixture = TestBed.createComponent(HotelInfoComponent);
  setInputs(fixture, { details, amenities: [] });
  await fixture.whenStable();
  // Only direct children, so each section is one text and its heading runs together with nothing
  // beyond that section.
  const parts = [...fixture.nativeElement.querySelector('ion-content').children] as HTMLElement[];
  // White space from the template is folded into single spaces, so its layout doesn't matter to
  // the expected texts.
  return parts
    .map((part) => part.textContent.replace(/\s+/g, ' ').trim())
    .filter((text) => text && !text.startsWith('hotel_details.photos'));
}

describe('HotelInfoComponent', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
  });

  // The heading 'amenities' is there even with an empty list. Tags in amenities_description stay
  // visible as text, while those in the other descriptions are rendered and vanish from it. Times
  // need instructions to be shown, and renovations need know_before_you_go; an empty text for the
  // mandatory fees doesn't hide the fees of the rooms.
  it.each<[string, HotelDetails, string[]]>([
    ['nothing', {}, ['amenities']],
    [
      'amenities as text',
      { amenities_description: 'A <b>pool</b>' },
      ['amenities', 'A <b>pool</b>', 'amenities'],
    ],
    ['rooms', { room_description: '<ul><li>24 m²</li></ul>' }, ['rooms', '24 m²', 'amenities']],
    ['times without instructions', { checkin_time: '3 PM', checkout_time: '11 AM' }, ['amenities']],
    [
      'instructions',
      { checkin_instructions: '<i>Ring</i>', checkout_time: '11 AM' },
      ['checkin_instructions', 'checkin_support Ring', 'checkout: 11 AM', 'amenities'],
    ],
    ['renovations alone', { renovations_description: 'Noise' }, ['amenities']],
    [
      'renovations',
      { renovations_description: '<p>Noise</p>', know_before_you_go: 'No pets' },
      ['know_before_you_go', 'Noise', 'No pets', 'amenities'],
    ],
    [
      'fees of the rooms',
      { mandatory_fees_description: '', room_fees_description: '<p>Pets: 20</p>' },
      [
        'amenities',
        'hotel_details.hotel_fees_description',
        'hotel_details.hotel_fees_disclaimer',
        'Pets: 20',
      ],
    ],
  ])('shows of a hotel with %s', async (_case, details, texts) => {
    expect(await read(details)).toEqual(texts);
  });
});

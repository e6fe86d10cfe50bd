/*
 * Renders the steps with a fake HTTP backend and a mocked dialogue service, and checks what they
 * show and what they pass on. `show` sets up a stay and returns its element, its button and a
 * getter for the members request, which each case answers itself. The cases cover the free places,
 * a second try after a failed load, and the names of those whose invitation failed.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { addCoTraveler } from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import { CoTravelersEffects } from '@app/core/store/shared/co-travelers/co-travelers.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelItinerary } from '@app/trips/hotel/hotel-itinerary.model';
import { StayMembers } from './stay-members';
import { StaySharingComponent } from './stay-sharing.component';

/**
 * As guests these become "2|1": two adults in the first room, one in the second.
 */
const rooms = [
  { confirmation_number: '1', adults: 2, children: 0 },
  { confirmation_number: '2', adults: 1, children: 0 },
];
const [first, second] = rooms;
/**
 * Spread over a stay or over a single room, as both carry the same status field.
 */
const cancelled = { local_status: 'CANCELLED' };

describe('StaySharingComponent', () => {
  const open = vi.fn();

  async function show(stay: Partial<HotelItinerary>) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(CoTravelersEffects), { provide: DialogueService, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(StaySharingComponent);
    // The end date lies far ahead so that the stay counts as active unless a case overrides it.
    // The id is the short form; the request is expected with the long one.
    const booked = { itinerary_id: '073778899', end_date: '2099-06-11', room_confirmations: rooms };
    setInputs(fixture, { stay: { ...booked, ...stay } });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const api = TestBed.inject(HttpTestingController);
    // Throws unless exactly one such request is open, which is why it can be polled with
    // `waitFor`.
    const request = () => api.expectOne(({ url }) => url.endsWith('/get_members/GAR:GAR:778899'));
    return { element, request, who: element.querySelector('button')! };
  }

  // The owner is confirmed and the stay is not marked as shared, so only Rui may be named on the
  // button.
  const members = {
    confirmedMembers: [{ id: 1, fullName: 'Inês Moreau', owner: true }],
    pendingMembers: [{ id: 2, alias: 'Rui Moreau' }],
  };

  // The last column holds the rooms with a free place. The owner takes one of the two in room 1,
  // so it stays in the list. A stay that is over or cancelled has no guests at all, and a
  // cancelled room counts 0 adults, as in "2|0".
  it.each<[string, Partial<HotelItinerary>, number[]]>([
    ['that is to come', {}, [1, 2]],
    ['that is over', { end_date: '2020-06-11' }, []],
    ['that was cancelled', cancelled, []],
    ['of which a room was cancelled', { room_confirmations: [first, { ...second, ...cancelled }] }, [1]],
  ])('knows the places of a stay %s', async (_, stay, places) => {
    const { request, who } = await show(stay);
    request().flush(members);
    await vi.waitFor(() => expect(who.textContent).toContain('Rui Moreau'));
    expect(who.textContent).not.toContain('Inês');
    who.click();
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
    const { rooms } = open.mock.lastCall![1].inputs.members as StayMembers;
    expect(rooms().map(({ order }) => order)).toEqual(places);
    // The mock is shared by the whole block. A call left over from here would break the next case,
    // which expects none at first.
    open.mockClear();
  });

  it('asks once more for the people who have not come, before it shows them', async () => {
    const { request, who } = await show({});
    request().flush({}, { status: 500, statusText: 'Down' });
    await vi.waitFor(() => expect(who.querySelector('ion-skeleton-text')).toBeNull());
    who.click();
    // The click has to send a second request, and the dialogue must wait for its answer, because
    // there are no older members to show.
    const next = await vi.waitFor(request);
    expect(open).not.toHaveBeenCalled();
    next.flush(members);
    await vi.waitFor(() => expect(open).toHaveBeenCalled());
  });

  it('names those whose invitation has failed, whoever was invited since, while there are places', async () => {
    // One room for three: the owner and Rui take two places, so one is left. Clara comes first and
    // gets it, which leaves none for Kim, so only Clara is named.
    const { element, request } = await show({ room_confirmations: [{ ...first, adults: 3 }] });
    const api = TestBed.inject(HttpTestingController);
    // Dispatches to the store directly, past `StayMembers.invite`, so no new reading of the
    // members follows. The request from `show` is still the one to answer.
    const invite = (status: number, ...names: string[]) => {
      const invitations = names.map((name) => ({ alias: name, description: name, type: 'email', room: 1 }));
      const params = { itineraryId: 'GAR:GAR:778899', invitations };
      TestBed.inject(Store).dispatch(addCoTraveler({ params }));
      api.expectOne(({ method }) => method === 'POST').flush({}, { status, statusText: 'As asked' });
    };
    invite(500, 'Clara', 'Kim');
    invite(200, 'Rui');
    const rui = { id: 2, alias: 'Rui', description: 'Rui', room: 1 };
    request().flush({ ...members, pendingMembers: [rui] });
    await vi.waitFor(() =>
      expect(element.querySelector('[role=alert] p')?.textContent).toBe('co-travelers.not_invited Clara'),
    );
  });
});

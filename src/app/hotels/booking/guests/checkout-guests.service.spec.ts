import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutGuestsService } from './checkout-guests.service';

describe('CheckoutGuestsService', () => {
  const open = vi.fn();
  // A test must not end before what it loads is there.
  const dialogues = {
    open: async (component: unknown, options: object) => (await component) && open(options),
  };
  const member = { firstName: 'Inês', lastName: 'Moreau' };
  const phone = '1|617|5550101';

  function checkout(guests: string, homePhone?: string) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        CheckoutGuestsService,
        { provide: BookedRoomService, useValue: { params: { 'guests[]': guests } } },
        { provide: DialogueService, useValue: dialogues },
      ],
    });
    const account = { ...member, personalEmail: 'ines@example.com', homePhone };
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account } }));
    return TestBed.inject(CheckoutGuestsService);
  }

  it('begins with the member in each room', () => {
    const { guests, isComplete } = checkout('2,5,7|1', phone);
    const everywhere = { ...member, email: 'ines@example.com', phone };
    expect(guests()).toEqual([
      { ...everywhere, adults: 2, children: [5, 7] },
      { ...everywhere, adults: 1, children: [] },
    ]);
    expect(isComplete()).toBe(true);
  });

  it.each([undefined, '', '||', '1|617|', '|617|5550101', '+16175550101'])(
    'asks for a phone where the account has %j',
    async (homePhone) => {
      const service = checkout('2', homePhone);
      expect(service.isComplete()).toBe(false);

      const homePhoneTyped = { country: '34', country_alpha: 'ES', area: '612', number: '345678' };
      open.mockResolvedValueOnce([
        {
          firstName: 'Ana ',
          lastName: 'Sa Lima ',
          personalEmail: 'ana@example.com',
          countryCode: '34',
          homePhone: homePhoneTyped,
        },
      ]);
      await service.openPersonalDetailsModal();
      const [person] = open.mock.lastCall![0].inputs.people;
      expect(person.config.title).toBe('');
      expect(person.formValues).toMatchObject({ countryCode: '1', phoneNumber: '' });
      expect(service.guests()).toMatchObject([
        { firstName: 'Ana', lastName: 'Sa Lima', email: 'ana@example.com', phone: '34|612|345678' },
      ]);
      expect(service.isComplete()).toBe(true);
    },
  );

  it('asks the guest of the first room for an address and a phone, and the others for their names', async () => {
    const service = checkout('2|1', phone);
    const before = service.guests();
    open.mockResolvedValueOnce(undefined);
    await service.openPersonalDetailsModal();
    const people = open.mock.lastCall![0].inputs.people;
    expect(people).toMatchObject([
      {
        config: { title: 'room 1', displayEmail: true, displayPhoneNumber: true },
        validatorConfig: { requireLastName: true, requireEmail: true, requirePhoneNumber: true },
        formValues: { countryCode: '1', phoneNumber: '6175550101' },
      },
      {
        config: { title: 'room 2', displayEmail: false, displayPhoneNumber: false },
        validatorConfig: { requireLastName: true, requireEmail: false, requirePhoneNumber: false },
      },
    ]);
    expect(service.guests()).toBe(before);
  });

  it('takes over who travels along, also nobody; whoever is torn away changes nothing', async () => {
    const service = checkout('3', phone);
    const rui = { alias: 'Rui Moreau', description: 'rui@example.com', type: 'email', room: 1 };
    for (const [result, coTravelers] of [
      [{ newCoTravelers: [rui] }, [rui]],
      [undefined, [rui]],
      [{ newCoTravelers: [] }, []],
    ]) {
      open.mockResolvedValueOnce(result);
      await service.showCoTravelers();
      expect(service.coTravelers()).toEqual(coTravelers);
    }
  });
});

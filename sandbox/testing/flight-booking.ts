import type { bookingPage } from '../flights/booking/booking-page.ts';
import { day } from '../core/days.ts';

type Page = ReturnType<typeof bookingPage>;

const card = {
  cc_type: 'visa',
  first_name: 'Ines',
  last_name: 'Moreau',
  cc_number: '4111111111111111',
  month: '07',
  year: '2098',
  security_code: '847',
};
const billing = {
  address: { 1: '12 Harbor Street' },
  city: 'Boston',
  zip: '02110',
  state: 'MA',
  country: 'US',
};

const confirmation = {
  confirmation_email: 'trip@post.example',
  copy_confirmation_email: null as string | null,
  tac: true,
};

/** What the app posts for the tickets of a booking page, paid by card, where nobody's data are missing any more. */
export function ticketsFor({ page_info }: Page) {
  if (!('flightInfo' in page_info)) throw new Error('This is the page of a listing.');
  const { passengers, flightInfo, config, fares, allotmentsApplied } = page_info;
  const costs = config.showPaymentInfo && Object.values(fares).some((amount) => Number(amount) > 0);
  return {
    ...confirmation,
    passengers: Object.fromEntries(
      passengers.map(({ birthDate, ...passenger }, index) => {
        const [year, month, day] = (birthDate || '1988-11-30').split('-');
        return [
          index,
          { ...passenger, gender: passenger.gender || 'X', insuranced: '0', birthDate: { day, month, year } },
        ];
      }),
    ),
    pay: costs ? { ...card, ...billing } : undefined,
    billingInfo: { state: billing.state },
    phone: '6175550101',
    allotmentSelected: allotmentsApplied?.allotmentSelected ?? '',
    isShellTool: 'false',
    airlineCode: flightInfo.employeeCarrier,
    confirmationPhone: { country: '1', area: '617', number: '5550101' },
  };
}

/** What it posts for a listing. */
export function listingFor({ page_info }: Page) {
  if ('flightInfo' in page_info) throw new Error('This is the page of tickets.');
  const { passengers } = page_info;
  return {
    ...confirmation,
    passengersListing: passengers.map(({ birthDate, flying, ...passenger }) => {
      const [year, month, today] = day(0).split('-');
      const parts = flying ? birthDate : { year, month, day: today };
      return {
        ...passenger,
        gender: passenger.gender || 'X',
        birthDate: { '(3i)': parts?.day ?? '', '(2i)': parts?.month ?? '', '(1i)': parts?.year ?? '' },
        ticketType: 'E',
        passengerType: passenger.relationshipId === '1' ? 'EM' : 'EL',
        isEmployeeFlying: flying,
      };
    }),
    allotmentSelected: '',
    isShellTool: 'false',
    listingPhoneAccessCode: '1',
    listingPhoneNumber: '6175550101',
    airlineCode: '',
    confirmationPhone: { country: '', area: '', number: '' },
    bookedBy: passengers[0].employeeNumber,
  };
}

import type { Member } from '../account/member.ts';

/** Their staff get tickets for the flights of the own airline alone. */
const ownFlightsOnly = ['MR'];

/** By their codes. The app has no words of its own for the last one. */
export const reasonsForTravel = {
  SAFAM: 'Leisure',
  SAFAA: 'Leisure - Business/First Class',
  PICMM: 'Pilot Commuting',
  FACMM: 'F/A Commuting',
  DISP: 'Dispatch',
  PSET: 'Family Emergency',
  PSCB: 'Company Business',
  MOVE: 'Moving House',
};
export type Reason = keyof typeof reasonsForTravel;

/** What an airline tells its staff before they book. */
export const welcomeMessages: Record<string, string> = {
  NV: `<p>Welcome aboard.</p>
    <ul>
      <li>Be at the gate <b>45 minutes</b> before your flight leaves.</li>
      <li>Children travel with an adult on all flights of Norvane Air.</li>
    </ul>`,
};

/** One for each segment that a search may have. */
export const windowsOf = (segments: number, { backward, forward }: { backward: number; forward: number }) =>
  Array.from({ length: segments }, (_, index) => ({
    backward: String(backward),
    forward: String(forward),
    segmentNumber: String(index + 1),
  }));

const forced = (checked: boolean) => ({ show: checked, checked, disabled: checked });

/** How the search forms of an employee's airline behave. Each tool reads a part of it. */
export const formSettings = ({ record: { account } }: Member) => ({
  defaultMct: '01:15',
  reasonForTravel: 'SAFAM',
  childTravelingAlone: true,
  passengers: { allowDuplicateNames: false },
  numberOfPassengers: 8,
  nonStopListingByAirline: { BW: true },
  showMessageByAirline: { '5Y': true, UA: true, '45': true, '28': true, F9: true },
  flight: {
    nonStop: { show: true, checked: false, disabled: false },
    onlineFlights: forced(ownFlightsOnly.includes(account.airlineCode)),
    allotments: { show: true },
    modifyEmployeeNumber: { disabled: true },
    modifyName: { disabled: true },
    modifyHireDate: { disabled: true },
  },
  searchOption: {
    // From today on.
    calendarBookingWindows: windowsOf(6, { backward: 1, forward: 330 }),
    calendarBookingWindowsConfirmedDiscount: windowsOf(6, { backward: 8, forward: 90 }),
    travelReasonOptions: Object.entries(reasonsForTravel).map(([key, value]) => ({ key, value })),
    employeeAirlines: [],
  },
});

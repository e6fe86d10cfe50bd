/*
 * Runs the submission service inside a bare page, with the real form and strategies but with the
 * dialogue, the alerts and the router mocked. Each test fills the form, calls search and then
 * reads two things: the errors left on the controls, and the good-load flights handed to the
 * router. The mocks for dialogue and alerts are shared by the tests and forget their calls before
 * each one, while form, page and router spy are made anew by begin.
 */
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FLY_ANYWHERE } from '@app/search-inputs/places/locations-modal/location-selection';
import { provideTestPage } from '@app/testing/provide-test-page';
import {
  AnyFormConfig,
  SearchTool,
  Leg,
  ListingEmployee,
  SearchFormSettings,
  TicketingPassenger,
} from '../flight-search.model';
import { SearchFormFactory } from '../form-data/search-form.factory';
import { newSearchForm, newSpecialPassenger } from '../search-form';
import { ShownFormService } from '../shown-form.service';
import { FlightSubmissionService } from './flight-submission.service';

/**
 * The service is provided by the component, not by the test module, because it injects the
 * ElementRef of its page.
 */
@Component({ template: '', providers: [FlightSubmissionService] })
class Page {
  readonly submission = inject(FlightSubmissionService);
}

/**
 * The codes double as names, so that two legs with the same airports are equal in comparisons.
 */
const leg = (departure_location: string, arrival_location: string): Leg => ({
  departure_location,
  arrival_location,
  departure_location_name: departure_location,
  arrival_location_name: arrival_location,
  departure_date: dayFromToday(3),
  booking_window: '0|2359',
});
/**
 * Adult and child have different ids as well as types, so that they never count as the same
 * passenger.
 */
const passenger = (isChild = false): TicketingPassenger => ({
  passengerId: isChild ? '8' : '1',
  passengerType: isChild ? 'CH' : 'EM',
  usingRetireeProgram: 'false',
  isChild,
  selected: true,
});
/**
 * Complete as it stands; a test blanks the hire date to make it invalid.
 */
const employee: ListingEmployee = {
  passengerId: '1001',
  firstName: 'Inês',
  middleName: '',
  lastName: 'Moreau',
  hireDate: '2016-05-02',
  traveling: true,
};

describe('a tap on "Search Flights"', () => {
  const open = vi.fn<(dialogue: unknown, options: { inputs: { params: object } }) => Promise<unknown>>();
  const isSure = vi.fn<() => Promise<boolean>>();
  const showAlertOk = vi.fn(async () => ({ onDidDismiss: async () => undefined }));
  // Clearing drops the recorded calls but keeps the implementation of showAlertOk, whose result
  // the service needs to wait for the dismissal.
  beforeEach(() => [open, isSure, showAlertOk].forEach((mock) => mock.mockClear()));

  // Must be called once per test, before anything is injected, as the test module cannot be
  // configured afterwards. The defaults describe a member who may book a ticket and need not
  // choose an airline.
  function begin({
    tool = 'ticketing' as SearchTool,
    allowedToBook = true,
    config = {} as SearchFormSettings,
    isAirlineRequired = false,
  } = {}) {
    const form = newSearchForm();
    const formData = { allowedToBook, config, passengers: { employee: {}, elegibleTravelers: [] } };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: DialogueService, useValue: { open } },
        { provide: AlertHelper, useValue: { isSure, showAlertOk } },
        {
          provide: ShownFormService,
          // A factory rather than a value, because inject works only while the injector is
          // creating something.
          useFactory: () => ({
            toolKey: tool,
            form,
            strategy: inject(SearchFormFactory).getStrategy(tool),
            formData: signal(formData as unknown as AnyFormConfig),
            isShown: signal(true),
            offer: {
              airlines: signal([{ airlineCode: 'NV', airlineName: 'Norvane Air' }]),
              own: signal(undefined),
              isRequired: signal(isAirlineRequired),
            },
          }),
        },
      ],
    });
    // Resolving to true counts as having left the page, which keeps the service locked until the
    // page shows again.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const fixture = TestBed.createComponent(Page);
    const { submission } = fixture.componentInstance;
    const page: HTMLElement = fixture.nativeElement;
    return {
      form,
      search: () => submission.search(),
      // The events go to the host element of the page, and both are needed: it has to be left
      // before it can show again.
      returnToPage: () => {
        page.dispatchEvent(new CustomEvent('ionViewWillLeave'));
        page.dispatchEvent(new CustomEvent('ionViewWillEnter'));
      },
      // Gives one "control: message key" for each control with an error, in the order in which the
      // form declares its controls.
      mistakes: () =>
        Object.entries(form.controls).flatMap(([name, { errors }]) =>
          errors ? [`${name}: ${errors['errorMessageKey']}`] : [],
        ),
      // Gives one list per navigation, read from the JSON in the second part of the address. So []
      // means that the results were never opened, and [[]] that they were opened once without
      // picked flights. A flight with the one value '12' is read as '12'.
      goodLoads: () =>
        navigate.mock.calls.map(([[, { goodLoadsFlights }]]) =>
          JSON.parse(goodLoadsFlights).map((flight: object) => Object.values(flight).join()),
        ),
    };
  }

  const airport = 'legs: flights.airport_error';
  const nobody = 'passengers: flights.select_passengers';
  const airline = 'transporting_airline: flights.transporting_airline_error';

  // The first case enters nothing and meets all three mistakes; each of the others enters one
  // thing and expects just the other two.
  it.each([
    [[airport, nobody, airline], () => undefined],
    [[nobody, airline], ({ legs }) => legs.setValue([leg('LIS', 'JFK')])],
    [[airport, airline], ({ passengers }) => passengers.setValue([passenger()])],
    [[airport, nobody], ({ transporting_airline: airlines }) => airlines.setValue(['NV'])],
  ] satisfies [string[], (controls: ReturnType<typeof newSearchForm>['controls']) => void][])(
    'names all that is missing for a ticket: %o',
    async (missing, enter) => {
      const page = begin({ isAirlineRequired: true });
      enter(page.form.controls);
      await page.search();
      // Both sides are sorted, since the order of the mistakes does not matter here.
      expect(page.mistakes().sort()).toEqual([...missing].sort());
      expect(page.goodLoads()).toEqual([]);
    },
  );

  it('names what only a listing needs, and no more once that is there', async () => {
    const page = begin({ tool: 'listing' });
    const { controls } = page.form;
    controls.legs.setValue([leg('LIS', 'JFK')]);
    // Without a hire date the employee is there but not valid, so the message asks for employee
    // information, not for a passenger.
    controls.passengers.setValue([{ ...employee, hireDate: '' }]);
    await page.search();
    expect(page.mistakes()).toEqual([
      'reason_for_travel: flights.travel_reason_error',
      'transporting_airline: flights.select_airline',
      'passengers: employee_information',
      'check_listing_disclaimer: flights.listing_disclaimer_error',
    ]);

    // The second search can run because the first ended in mistakes, which releases the lock. It
    // also shows that the old errors do not linger.
    controls.reason_for_travel.setValue('SAFAM');
    controls.transporting_airline.setValue(['NV']);
    controls.passengers.setValue([employee]);
    controls.check_listing_disclaimer.setValue(true);
    await page.search();
    expect(page.mistakes()).toEqual([]);
    expect(page.goodLoads()).toHaveLength(1);
  });

  it('does not go on with a passenger without a name', async () => {
    const page = begin();
    page.form.patchValue({ legs: [leg('LIS', 'JFK')], passengers: [passenger()] });
    // This passenger has a relationship but no name, so the one mistake has to come from here:
    // route and first passenger are complete.
    page.form.controls.special_passengers.push(newSpecialPassenger({ relationshipId: 10 }));
    await page.search();
    expect(page.mistakes()).toHaveLength(1);
    expect(page.goodLoads()).toEqual([]);
  });

  it('searches once, until the page shows again', async () => {
    const page = begin();
    page.form.patchValue({ legs: [leg('LIS', 'JFK')], passengers: [passenger()] });
    // Both calls start before either has finished, so the second is stopped by the flag that the
    // first sets ahead of its first await. The third call comes after the navigation and is
    // stopped as well.
    await Promise.all([page.search(), page.search()]);
    await page.search();
    expect(page.goodLoads()).toHaveLength(1);
    page.returnToPage();
    await page.search();
    expect(page.goodLoads()).toHaveLength(2);
  });

  it('tells whoever is suspended so, and goes on', async () => {
    const page = begin({ allowedToBook: false });
    page.form.patchValue({ legs: [leg('LIS', 'JFK')], passengers: [passenger()] });
    await page.search();
    // The notice informs without blocking: one alert, and still one navigation.
    expect(showAlertOk).toHaveBeenCalledOnce();
    expect(page.goodLoads()).toHaveLength(1);
  });

  // The id is the position in the list, so two entries with the same flight number still differ by
  // id.
  const loads = (...numbers: string[]) => ({
    arrival_airport: 'MIA',
    goodLoadsFlights: numbers.map((flight_number, id) => ({ id, flight_number })),
  });

  it('asks about a child alone first, and once, and then for a destination', async () => {
    const page = begin({ config: { childTravelingAlone: true } });
    // There and back, with the open destination once as arrival and once as departure; both places
    // have to be filled.
    const anywhere = [leg('LIS', FLY_ANYWHERE), leg(FLY_ANYWHERE, 'LIS')];
    page.form.patchValue({ legs: anywhere, passengers: [passenger(true)] });
    isSure.mockResolvedValueOnce(false);
    await page.search();
    // Declining the question about the child ends the search before the destination dialogue can
    // open.
    expect(open).not.toHaveBeenCalled();

    isSure.mockResolvedValueOnce(true);
    open.mockResolvedValueOnce(loads('12', '12', '7'));
    await page.search();
    // Two searches, two questions: one each, even though the second search goes on through the
    // dialogue.
    expect(isSure).toHaveBeenCalledTimes(2);
    expect(open.mock.calls[0][1].inputs.params).toMatchObject({
      location: 'LIS',
      date_from: dayFromToday(3),
      airline_codes: ['NV'],
    });
    // MIA replaces the open destination in both legs, and the repeated '12' reaches the results
    // once.
    expect(page.form.value.legs).toEqual([leg('LIS', 'MIA'), leg('MIA', 'LIS')]);
    expect(page.goodLoads()).toEqual([['12', '7']]);

    // They were for that search alone.
    page.returnToPage();
    isSure.mockResolvedValueOnce(true);
    // The legs now name MIA, so no dialogue opens, and the flights were used up by the search
    // before. The second list is therefore empty.
    await page.search();
    expect(page.goodLoads()).toEqual([['12', '7'], []]);
  });

  it('asks for no destination from nowhere', async () => {
    const page = begin();
    page.form.patchValue({ legs: [leg('', FLY_ANYWHERE)], passengers: [passenger()] });
    await page.search();
    // The missing departure is an error on the legs, and that alone keeps the dialogue shut.
    expect(page.mistakes()).toEqual([airport]);
    expect(open).not.toHaveBeenCalled();
  });

  // MIA is picked from LIS in both cases. Searching from LIS again yields ['12'], while a change
  // to OPO yields an empty list.
  it.each([
    ['the route that they were picked for', 'LIS', [['12']]],
    ['no other one', 'OPO', [[]]],
  ])(
    'keeps the flights of a destination for whoever has yet to name a passenger: on %s',
    async (_case, from, goodLoads) => {
      const page = begin();
      page.form.patchValue({ legs: [leg('LIS', FLY_ANYWHERE)] });
      open.mockResolvedValueOnce(loads('12'));
      // The destination is asked for although the passenger is missing, so the picked flights have
      // to outlast this failed search.
      await page.search();
      expect(page.mistakes()).toEqual([nobody]);
      page.form.patchValue({ legs: [leg(from, 'MIA')], passengers: [passenger()] });
      await page.search();
      expect(page.goodLoads()).toEqual(goodLoads);
    },
  );
});

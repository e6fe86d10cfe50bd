/*
 * Checks by age who can be given access to flights, and which buttons go with which state of an
 * invitation. Each case renders the component through `open`, with a list whose `answer` signal
 * holds the travelers. Its `change` is a bare mock, so no request runs and only the calls count.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { EligibleTraveler } from '@app/account/member/eligible-traveler.model';
import { InvitedTravelerStatus, TravelerStatus } from '@app/account/member/traveler-status.model';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { EligibleTravelerFlightAccessComponent } from './eligible-traveler-flight-access.component';

describe('access to flights', () => {
  const present = vi.fn();

  async function open(known: Partial<EligibleTraveler>, others: EligibleTraveler[] = []) {
    // `present` is shared by the cases, so the calls of an earlier one have to go first.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: AlertHelper, useValue: { present } }],
    });
    const fixture = TestBed.createComponent(EligibleTravelerFlightAccessComponent);
    // `known` is spread last and can override the defaults.
    const traveler = { id: '1', firstName: 'Ida', lastName: 'Quint', ...known };
    const change = vi.fn();
    const list = { answer: signal({ travelers: [traveler, ...others] }), change };
    setInputs(fixture, { list, traveler, isShown: true });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return { element, change, fixture };
  }

  // On 2024-05-10, `birthDate(0)` is 2006-05-10, somebody who turns 18 that day; `birthDate(1)` is
  // 2006-05-11, who is still 17.
  const birthDate = (days: number) => dayjs().add(days, 'day').subtract(18, 'year').format('YYYY-MM-DD');

  it.each([
    ['is given from the 18th birthday on', birthDate(0), true],
    ['is not given the day before', birthDate(1), false],
    ['is not given while nobody knows the birthday', undefined, false],
  ])('%s', async (_, birthDate, isGiven) => {
    const { element, change, fixture } = await open({ birthDate });
    // The address is a valid one, so that age alone decides the outcome.
    const detail = { value: 'ida@home.example' };
    element.querySelector('ion-input')!.dispatchEvent(new CustomEvent('ionInput', { detail }));
    element.querySelector('form')!.dispatchEvent(new SubmitEvent('submit', { cancelable: true }));
    await fixture.whenStable();
    // Exactly one of the two happens: a change is started or the alert appears.
    expect([change.mock.calls.length, present.mock.calls.length]).toEqual(isGiven ? [1, 0] : [0, 1]);
  });

  // Has no `travelerStatus` and so doesn't count as active. In the last row nobody is left to book
  // for, and 'update_access' is missing.
  const other = { id: '2', firstName: 'Rui', lastName: 'Quint' };
  const active = { ...other, travelerStatus: TravelerStatus.ACTIVE };
  it.each([
    [undefined, active, ['give_access']],
    [InvitedTravelerStatus.PENDING, active, ['resend_access']],
    [InvitedTravelerStatus.DELETED, active, ['give_access']],
    [InvitedTravelerStatus.CONFIRMED, active, ['remove_access', 'update_access']],
    [InvitedTravelerStatus.CONFIRMED, other, ['remove_access']],
  ])('of somebody who is %s, beside %o, offers %o', async (invitedTravelerStatus, beside, offered) => {
    const { element } = await open({ invitedTravelerStatus }, [beside]);
    const buttons = [...element.querySelectorAll('ion-button')].map(({ textContent }) => textContent?.trim());
    expect(buttons).toEqual(offered);
  });
});

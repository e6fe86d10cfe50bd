/*
 * Renders the programs dialogue with a single program and reads back what it says is left and
 * whether it has a radio button. A factory supplies a complete program, and each case overrides
 * just the fields it is about. The table covers counts and expiry dates, the other tests campaigns
 * and allotments.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { setInputs } from '@app/testing/set-inputs';
import { RemainingProgramDetails } from '../flight-search.model';
import { ProgramDetailsModalComponent } from './program-details-modal.component';

/**
 * By default 2 are left: 2 in total, none compensated, none used. The name is one that can be
 * chosen without allotments.
 */
const program = (more: Partial<RemainingProgramDetails>): RemainingProgramDetails => ({
  id: 1,
  name: 'Employee Sales',
  alias: 'Sales',
  total: 2,
  used: 0,
  compensationAllotments: 0,
  compensationNextExpirationDate: 'N/A',
  compensationNextExpirationQty: 'N/A',
  isSelectable: false,
  isConfirmedDiscount: false,
  compensationsDetails: [],
  ...more,
});

describe('programs dialogue', () => {
  // Configures the test module itself, so a test that calls it twice has to reset the module in
  // between.
  async function show(details: Partial<RemainingProgramDetails>, showAllotments = false) {
    TestBed.configureTestingModule({
      providers: [provideTranslateService({ lang: 'en' }), provideTestDialogue()],
    });
    TestBed.inject(TranslateService).setTranslation('en', {
      flights: { available: 'Available', program_unlimited: 'Unlimited', to_expire: 'expires on {{ day }}' },
    });
    const fixture = TestBed.createComponent(ProgramDetailsModalComponent);
    setInputs(fixture, { remainingProgramsDetails: [program(details)], showAllotments });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return {
      left: [...element.querySelectorAll('small')].map(({ textContent }) => textContent.trim()),
      canBeChosen: !!element.querySelector('ion-radio'),
    };
  }

  // Both fields are needed for an expiry to show; the cases below spoil one at a time.
  const expiry = { compensationNextExpirationDate: '2025-03-05', compensationNextExpirationQty: 2 };

  // The sums are total plus compensation less used: 2 + 2 - 3 leaves 1, also when they come as
  // text, while 2 + 0 - 5 is shown as 0. The blank before the comma comes from joining the count
  // and the expiry.
  it.each<[Partial<RemainingProgramDetails>, string, boolean]>([
    [{ total: 'unlimited', used: 7 }, 'Unlimited', true],
    [{ total: '2', compensationAllotments: '2', used: '3' }, '1 Available', true],
    [{ compensationAllotments: 1, used: 3 }, '0 Available', false],
    [{ used: 5 }, '0 Available', false],
    [{ compensationsDetails: null }, '2 Available', true],
    [{ total: 'many' }, '0 Available', false],
    [expiry, '2 Available , expires on 05 Mar 2025', true],
    [{ ...expiry, compensationNextExpirationQty: 'N/A' }, '2 Available', true],
    [{ ...expiry, compensationNextExpirationDate: '25-03-05' }, '2 Available', true],
  ])('says of %j: %s', async (details, text, can) => {
    const { left, canBeChosen } = await show(details);
    expect([left, canBeChosen]).toEqual([[text], can]);
  });

  it('says what a campaign has left', async () => {
    const campaign = { campaign: 'Summer', allotments: 3, used: 1, expirationDate: '2027-09-30' };
    const compensationsDetails = [campaign, { ...campaign, used: 4, expirationDate: '' }];
    const { left } = await show({ compensationsDetails });
    // The first small element belongs to the program itself, so the slice leaves the campaigns: 3
    // - 1 gives 2, and 3 - 4 is shown as 0.
    expect(left.slice(1)).toEqual(['2 Available , expires on 30 Sep 2027', '0 Available']);
  });

  it('offers other programs where the airline lets its allotments be chosen', async () => {
    const annual = { name: 'Annual Passes', isSelectable: true };
    expect((await show(annual)).canBeChosen).toBe(false);
    // The first call has already created a component, after which the module can't be configured
    // again without a reset.
    TestBed.resetTestingModule();
    expect((await show(annual, true)).canBeChosen).toBe(true);
  });
});

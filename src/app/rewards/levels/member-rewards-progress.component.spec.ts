/*
 * Renders the progress bar and the rewards card with given inputs, and checks what a member would
 * see: the width of the bar and the text of the card. Short translations with placeholders are set
 * before each case, so the expected texts show which amounts got in and in what form.
 */
import { inputBinding, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { provideTestPage } from '@app/testing/provide-test-page';
import { MemberProgressBarComponent } from './member-progress-bar.component';
import { MemberRewardsProgressComponent } from './member-rewards-progress.component';

/**
 * Inputs are bound by name when the component is created, so required ones are there in time.
 * Their values stay fixed, and one round of change detection renders the template.
 */
function show<Component>(component: Type<Component>, inputs: object): HTMLElement {
  const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
  const fixture = TestBed.createComponent(component, { bindings });
  fixture.detectChanges();
  return fixture.nativeElement;
}

/**
 * Line breaks and indentation of the templates count as one space, so they don't matter to the
 * comparison.
 */
const textOf = ({ textContent }: Element) => textContent.replace(/\s+/g, ' ').trim();

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const translate = TestBed.inject(TranslateService);
  // "available", "to" and "spent" are chosen to be told apart in the joined text of the card.
  translate.setTranslation('en', {
    member_rewards: {
      credits_available: 'available',
      away_from_next_level: '{{nextTierGapLtv}} to {{nextTierReward}}',
    },
    profile: { hotel_credits: { hotel_ltv: 'spent {{amount}}' } },
  });
  translate.use('en');
});

describe('the way to the next level', () => {
  // An undefined width means that the inner element isn't there at all, which differs from a width
  // of "0%".
  it.each([
    [37.5, 100, '38%'],
    [0.4, 100, '0%'],
    [0, 100, undefined],
    [-5, 100, undefined],
    [20, 0, undefined],
  ])('of %d in %d is %s', (nextTierCurrentLtv, nextTierLtv, width) => {
    const bar = show(MemberProgressBarComponent, { nextTierCurrentLtv, nextTierLtv });
    expect(bar.querySelector<HTMLElement>('.way-bar div')?.style.width).toBe(width);
  });
});

describe('the rewards card', () => {
  const memberLoyalty = {
    next_tier_reward: 25,
    next_tier_gap_ltv: 80.5,
    next_tier_current_ltv: 170,
    next_tier_ltv: 250,
    hotel_ltv: 170,
    user_currency: 'CAD',
  };
  // The cents are there to show that credits are cut and not rounded: 25.99 is expected as 25.
  const credits = { display_amount: 25.99, display_unit: '$', credit: 25.99 };

  // The profile writes credits with two decimals and adds what was spent, but only where credits
  // are given. Canadian dollars read as a plain "$", while pesos get "MX$". The `currency` input
  // shows where no loyalty is known, and a pending card has no text.
  it.each([
    ['the home tab', { memberLoyalty, credits }, '$25 available $80.50 to $25'],
    ['the profile', { memberLoyalty, credits, isProfile: true }, '$25.00 available $80.50 to $25 spent $170'],
    ['the profile, without credits', { memberLoyalty, isProfile: true }, '$0.00 available $80.50 to $25'],
    [
      'a member who pays in pesos',
      { memberLoyalty: { ...memberLoyalty, user_currency: 'MXN' }, credits },
      'MX$25 available MX$80.50 to MX$25',
    ],
    ['a member whose level is not known', { credits, currency: 'EUR' }, '€25 available'],
    ['a member of whom nothing is known yet', { isPending: true }, ''],
  ])('of %s', (_case, inputs, text) => {
    expect(textOf(show(MemberRewardsProgressComponent, inputs))).toBe(text);
  });
});

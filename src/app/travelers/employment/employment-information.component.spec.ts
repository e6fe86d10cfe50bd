import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { ProfileConfigActions } from '@app/account/member/store/profile.actions';
import { profileFeatureKey, profileReducers } from '@app/account/member/store/profile.reducer';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { EmploymentInformationComponent } from './employment-information.component';
import english from './texts/en.json';

const user: User = {
  is_partner: true,
  member: {},
  account: {
    employmentType: 'L',
    travelStatus: 'Odd',
    hireDate: '2016-05-02',
    seniorityDate: '2017-06-03',
    worksInAirline: 'MR',
    jobTitleDesc: 'Purser',
  },
};
const shown = (enabled: boolean) => ({ show: true, enabled, required: true });
const allShown = Object.fromEntries(Object.keys(user.account).map((name) => [name, shown(true)]));

describe('EmploymentInformationComponent', () => {
  async function open(config?: ProfileFieldConfig, member = user) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), provideState(profileFeatureKey, profileReducers)],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', english);
    translate.use('en');
    const store = TestBed.inject(Store);
    const airlines = [{ code: 'mr', name: 'Marisole Air' } as Airline];
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
    if (config) store.dispatch(ProfileConfigActions.getProfileConfigSuccess({ response: config }));

    const fixture = TestBed.createComponent(EmploymentInformationComponent);
    fixture.componentRef.setInput('user', member);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const fields = [...page.querySelectorAll('ion-input')].map(({ label, value, classList }) => [
      label,
      value,
      classList.contains('read-only') ? 'locked' : 'open',
    ]);
    return { page, fields, hireDate: fixture.componentInstance.hireDate };
  }

  it('names what the airline knows, and leaves the hire date alone to be changed', async () => {
    expect((await open(allShown)).fields).toEqual([
      ['Employment Type', 'Leave of Absence', 'locked'],
      ['Travel Status', 'Odd', 'locked'],
      ['profile.employment.hire_date', 'May 02, 2016', 'open'],
      ['Seniority Date', 'Jun 03, 2017', 'locked'],
      ['Works in Company', 'Marisole Air', 'locked'],
      ['Job Title', 'Purser', 'locked'],
    ]);
  });

  it('locks the hire date, too, where the airline wants that', async () => {
    const { fields } = await open({ hireDate: shown(false), jobTitleDesc: { ...shown(true), show: false } });
    expect(fields).toEqual([['profile.employment.hire_date', 'May 02, 2016', 'locked']]);
  });

  it.each([
    ['of an airline that is no partner', allShown, { ...user, is_partner: false }],
    ['while the fields are not known', undefined, user],
    ['where none is shown', { gender: shown(true) }, user],
  ])('shows nothing %s, and keeps the hire date', async (_case, config, member) => {
    const { page, hireDate } = await open(config, member);
    expect(page.textContent).toBe('');
    expect(hireDate.value).toBe('2016-05-02');
  });
});

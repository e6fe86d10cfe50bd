/*
 * Fills the store with a history by an action, without a request, and reads the rows of both
 * segments as text. The dated items share one moment, so the segments differ only in how they read
 * its day.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideState, Store } from '@ngrx/store';
import { DialogueHeading } from '@app/core/dialogues/dialogue';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CreditHistoryComponent } from './credit-history.component';
import { getCreditHistorySuccess } from './credits.actions';

it('tells what was earned by the day in UTC, and what was used by the day of the phone', () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      provideState(rewardsFeatureKey, rewardsReducers),
      { provide: IonModalToken, useValue: document.createElement('ion-modal') },
      { provide: DialogueHeading, useValue: '' },
    ],
  });
  const fixture = TestBed.createComponent(CreditHistoryComponent);
  const rows = () => {
    fixture.detectChanges();
    const items = [...(fixture.nativeElement as HTMLElement).querySelectorAll('li')];
    // Puts one space for the prefix of a translation key and the blanks before it, hence the space
    // that opens ' no_date'.
    return items.map(({ textContent }) => textContent.replace(/\s*profile.hotel_credits./g, ' '));
  };
  // Already 4 January where the clock is at least half an hour ahead of UTC.
  const time_updated = '2027-01-03T23:30:00Z';
  // The amount of 0 must show in neither segment.
  const credits = [
    { amount: '1025.00', time_updated, expiration_date: '2028-01-03' },
    { amount: '-10.5', time_updated, expiration_date: '' },
    { amount: '0', time_updated, expiration_date: '' },
    { amount: '5', time_updated: '', expiration_date: '' },
  ];
  TestBed.inject(Store).dispatch(getCreditHistorySuccess({ credits }));
  expect(rows()).toEqual(['Jan 3, 2027$1,025.00 expires_on', ' no_date$5.00 expires_on']);

  // Taken from the clock of the machine, so the test holds in different zones. It is 3 or 4, which
  // fits the 0 written before it.
  const day = new Date(time_updated).getDate();
  fixture.nativeElement
    .querySelector('ion-segment')
    .dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'spent' } }));
  expect(rows()).toEqual([`Jan 0${day}, 2027-$10.50`]);
});

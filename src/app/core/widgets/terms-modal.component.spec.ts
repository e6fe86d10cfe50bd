import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { TermsAndConditionsActions } from '@app/core/store/shared/shared.actions';
import { selectTermsAndConditions } from '@app/core/store/shared/shared.selectors';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { TermsModalComponent } from './terms-modal.component';

describe('TermsModalComponent', () => {
  it('waits for the terms, follows them and leaves none to the next one', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTestDialogue(),
        provideTranslateService(),
        provideStore(),
        provideState('shared', sharedReducers),
      ],
    });
    const store = TestBed.inject(Store);
    const fixture = TestBed.createComponent(TermsModalComponent);
    fixture.componentRef.setInput('repeat', 5);
    const body = fixture.nativeElement.querySelector('ion-content') as HTMLElement;
    await fixture.whenStable();
    expect(body.querySelectorAll('hr')).toHaveLength(5);

    store.dispatch(
      TermsAndConditionsActions.loadConditions({ conditions: '<u>Credits</u><script>x</script>' }),
    );
    await fixture.whenStable();
    expect(body.innerHTML).toContain('<u>Credits</u>');
    expect(body.querySelector('hr, script')).toBeNull();

    const sections = [{ title: '<b>Fuel</b>', content: ['Full to full', '<i>No</i> diesel'] }];
    store.dispatch(TermsAndConditionsActions.loadConditions({ conditions: sections }));
    await fixture.whenStable();
    expect([...body.querySelectorAll('h2, p')].map((part) => part.textContent)).toEqual([
      'Fuel',
      'Full to full',
      'No diesel',
    ]);

    fixture.destroy();
    expect(store.selectSignal(selectTermsAndConditions)()).toBeNull();
  });
});

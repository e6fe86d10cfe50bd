import { Component, inject, input, OnDestroy, ViewEncapsulation } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { TermsAndConditionsActions } from '@app/core/store/shared/shared.actions';
import { selectTermsAndConditions } from '@app/core/store/shared/shared.selectors';
import { SimpleTextSkeletonComponent } from './simple-text-skeleton.component';

/** Shows the terms that its caller puts into the store right after opening it: `loadConditions`. */
@Component({
  imports: [DialogueHeaderComponent, IonContent, SimpleTextSkeletonComponent],
  templateUrl: './terms-modal.component.html',
  styleUrl: './long-text.scss',
  encapsulation: ViewEncapsulation.None,
})
export class TermsModalComponent implements OnDestroy {
  /** How many blocks stand there until the terms come. */
  readonly repeat = input(1);

  private readonly store = inject(Store);
  protected readonly conditions = this.store.selectSignal(selectTermsAndConditions);

  /** However it was closed: the next one must not begin with these terms. */
  ngOnDestroy(): void {
    this.store.dispatch(TermsAndConditionsActions.clearConditions());
  }
}

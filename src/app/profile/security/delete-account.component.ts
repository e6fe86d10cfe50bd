/*
 * Sends the password with a request to delete the account and acts on one of three results.
 * Nothing sent, or a session that is gone, ends quietly; a failure empties the form and is told to
 * the member; success logs out and shows a toast. `submit` receives failures as values rather than
 * exceptions, so all of this is decided in one place.
 */
import { Component, effect, ElementRef, inject, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, map, of } from 'rxjs';
import { ProfileService } from '@app/account/member/profile.service';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { TogglePasswordInputComponent } from '@app/core/forms/toggle-password-input.component';
import { asFailedResponse, mayBeDone, reasonOf } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Warns, asks for the password, and deletes the member's account. */
@Component({
  selector: 'delete-account',
  imports: [
    DialogueHeaderComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    TogglePasswordInputComponent,
    TranslatePipe,
  ],
  templateUrl: './delete-account.component.html',
  styleUrl: './delete-account.component.scss',
})
export class DeleteAccountComponent {
  private readonly store = inject(Store);
  private readonly profileService = inject(ProfileService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly send = submission();

  readonly dismiss = dismissal();

  protected readonly user = this.store.selectSignal(selectCurrentSession);
  protected readonly passwordShown = signal(false);
  protected readonly deleteAccountForm = new FormGroup({
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  /**
   * `read: ElementRef` gives the host element instead of the component instance, which the query
   * for `ion-input` below needs.
   */
  private readonly passwordField = viewChild(TogglePasswordInputComponent, { read: ElementRef });

  constructor() {
    // Runs again when the password field appears or is replaced; until then the optional calls do
    // nothing. The field is read before the first `await`, because an effect tracks only what is
    // read synchronously.
    effect(async () => {
      const field = this.passwordField()?.nativeElement.querySelector('ion-input');
      (await field?.getInputElement())?.focus();
    });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Delete Account');
  }

  protected async submit(): Promise<void> {
    const credentials = this.deleteAccountForm.getRawValue();
    // Null stands for success and an object for a failure. Because `catchError` turns an error
    // into a value, the promise does not reject for it, and undefined remains free to mean that
    // nothing went out.
    const failure = await this.send(
      () =>
        firstValueFrom(
          this.profileService.deleteProfile(credentials).pipe(
            map(() => null),
            catchError((error) => of(asFailedResponse(error))),
          ),
        ),
      this.deleteAccountForm,
    );
    // Undefined: nothing was sent. And a session that was no longer valid has ended by itself.
    if (failure === undefined || !this.user()) return;
    if (failure) {
      // The control is non-nullable, so a reset brings back the empty string, not null, and the
      // required password has to be typed again.
      this.deleteAccountForm.reset();
      // If it was, the next request ends the session.
      if (mayBeDone(failure)) this.store.dispatch(ProfileUserActions.getUser());
      await this.alertHelper.tellFailure(reasonOf(failure.error));
    } else {
      // Logging out comes first, so the end of the session does not wait for the toast.
      this.store.dispatch(AuthApiActions.logout());
      await this.alertHelper.presentToast(this.translate.instant('delete_account.deleted'), '', '', 5000);
    }
  }
}

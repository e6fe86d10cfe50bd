import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, lastValueFrom, Subject, takeUntil, tap } from 'rxjs';
import { selectIsLoggedIn, selectMember } from '@app/core/store/auth/auth.selectors';
import { AppTranslateLoader } from './app-translate.loader';

export const LANGUAGES_AVAILABLE = ['en', 'es', 'ru', 'fr'];

/** Sets the language of the app. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly store = inject(Store);
  private readonly isLoggedIn = this.store.selectSignal(selectIsLoggedIn);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly translate = inject(TranslateService);
  private readonly loader = inject(AppTranslateLoader);
  private readonly newerWish = new Subject<void>();

  /** The member's own language; visitors read English. */
  useMembers(): Promise<void> {
    return this.use(this.isLoggedIn() ? this.member()?.lang : undefined);
  }

  /**
   * Loads the texts anew, because they follow the member's airline, and shows them; English where the app
   * does not speak the language. What is on the screen stays until then, and after a failure.
   */
  async use(wish?: string): Promise<void> {
    const language = wish && LANGUAGES_AVAILABLE.includes(wish) ? wish : 'en';
    this.newerWish.next();
    const shown = this.loader.getTranslation(language).pipe(
      takeUntil(this.newerWish),
      tap((texts) => {
        this.translate.setTranslation(language, texts);
        this.translate.use(language);
      }),
      catchError(() => EMPTY),
    );
    await lastValueFrom(shown, { defaultValue: undefined });
  }
}

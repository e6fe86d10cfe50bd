/*
 * Finds the member's airline among those in the store and derives its code, its short name and the
 * address of the campaign's terms. The first two are computed signals and follow a change of
 * member or airlines.
 */
import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { PlatformService } from '@app/core/phone/platform.service';
import { environment } from '@app/core/settings/environment';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';

/** Whose challenge it is, and where its rules are. */
@Injectable({ providedIn: 'root' })
export class ChallengeFactsService {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly platform = inject(PlatformService);

  private readonly member = this.store.selectSignal(selectMember);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly airline = computed(() => {
    // Both codes are put in upper case, so "tl" matches "TL". Without a member the code is
    // undefined and matches no airline, which leaves airlineCode undefined and airlineName empty.
    const code = this.member()?.airline_code?.toUpperCase();
    return this.airlines().find((airline) => airline.code.toUpperCase() === code);
  });
  readonly airlineCode = computed(() => this.airline()?.code);
  /** "Tallis Air (TL)" is called "Tallis Air". */
  readonly airlineName = computed(() => this.airline()?.display_name.split('(')[0].trim() ?? '');

  get termsUrl(): string {
    // On iOS the address itself is a translated text. As a getter it is looked up at each reading,
    // so it follows the current language.
    return this.platform.name === 'ios'
      ? this.translate.instant(_('gamification.terms_conditions'))
      : `${environment.basicUrl}/navigation/gamification`;
  }
}

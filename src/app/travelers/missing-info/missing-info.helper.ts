/*
 * Decides whether the member's phone and address are usable and opens the matching question.
 * `ask$` waits for the feature names, passes over members who need no codes or are restricted,
 * checks both values, waits for the language, and offers the dialogue through `GuardDialogues`.
 * `showMissingInfoModal` gives the result of the same check without opening anything. The user and
 * the airlines are read from the store at each step, not kept from the start.
 */
import { inject, Injectable, Type } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { delayWhen, filter, Observable, race, switchMap, timer } from 'rxjs';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { canExist, Phone } from '@app/core/phone-numbers/stored-phone';
import { readLocal, writeLocal } from '@app/core/phone/local-storage';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import type { MissingInfoModalComponent } from './missing-info-modal.component';
import { MissingInfoConfig, MissingInfoMode } from './missing-info.model';

/**
 * In milliseconds: the longest that a question is held back for the language. After that it
 * appears in whichever language is set.
 */
const LANGUAGE_PATIENCE = 5000;

/** Knows whether codes and mails still reach the member, and asks for another phone number or address if not. */
@Injectable({ providedIn: 'root' })
export class MissingInfoHelper {
  private readonly store = inject(Store);
  private readonly featureNames = inject(FeatureNames);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  /**
   * Made in a field because `toObservable` needs an injection context, which a later method call
   * would not have.
   */
  private readonly language$ = toObservable(inject(TranslateService).currentLang);

  /** Ends with the member's answer, or without a question. */
  ask$(): Observable<void> {
    // The filters read the user when the names arrive, not when `ask$` is called. A further
    // emission drops a check still running, as `switchMap` keeps only the latest.
    return this.featureNames.known$().pipe(
      filter((features) => this.mfaHelper.requestMFA(this.user(), features, true)),
      filter(() => !this.user()?.account.restricted),
      switchMap(() => this.check(this.airlines(), this.user()!)),
      filter(({ phone, email }) => !phone || !email),
      // After a login, the member's language is still on its way.
      delayWhen(() => race(this.membersLanguage$(), timer(LANGUAGE_PATIENCE))),
      switchMap(({ phone, email }) => {
        // A usable phone with a blocked address gives `email`, the reverse gives `phone`, and
        // neither gives `customerSupportMsg`. Both usable cannot occur here, since the filter
        // above has ended that case.
        const mode = phone ? 'email' : email ? 'phone' : 'customerSupportMsg';
        // What the member has opened meanwhile is not covered. The next guarded page asks again.
        return this.guardDialogues.offer(
          () => import('./missing-info-modal.component'),
          ({ MissingInfoModalComponent }) => this.ask(mode, MissingInfoModalComponent),
        );
      }),
    );
  }

  /** Whether there is something to ask. */
  async showMissingInfoModal(airlines: Airline[], user: User): Promise<boolean> {
    // Looks neither at the features nor at `restricted`, unlike `ask$`; a caller has to consider
    // those itself.
    const { phone, email } = await this.check(airlines, user);
    return !phone || !email;
  }

  /** Says of each whether it needs no question. */
  async checkMissingInformation(
    homePhone: Phone,
    personalEmail: string | undefined,
    blockedDomains: string[],
  ): Promise<{ phone: boolean; email: boolean }> {
    return {
      phone: readLocal('dontAskAgain') === 'true' || (await canExist(homePhone)),
      email: !blockedDomains.includes(personalEmail?.split('@')[1] ?? ''),
    };
  }

  /**
   * The texts are translation keys, not yet translated. Only the phone question can be closed
   * without signing out, and only the customer support message has no field to save.
   */
  buildMissingInfoModal(mode: MissingInfoMode): MissingInfoConfig {
    const title = _('ask_for_email_modal.title');
    const configs: Record<MissingInfoMode, MissingInfoConfig> = {
      customerSupportMsg: {
        title,
        text: _('ask_for_email_modal.customer_support_message'),
        signsOut: true,
      },
      email: {
        title,
        text: _('ask_for_email_modal.body'),
        formField: 'personalEmail',
        signsOut: true,
      },
      phone: {
        title: _('mfa.add_phone_number.title'),
        text: _('mfa.add_phone_number.text_1'),
        note: _('mfa.add_phone_number.text_2'),
        formField: 'homePhone',
        signsOut: false,
      },
    };
    return configs[mode];
  }

  private check(airlines: Airline[], { account }: User) {
    const blockedDomains = this.profileHelper.getBlockedDomains(airlines, account.airlineCode);
    return this.checkMissingInformation(account.homePhone, account.personalEmail, blockedDomains);
  }

  /**
   * Emits once the current language is that of the member. The user is read at each emission, so a
   * change of member is taken into account.
   */
  private membersLanguage$(): Observable<unknown> {
    return this.language$.pipe(filter((language) => language === this.user()?.member.lang));
  }

  /**
   * The class is handed in because this file imports it as a type only, which keeps the modal out
   * of the bundle until there is something to ask.
   */
  private async ask(mode: MissingInfoMode, form: Type<MissingInfoModalComponent>): Promise<void> {
    const modalConfig = this.buildMissingInfoModal(mode);
    const blockedDomains = this.profileHelper.getBlockedDomains(
      this.airlines(),
      this.user()?.account.airlineCode,
    );
    // Pending for as long as the dialogue stands. True and false both silence the phone question
    // from then on; the address is checked afresh the next time, whatever the answer was.
    const isSaved = await this.dialogues.open(form, {
      heading: modalConfig.title,
      inputs: { modalConfig, blockedDomains },
    });
    // Without an answer the app itself has closed it, perhaps for a logout.
    if (mode === 'phone' && isSaved !== undefined) writeLocal('dontAskAgain', 'true');
  }
}

/*
 * Replaces the member's picture in three steps: ask the API for an upload place, send the file
 * there, then store the address from the storage's reply in the profile. `change` guards the whole
 * run with `loading` and a session check, and turns errors thrown on the way into one message.
 * After the profile is updated, `address` follows from the store, so nothing is set by hand.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { mayBeDone } from '@app/core/http/failed-response';
import { Picture } from '@app/core/phone/camera.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { selectAccount, selectMember } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { AwsService } from './aws.service';

/** They take turns: a new picture at the address of the old one would not show everywhere. */
const FILE_RANDOM_NUMBER = '159248001';
const FILE_RANDOM_NUMBER_2 = '159248002';

/** The picture of the member. Pages provide it: one that is on its way stays with the session it was chosen in. */
@Injectable()
export class MemberPictureService {
  private readonly outcomes = inject(OutcomeService);
  private readonly aws = inject(AwsService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly account = inject(Store).selectSignal(selectAccount);
  private readonly member = inject(Store).selectSignal(selectMember);

  /**
   * An empty address on the account counts as none and gives way to the member's.
   */
  private readonly stored = computed(() => this.account()?.image || this.member()?.profile_image_url);
  /** What the picture element gets. */
  readonly address = computed(() => freshAddress(this.stored()));
  readonly loading = signal(false);

  /** `choose` gives nothing when the member has thought better of it. */
  async change(choose: () => Promise<Picture | undefined>): Promise<void> {
    // A second call during a run returns before `choose` is asked, so there is one upload at a
    // time.
    if (this.loading()) return;
    this.loading.set(true);
    const session = endedSessions();
    const isLoggedIn = () => session === endedSessions();
    try {
      const picture = await choose();
      if (picture && isLoggedIn()) await this.save(picture, isLoggedIn);
    } catch {
      if (isLoggedIn()) await this.tell('profile.avatar.change_photo_error');
    } finally {
      this.loading.set(false);
    }
  }

  private async save({ data, format }: Picture, isLoggedIn: () => boolean): Promise<void> {
    const name = `${this.member()?.orvo_user_id}${this.nextNumber()}.${format}`;
    const place = await firstValueFrom(this.aws.getPresignedUrl(environment.avatarsBucket, name));
    const file = new Blob([data], { type: 'image/png' });
    const answer = await firstValueFrom(this.aws.uploadImagePresigned(file, place));
    const image = new DOMParser().parseFromString(answer, 'text/xml').querySelector('Location')?.textContent;
    if (!image) throw new Error('The storage has not told where the picture is');
    // The upload may outlast the session. Without this check the address would be written to the
    // profile of whoever has logged in since.
    if (!isLoggedIn()) return;
    const end = await this.outcomes.of(
      ProfileUserActions.updateUser({ params: { image } }),
      ProfileUserActions.updateUserSucess,
      ProfileUserActions.updateUserFailure,
    );
    // No outcome, or one without an error, ends quietly. A clear refusal throws and gets the
    // general message in `change`; if the update may have gone through after all, the member reads
    // that the result is unknown.
    if (!end || !('error' in end)) return;
    if (!mayBeDone(end)) throw new Error('The profile has not taken the picture');
    await this.tell('network_outcome_unknown');
  }

  private async tell(text: string): Promise<void> {
    await this.alertHelper.presentToast(this.translate.instant(text));
  }

  /**
   * Looks at the last digit before the extension: a stored name ending in `159248001.jpg` leads to
   * `159248002`. Any other ending, or no picture, leads to the first number.
   */
  private nextNumber(): string {
    const name = this.stored()?.replace(/\.[^./]*$/, '');
    return name?.endsWith('1') ? FILE_RANDOM_NUMBER_2 : FILE_RANDOM_NUMBER;
  }
}

/** Browsers keep pictures by their address. */
function freshAddress(address?: string | null): string | null {
  // A missing or relative address gives null. On the social picture host the address stays as it
  // is; elsewhere the current time is added, which makes the browser fetch anew.
  if (!address || !URL.canParse(address)) return null;
  return new URL(address).host === environment.socialPictureHost ? address : `${address}?${Date.now()}`;
}

/*
 * Draws the bar towards the next level, with an optional sentence above it and the two levels
 * below. The parent hands in plain numbers, from which the width and the formatted amounts are
 * computed anew when an input changes.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shortMoney } from '@app/core/i18n/money';

/** How far a member has come on the way to the next level. Amounts are in `currency`. */
@Component({
  selector: 'member-progress-bar',
  imports: [TranslatePipe],
  template: `
    @if (showAwayFromNextLevel()) {
      <p>{{ 'member_rewards.away_from_next_level' | translate: away() }}</p>
    }
    <div class="way-bar">
      @if (percent(); as width) {
        <div [style.width]="width"></div>
      }
    </div>
    @if (showLevels()) {
      <div class="levels">
        @for (level of [currentLevel(), nextLevel()]; track $index) {
          <span>{{ 'member_rewards.level' | translate }} {{ level }}</span>
        }
      </div>
    }
  `,
  styleUrl: './member-progress-bar.component.scss',
  host: { '[class]': 'size()' },
})
export class MemberProgressBarComponent {
  readonly size = input<'small' | 'normal' | 'big'>('normal');
  readonly showLevels = input(true);
  readonly showAwayFromNextLevel = input(true);
  readonly nextTierReward = input(0);
  /**
   * With this and the current amount both at their default of 0, the share is 0 / 0, so no filled
   * part is drawn until real values come.
   */
  readonly nextTierLtv = input(0);
  readonly nextTierCurrentLtv = input(0);
  readonly nextTierGapLtv = input(0);
  readonly currentLevel = input<number>();
  readonly nextLevel = input<number>();
  readonly currency = input('USD');

  /** Nothing at the very start of a level. */
  protected readonly percent = computed(() => {
    // 37.5 of 100 becomes "38%", and 0.4 of 100 still becomes "0%". Zero, negative amounts and a
    // division by zero give an empty text, for which the template leaves the inner element out.
    const share = (100 * this.nextTierCurrentLtv()) / this.nextTierLtv();
    return share > 0 && Number.isFinite(share) ? `${Math.round(share)}%` : '';
  });
  /**
   * The names must match the placeholders in the translated sentence.
   */
  protected readonly away = computed(() => ({
    nextTierGapLtv: shortMoney(this.nextTierGapLtv(), this.currency()),
    nextTierReward: shortMoney(this.nextTierReward(), this.currency()),
  }));
}

/*
 * Draws one person of a stay: avatar, name, room and a badge for the status, with a button to
 * remove them if canRemove is set. It changes nothing itself; taps go out as opened and
 * removeClick for the parent to act on. The parent also hands in the colour, for which
 * avatarColour turns a place in a list into a name.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Behind the letters of the avatars. */
const colours = ['yellow', 'cyan', 'green', 'blue', 'red', 'orange', 'indigo'];

/**
 * Starts over after the seventh: 0 and 7 both give 'yellow'. An index of -1 gives undefined.
 */
export const avatarColour = (index: number): string => colours[index % colours.length];

/**
 * The keys are the statuses that a parent may pass, so a new entry here widens CoTravelerStatus.
 */
const badges = {
  owner: { text: _('co-travelers.owner'), colour: '' },
  confirmed: { text: _('co-travelers.confirmed'), colour: 'success' },
  pending: { text: _('co-travelers.pending'), colour: 'warning' },
  new: { text: _('co-travelers.traveler_new_member'), colour: 'warning' },
};

export type CoTravelerStatus = keyof typeof badges;

/** One who travels along: a tap opens the details. */
@Component({
  selector: 'co-traveler',
  imports: [AvatarComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <button type="button" (click)="opened.emit()">
      <orvo-avatar
        inert
        type="co-traveler"
        [imageUrl]="imageUrl()"
        [firstName]="name()"
        [customCssClass]="colour()"
      />
      <span class="texts">
        <b>{{ name() }}</b>
        <span class="place">
          @if (room()) {
            {{ 'room' | translate }} {{ room() }}
          }
          <span [class]="['badge', badge().colour]">{{ badge().text | translate }}</span>
        </span>
      </span>
    </button>
    @if (canRemove()) {
      <ion-button
        fill="clear"
        color="danger"
        [disabled]="isLocked()"
        [attr.aria-label]="('remove' | translate) + ' ' + name()"
        (click)="removeClick.emit()"
      >
        {{ 'remove' | translate }}
      </ion-button>
    }
  `,
  styleUrl: './co-traveler.component.scss',
})
export class CoTravelerComponent {
  readonly name = input.required<string>();
  /**
   * Without it, no room is written before the badge.
   */
  readonly room = input<number>();
  readonly status = input.required<CoTravelerStatus>();
  readonly imageUrl = input<string>();
  /** One that the avatar knows. */
  readonly colour = input.required<string>();
  /**
   * The bare attribute counts as true.
   */
  readonly canRemove = input(false, { transform: booleanAttribute });
  /**
   * The remove button stays in sight, but cannot be tapped.
   */
  readonly isLocked = input(false);

  /**
   * The remove button stands beside the one that emits this, not inside it, so removing does not
   * open the details too.
   */
  readonly opened = output();
  readonly removeClick = output();

  protected readonly badge = computed(() => badges[this.status()]);
}

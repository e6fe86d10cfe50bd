/*
 * Shows one member of a stay: the avatar, the name, the address and, if one is set, the room. It
 * loads nothing itself, as the list of co-travelers passes in the person together with the name
 * and colour it has worked out. The address falls back to `description`, because that is where an
 * invitation carries it.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { CoTraveler } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Who is on a booked stay: nothing of it can be changed. */
@Component({
  selector: 'co-traveler-details',
  imports: [AvatarComponent, DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <orvo-avatar
        type="co-traveler-form"
        [imageUrl]="person().profileImageUrl"
        [firstName]="name()"
        [customCssClass]="colour()"
      />
      <dl class="facts">
        <div>
          <dt>{{ 'full_name' | translate }}</dt>
          <dd>{{ name() }}</dd>
        </div>
        <div>
          <dt>{{ 'email' | translate }}</dt>
          <dd>{{ person().email ?? person().description }}</dd>
        </div>
        @if (person().room; as room) {
          <div>
            <dt>{{ 'room' | translate }}</dt>
            <dd>{{ room }}</dd>
          </div>
        }
      </dl>
    </ion-content>
  `,
  styles: `
    orvo-avatar {
      display: block;
      width: fit-content;
      margin: 0 auto 16px;
    }
  `,
})
export class CoTravelerDetailsComponent {
  readonly person = input.required<CoTraveler>();
  readonly name = input.required<string>();
  /** Behind the letter. */
  readonly colour = input.required<string>();

  readonly dismiss = dismissal();
}

import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** One who travels along: a tap opens the details. */
@Component({
  selector: 'co-traveler',
  imports: [AvatarComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <button type="button" (click)="opened.emit()">
      <orvo-avatar inert type="co-traveler" [firstName]="coTraveler().alias" [customCssClass]="colour()" />
      <span class="texts">
        <b>{{ coTraveler().alias }}</b>
        <span>{{ 'co-travelers.traveler_new_member' | translate }}</span>
        <span>{{ 'room' | translate }} {{ coTraveler().room }}</span>
      </span>
    </button>
    <ion-button
      fill="clear"
      color="danger"
      [attr.aria-label]="('remove' | translate) + ' ' + coTraveler().alias"
      (click)="removeClick.emit()"
    >
      {{ 'remove' | translate }}
    </ion-button>
  `,
  styleUrl: './co-traveler.component.scss',
})
export class CoTravelerComponent {
  readonly coTraveler = input.required<CoTravelerInvitation>();
  /** One that the avatar knows. */
  readonly colour = input.required<string>();

  readonly opened = output();
  readonly removeClick = output();
}

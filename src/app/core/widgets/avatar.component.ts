import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';

/** A round badge for a person: the picture, else the first letter of the name, else an icon. */
@Component({
  selector: 'orvo-avatar',
  imports: [IonIcon, IonSpinner, NgTemplateOutlet, TranslatePipe],
  templateUrl: './avatar.component.html',
  styleUrl: './avatar.component.scss',
})
export class AvatarComponent {
  readonly imageUrl = input<string | null>();
  readonly firstName = input<string | null>();
  readonly type = input<'profile' | 'co-traveler' | 'co-traveler-form'>('profile');
  /** The colour behind the letter: blue, red, cyan, green, orange, indigo or yellow. */
  readonly customCssClass = input('');
  readonly loading = input(false);
  readonly avatarClick = output();

  /** Forgotten when it cannot be loaded. */
  protected readonly picture = linkedSignal(() => this.imageUrl());

  protected readonly letter = computed(() => {
    const letter = this.firstName()?.charAt(0) ?? '';
    return this.type() === 'profile' ? letter : letter.toUpperCase();
  });

  constructor() {
    addIcons({ personOutline });
  }
}

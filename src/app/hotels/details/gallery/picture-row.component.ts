import { Component, input, model, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronBackOutline, chevronForwardOutline } from 'ionicons/icons';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { SlideDirective } from '@app/core/widgets/slide.directive';

/** Pictures of which one shows. Only those near it are in the page, however many there are. */
@Component({
  selector: 'orvo-picture-row',
  imports: [IonIcon, PictureDirective, SlideDirective, TranslatePipe],
  templateUrl: './picture-row.component.html',
  styleUrl: './picture-row.component.scss',
})
export class PictureRowComponent {
  /** Complete addresses. */
  readonly images = input.required<string[]>();
  /** Which one shows. */
  readonly slide = model.required<number>();

  /** A tap on one. */
  readonly pictureSelected = output<number>();

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }

  move(step: number): void {
    const slide = this.slide() + step;
    if (slide in this.images()) this.slide.set(slide);
  }

  protected isNear(index: number): boolean {
    return Math.abs(index - this.slide()) <= 2;
  }
}

/*
 * Shows the picture of a car, and below it size and model. Text and badge wait for the size, so a
 * caller may hand over the picture alone and the rest later. What holds the component can widen
 * the picture with `--picture-bleed`, taken off the margin at both sides, and round it with
 * `--picture-radius`.
 */
import { Component, computed, input } from '@angular/core';
import { carPicture } from '@app/cars/card/car-picture';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { CarDetails } from './car-details.model';

/** The car itself. A badge may stand beside its name: `<car-summary-top [carDetails]="car"><span class="badge">…` */
@Component({
  selector: 'car-summary-top',
  imports: [PictureDirective],
  template: `
    <div class="picture"><img orvoPicture alt="" [src]="picture()" /></div>
    @if (carDetails().size) {
      <div class="name">
        <h2 class="type-time">{{ carDetails().size }}</h2>
        <ng-content />
      </div>
      {{ carDetails().make_model }}
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--orvo-text-2);
      font: var(--orvo-type-row);
    }

    .picture {
      overflow: hidden;
      aspect-ratio: 2;
      /* It may reach over the margin of what holds it. */
      margin: 0 calc(-1 * var(--picture-bleed, 0px)) 10px;
      border-radius: var(--picture-radius, var(--orvo-radius-picture));
      background: var(--orvo-tray);
    }

    img {
      object-position: 50% 72%;
    }

    .name {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 12px;
      align-items: center;
      justify-content: space-between;
    }

    h2 {
      color: var(--ion-text-color);
    }
  `,
})
export class CarSummaryTopComponent {
  /**
   * Three fields are enough, so nobody has to make up the pick-up place that `CarDetails` demands.
   */
  readonly carDetails = input.required<Pick<CarDetails, 'image' | 'size' | 'make_model'>>();

  /**
   * Asked without an image too, for a car that has none yet.
   */
  protected readonly picture = computed(() => carPicture(this.carDetails().image));
}

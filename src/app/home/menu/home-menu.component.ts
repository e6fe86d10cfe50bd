import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { PageKey } from '@app/home/page/pages';
import { HomeMenuOption } from './home-menu.config';

/** The panel over the foot of the home tab's picture, or with the class `bar` the header that takes its place. */
@Component({
  selector: 'orvo-home-menu',
  imports: [IonIcon, SvgIconComponent, TranslatePipe],
  templateUrl: './home-menu.component.html',
  styleUrl: './home-menu.component.scss',
})
export class HomeMenuComponent {
  readonly rows = input.required<readonly (readonly HomeMenuOption[])[]>();
  readonly selected = output<PageKey>();
}

import { Component, inject, input, signal } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { SsoHelper } from '@app/account/session/sso/sso.helper';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PickedAirline, searchAirlines } from './airline-search';

/** The dialogue in which the member finds their airline. */
@Component({
  selector: 'airlines',
  imports: [DialogueHeaderComponent, IonItem, IonLabel, IonSearchbar, PAGE_PARTS, TranslatePipe],
  templateUrl: './airlines-modal.component.html',
  styles: 'ion-item { --min-height: 3.5rem; }',
})
export class AirlinesModalComponent {
  private readonly ssoHelper = inject(SsoHelper);
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);

  readonly airlines = input<readonly Airline[]>([]);
  /** Offers the airlines whose members can log in; otherwise those that new members can join. */
  readonly isSignIn = input(false);
  /** Offers the airlines whose members log in with a password of ours. */
  readonly forgotPassword = input(false);
  readonly dismiss = dismissal<PickedAirline>();

  /** Undefined until the member has looked for something. */
  protected readonly items = signal<readonly PickedAirline[] | undefined>(undefined);

  constructor() {
    addIcons({ airplaneOutline });
  }

  protected search(text: string): void {
    const found = searchAirlines(text, this.airlines(), (airline) => this.isOffered(airline));
    if (found) this.items.set(found);
  }

  private isOffered({ code, sign_in_available, sign_up_available }: Airline): boolean {
    if (this.forgotPassword() && this.ssoHelper.inSsoLogin(code, this.appConfig())) return false;
    return this.isSignIn() || this.forgotPassword() ? sign_in_available : sign_up_available;
  }
}

import { Component, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { airplaneOutline } from 'ionicons/icons';
import { SsoHelper } from '@app/account/session/sso/sso.helper';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { ModalHeaderComponent } from '@app/core/widgets/modal-header.component';
import { PickedAirline, searchAirlines } from './airline-search';

/** Full-screen modal in which the member finds their airline. Closes with `{ airline }`, or without data. */
@Component({
  selector: 'airlines',
  imports: [IonContent, IonIcon, IonItem, IonLabel, IonSearchbar, ModalHeaderComponent, TranslatePipe],
  templateUrl: './airlines-modal.component.html',
  styles: 'ion-item { --min-height: 3.5rem; }',
})
export class AirlinesModalComponent {
  private readonly modalCtrl = inject(ModalController);
  private readonly ssoHelper = inject(SsoHelper);
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);

  readonly airlines = input<readonly Airline[]>([]);
  /** Offers the airlines whose members can log in; otherwise those that new members can join. */
  readonly isSignIn = input(false);
  /** Offers the airlines whose members log in with a password of ours. */
  readonly forgotPassword = input(false);

  /** Undefined until the member has looked for something. */
  protected readonly items = signal<readonly PickedAirline[] | undefined>(undefined);

  private readonly searchbar = viewChild.required(IonSearchbar);

  constructor() {
    addIcons({ airplaneOutline });
  }

  async ionViewDidEnter(): Promise<void> {
    const field = await this.searchbar().getInputElement();
    field.ariaLabel = field.placeholder;
    field.focus();
  }

  protected search(text: string): void {
    const found = searchAirlines(text, this.airlines(), (airline) => this.isOffered(airline));
    if (found) this.items.set(found);
  }

  protected close(airline?: PickedAirline): void {
    void this.modalCtrl.dismiss(airline && { airline });
  }

  private isOffered({ code, sign_in_available, sign_up_available }: Airline): boolean {
    if (this.forgotPassword() && this.ssoHelper.inSsoLogin(code, this.appConfig())) return false;
    return this.isSignIn() || this.forgotPassword() ? sign_in_available : sign_up_available;
  }
}

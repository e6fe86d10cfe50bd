import { Component, computed, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { powerOutline } from 'ionicons/icons';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectAccountAirlineCode, selectMember } from '@app/core/store/auth/auth.selectors';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

@Component({
  selector: 'orvo-profile',
  imports: [PAGE_PARTS, AvatarComponent, IonItem, IonLabel, IonList, TranslatePipe],
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
})
export class ProfilePageComponent {
  private readonly store = inject(Store);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly airlineCode = this.store.selectSignal(selectAccountAirlineCode);

  protected readonly member = this.store.selectSignal(selectMember);
  protected readonly airline = computed(() => {
    const code = this.airlineCode();
    return findAirline(this.airlines(), code)?.name ?? code;
  });

  constructor() {
    addIcons({ powerOutline });
  }

  protected signOut(): void {
    this.store.dispatch(AuthApiActions.logout());
  }
}

/*
 * Shows the routed pages inside a bare ion-tabs, without a tab bar.
 */
import { Component } from '@angular/core';
import { IonTabs } from '@ionic/angular';

@Component({
  selector: 'app-tabs',
  imports: [IonTabs],
  template: '<ion-tabs />',
})
export class TabsPage {}

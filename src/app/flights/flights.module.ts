import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { PlainPage } from '@app/core/shell/plain.page';

const routes: Routes = [{ path: '', component: PlainPage, data: { title: 'Flights' } }];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class FlightsModule {}

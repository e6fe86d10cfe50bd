import { NgModule } from '@angular/core';
import { RouterModule, Routes } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { provideHotels } from '@app/hotels/store/provide-hotels';
import { HomePageComponent } from './page/home.page';

const routes: Routes = [
  { path: '', component: HomePageComponent, title: _('search'), data: { title: 'Landing' } },
];

@NgModule({ imports: [RouterModule.forChild(routes)], providers: [provideHotels()] })
export class HomeModule {}

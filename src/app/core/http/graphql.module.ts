import { inject, NgModule } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InMemoryCache } from '@apollo/client';
import { Apollo, provideApollo } from 'apollo-angular';
import { HttpLink } from 'apollo-angular/http';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { apiUrl } from './api-url';
import { lookUp } from './look-up';

/**
 * The client of the flight-loads queries, on top of the app's HTTP client. Only a lazily loaded feature
 * module imports this, and provides the services that query: so the client is no part of the first page.
 */
@NgModule({
  providers: [
    provideApollo(() => ({
      link: inject(HttpLink).create({
        uri: apiUrl`/api/v1/flights/flight_loads_data/graphql.json`,
        httpContext: lookUp().context,
      }),
      cache: new InMemoryCache(),
    })),
  ],
})
export class GraphQLModule {
  constructor() {
    const { client } = inject(Apollo);
    sessionEnds()
      .pipe(takeUntilDestroyed())
      .subscribe(() => client.clearStore());
  }
}

import {
  createEnvironmentInjector,
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  Injectable,
} from '@angular/core';
import { Apollo, gql } from 'apollo-angular';
import { map, Observable } from 'rxjs';
import { GraphQLModule } from '@app/core/http/graphql.module';

/** Asks for the seat loads of many flights at once. A repeated question is answered from memory. */
@Injectable({ providedIn: 'root' })
export class GraphqlService {
  // Its client comes with whatever asks first.
  private readonly apollo = createEnvironmentInjector(
    [importProvidersFrom(GraphQLModule)],
    inject(EnvironmentInjector),
  ).get(Apollo);

  query<Answer>(document: ReturnType<typeof gql>, variables: object): Observable<Answer> {
    return this.apollo
      .query({ query: document, variables: { ...variables } })
      .pipe(map(({ data }) => data as Answer));
  }
}

/*
 * Runs the GraphQL client against a fake backend and a store that has only the logout
 * meta-reducer. The same query is asked four times: the first goes out, the second is answered
 * from the cache, and after each logout the next has to go out again.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { Apollo, gql } from 'apollo-angular';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { apiUrl } from './api-url';
import { GraphQLModule } from './graphql.module';

const endpoint = apiUrl`/api/v1/flights/flight_loads_data/graphql.json`;
const query = gql`
  query ($location: String) {
    loads(location: $location) {
      available_seats
    }
  }
`;

it('asks the endpoint once for the same thing, until the member leaves', async () => {
  TestBed.configureTestingModule({
    imports: [GraphQLModule],
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideStore({}, { metaReducers: [logoutMetaReducer] }),
    ],
  });
  const backend = TestBed.inject(HttpTestingController);
  const apollo = TestBed.inject(Apollo);
  const answers: unknown[] = [];
  const failures: unknown[] = [];
  const ask = () =>
    apollo.query({ query, variables: { location: 'LHR' } }).subscribe({
      next: ({ data }) => answers.push(data),
      error: (failure) => failures.push(failure),
    });
  // The client works through promises, so its requests and results show only after a turn of the
  // event loop.
  const settled = () => new Promise((done) => setTimeout(done));
  const logOut = () => {
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    return settled();
  };
  const requests = async () => {
    await settled();
    // `match` takes what it finds off the backend's list, so each call gives only the requests
    // sent since the last one.
    return backend.match({ method: 'POST', url: endpoint });
  };
  const data = { loads: [{ __typename: 'Load', available_seats: 3 }] };

  ask();
  const [first] = await requests();
  expect(first.request.body).toEqual({
    variables: { location: 'LHR' },
    query: expect.stringContaining('loads(location: $location)'),
  });
  first.flush({ data });

  await settled();
  ask();
  expect(await requests()).toEqual([]);
  expect(answers).toMatchObject([data, data]);

  await logOut();
  ask();
  // This request is left unanswered, so that the second logout meets it under way.
  expect(await requests()).toHaveLength(1);

  // Nor does an answer that is still on its way outlive the session.
  await logOut();
  // `clearStore()` fails the query that was under way, which is the third one.
  expect(failures).toHaveLength(1);
  ask();
  expect(await requests()).toHaveLength(1);
});

import { HttpClient, HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, mergeMap, Observable, of, retry, Subject, throwError, timer } from 'rxjs';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';
import { CruiseDeal, DatasourceEntry } from '@app/cruises/deals/cruise-deal.model';

/** `{ filter_query: { region: { in: 'Alaska' } } }` goes out as `filter_query[region][in]=Alaska`. */
interface CmsParams {
  [name: string]: string | number | CmsParams;
}

interface CmsStory<Content> {
  story: { content: Content };
}

export interface CmsStories {
  data: { stories: { content: CruiseDeal }[] };
  /** By their names in lower case. `total` counts the stories of all pages. */
  headers: Record<string, string | undefined>;
  perPage?: number;
  total?: number;
}

const READS_AT_A_TIME = 5;
/** How long a read still counts after its answer. */
const REST = 1000;
const TOO_MANY_REQUESTS = 429;

/**
 * Reads what editors keep in the CMS. That may not see the member's session, nor be asked too much at a time: a page ends
 * its reads when it goes, or the next one may wait for them.
 */
@Injectable({ providedIn: 'root' })
export class StoryblokService {
  private readonly http = inject(HttpClient);
  private readonly turns = new Subject<Observable<never>>();

  constructor() {
    this.turns.pipe(mergeMap((turn) => turn, READS_AT_A_TIME)).subscribe();
  }

  /** What the app can't do without in the content, its caller says. */
  getStory<Content>(slug: string, params: CmsParams): Observable<CmsStory<Content>> {
    return this.read<CmsStory<Content>>(`stories/${slug}`, params).pipe(map(({ body }) => body!));
  }

  getStories(params: CmsParams): Observable<CmsStories> {
    return this.read<CmsStories['data']>('stories', params).pipe(
      map(({ body, headers: sent }) => {
        const headers = Object.fromEntries(sent.keys().map((name) => [name.toLowerCase(), sent.get(name)!]));
        const { 'per-page': perPage, total } = headers;
        return { data: body!, headers, ...(perPage && { perPage: Number(perPage), total: Number(total) }) };
      }),
      needs({ data: { stories: [] } }),
    );
  }

  /** Empty where it can't be read: everybody can do without. */
  getDatasource(slug: string): Observable<DatasourceEntry[]> {
    const { version } = environment.storyblok;
    const params = { version, datasource: slug, per_page: 500 };
    return this.read<{ datasource_entries: DatasourceEntry[] }>('datasource_entries', params).pipe(
      map(({ body }) => body!),
      needs({ datasource_entries: [] }),
      map(({ datasource_entries }) => datasource_entries),
      catchError(() => of([])),
    );
  }

  private read<Body>(path: string, params: CmsParams): Observable<HttpResponse<Body>> {
    const { apiKey, region, url } = environment.storyblok;
    const answer$ = this.http
      .get<Body>(`${url.replace('{region}', region)}/cdn/${path}`, {
        params: { ...inBrackets(params), token: apiKey },
        headers: { 'No-Auth': 'true' },
        observe: 'response',
      })
      .pipe(
        retry({
          count: 10,
          delay: (failure) => (failure.status === TOO_MANY_REQUESTS ? timer(300) : throwError(() => failure)),
        }),
        catchError((failure: HttpErrorResponse) => throwError(() => withoutAddress(failure))),
      );
    return this.inTurn(answer$);
  }

  /** In the order of asking. Whoever no longer waits gives the turn away. */
  private inTurn<Answer>(answer$: Observable<Answer>): Observable<Answer> {
    return new Observable((reader) => {
      const turn = new Observable<never>((place) => {
        if (reader.closed) return place.complete();
        reader.add(() => setTimeout(() => place.complete(), REST));
        answer$.subscribe(reader);
      });
      this.turns.next(turn);
    });
  }
}

function inBrackets(params: CmsParams, around?: string): Record<string, string | number> {
  const pairs = Object.entries(params).flatMap(([name, value]) => {
    const path = around ? `${around}[${name}]` : name;
    return typeof value === 'object' ? Object.entries(inBrackets(value, path)) : [[path, value] as const];
  });
  return Object.fromEntries(pairs);
}

/** The address holds the token, which is not for logs. */
function withoutAddress({ status, statusText, error }: HttpErrorResponse) {
  // With a good status, or none, there was no answer that one could read.
  return status >= 300
    ? { message: statusText, status, response: error?.[0] ?? error?.error ?? error?.slug }
    : { message: error?.error ?? error };
}

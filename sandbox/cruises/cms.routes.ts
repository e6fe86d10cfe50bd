/*
 * Plays the CMS that the app reads cruise deals from. Stories are built anew for each request,
 * with links that lead back to the host it came in on, and are then found by exact path or
 * narrowed by prefix, filters and page. Each read passes the token check first, while pictures and
 * ribbons are open.
 */
import { readFile } from 'node:fs/promises';
import type { FastifyRequest } from 'fastify';
import { sendPicture } from '../core/pictures.routes.ts';
import type { Routes } from '../feature.ts';
import { open, plain } from '../server/authorization.ts';
import { digits, fields, filled, oneOf, optional } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { datasources, dealsAt } from './deals.ts';

const api = '/outside/cms-us/v2/cdn';
const ribbons = new URL('ribbons/', import.meta.url);

const notFound = () => new Refusal({ error: 'This record could not be found' }, 404);

/** Everything that editors wrote, by its path. */
function storiesAt(sandbox: string): { full_slug: string; content: object }[] {
  // Absolute, because the app gets it as a link in the content.
  const url = `${sandbox}/outside/cruise-payment?agency=orvo`;
  return [
    { full_slug: 'cruises', content: { content_1: [] } },
    {
      full_slug: 'cruises/config/header',
      content: { content: [{ payment_form_button: [{ link: { url }, label: 'Make a Payment' }] }] },
    },
    ...dealsAt(sandbox).map((deal) => ({ full_slug: `cruises/deals/${deal._uid}`, content: deal })),
  ];
}

/** The content of a story has one of the values in each field that the query filters by. */
function filterOf(query: object): (story: { content: object }) => boolean {
  // Only names such as "filter_query[region][in]" become filters. Other operators are refused, so
  // that a filter is not silently ignored, while ordinary parameters such as page pass by.
  const filters = Object.entries(query).flatMap(([name, values]) => {
    const key = /^filter_query\[(\w+)\]\[in\]$/.exec(name)?.[1];
    if (!key && name.startsWith('filter_query')) throw new Refusal({ error: `Unknown filter: ${name}` }, 400);
    return key ? [{ key, values: String(values).split(',') }] : [];
  });
  // Each filter must match, but one of its values is enough. Flattening lets a single value and a
  // list such as cruise_filters go the same way; a story without the field drops out.
  return ({ content }) =>
    filters.every(({ key, values }) =>
      [(content as Record<string, unknown>)[key]].flat().some((value) => values.includes(String(value))),
    );
}

/**
 * The version has to be one of the two names, yet both lead to the same stories.
 */
function checkToken({ query }: FastifyRequest) {
  const { token } = fields(query, { token: filled, version: oneOf('draft', 'published') });
  if (token !== 'sandbox') throw new Refusal({ error: 'Unauthorized' }, 401);
}

const hostOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

/** The CMS in which editors keep the deals. */
export const cms: Routes = (server) => {
  // Shared by the reads below; the check runs before the handler, so a refused request builds no
  // stories.
  const reads = { ...plain(), preHandler: async (request: FastifyRequest) => checkToken(request) };

  // The path must match in full: "cruises/config/header" is a story, "cruises/config" is not.
  server.get(`${api}/stories/*`, reads, (request) => {
    const { '*': slug } = request.params as { '*': string };
    const story = storiesAt(hostOf(request)).find(({ full_slug }) => full_slug === slug);
    if (!story) throw notFound();
    return { story };
  });

  server.get(`${api}/stories`, reads, (request, reply) => {
    const {
      starts_with = '',
      page = '1',
      per_page = '25',
    } = fields(request.query, {
      starts_with: optional(filled),
      page: optional(digits),
      per_page: optional(digits),
    });
    const found = storiesAt(hostOf(request))
      .filter(({ full_slug }) => full_slug.startsWith(starts_with))
      .filter(filterOf(request.query as object));
    // Pages count from 1. Page 3 of 12 ends at 36 and takes entries 24 to 35; a page past the end
    // is an empty list.
    const [size, end] = [Number(per_page), Number(page) * Number(per_page)];
    // The total counts what the filters left, before the page is cut. Browsers hide such headers
    // from scripts of another origin unless they are exposed.
    reply.headers({
      total: found.length,
      'per-page': size,
      'access-control-expose-headers': 'total, per-page',
    });
    return { stories: found.slice(end - size, end) };
  });

  server.get(`${api}/datasource_entries`, reads, (request) => {
    const { datasource } = fields(request.query, { datasource: filled });
    const entries = datasources[datasource];
    if (!entries) throw notFound();
    return { datasource_entries: entries };
  });

  // The CMS makes smaller copies of its pictures.
  server.get('/pictures/:name.webp/m/600x0', open, (request, reply) =>
    sendPicture(reply, (request.params as { name: string }).name),
  );

  // Just these two names get a route, so no part of the request reaches the file path.
  for (const name of ['exclusive', 'friends-and-family']) {
    server.get(`/outside/ribbons/${name}.svg`, open, async (_request, reply) =>
      reply.type('image/svg+xml').send(await readFile(new URL(`${name}.svg`, ribbons))),
    );
  }
};

import { Readable } from 'node:stream';
import { setTimeout } from 'node:timers/promises';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { searchAnswer } from './search-answer.ts';
import { readQuery } from './search-query.ts';
import { remember } from './search.routes.ts';

type Answer = ReturnType<typeof searchAnswer>;

/** A page that comes before the complete answer: a small picture stands in front of the others. */
const page = ({ hotels, ...answer }: Answer, share: number) => ({
  body: {
    ...answer,
    hotels: hotels
      .slice(0, Math.ceil(share * hotels.length))
      .map((hotel) => ({ ...hotel, images: [...hotel.images.slice(0, 1).map(small), ...hotel.images] })),
  },
});
const small = (address: string) => `${address}?small`;

const event = (id: string, data: unknown) =>
  `event: hotel-list-event\nid: ${id}\ndata: ${JSON.stringify(data)}\n\n`;

/** The suppliers answer one after the other. */
async function* events(answer: Answer, suppliersTake: number) {
  const wait = (share: number) => setTimeout(share * suppliersTake);
  await wait(0.2);
  yield event('S:1', page(answer, 0.2));
  await wait(0.3);
  yield event('P:2', page(answer, 0.5));
  await wait(0.25);
  yield event('P:3', page(answer, 0.8));
  await wait(0.25);
  yield event('E:4', answer);
}

export const hotelStream: Routes = (api) => {
  api.get('/api/v3/stream/hotels.json', plain(), (request, reply) => {
    const query = readQuery(request.query);
    const { account, hotels } = request.world;
    const { latest } = account.sessions;
    if (latest) remember(request.world, latest.member, query);
    const answer = events(searchAnswer(query, request), hotels.suppliersTake);
    return reply.type('text/event-stream').send(Readable.from(answer));
  });
};

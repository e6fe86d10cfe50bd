/*
 * Gives out wallet passes for hotel stays, as a file for one platform and as a link for the other.
 * Both routes find the stay through stayOf, so the same rule of access holds for both.
 */
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../feature.ts';
import { fields, filled } from '../server/fields.ts';

function stayOf({ query, session: { member }, world }: FastifyRequest) {
  const { itinerary_id: id } = fields(query, { itinerary_id: filled });
  const { hotelStays, sharedItineraries } = world.trips;
  // Whoever has joined the itinerary may have its pass too, which `find` cannot tell from the
  // member alone.
  return hotelStays.find(id, member, sharedItineraries.hasJoined(id, member));
}

/** Passes that a phone keeps in its wallet. */
export const walletPasses: Routes = (api) => {
  api.get('/api/v1/receipts/wallet/generate_ios_pass', (request, reply) => {
    const { id, hotel } = stayOf(request);
    // A pass is a ZIP archive. Nobody here opens it.
    const pass = Buffer.from(`PK\x03\x04${hotel.name}, ${id}`);
    // The media type tells an iOS device that this is a pass for its wallet.
    return reply.type('application/vnd.apple.pkpass').send(pass);
  });

  api.get('/api/v1/receipts/wallet/generate_google_pass', (request) => ({
    url: `${request.protocol}://${request.host}/outside/google-wallet?${new URLSearchParams({ pass: stayOf(request).id })}`,
  }));
};

/** How flights are paid. */
export interface FlightBooking {
  bookingInfo?: {
    /** Where the airline issues the tickets. */
    legs?: { fullGatewayUrl?: string }[];
    /** Without methods the fare is paid at the airport. */
    payments?: { methods?: unknown[] };
  };
}

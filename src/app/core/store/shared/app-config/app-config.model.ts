/** Named switches and values of the API. A switch is on when it reads "1". */
export type AppConfig = Record<string, string | undefined>;

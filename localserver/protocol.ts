import { Schema } from '../src/framework/net/Schema';
import { readDefinitions, toSchema } from '../tools/proto/schema';

/** The definitions of both servers, read from their sources. */
export async function readProtocol(): Promise<{ game: Schema; accounts: Schema }> {
  const { game, envelope, center } = await readDefinitions();
  const messages = [...game.messages, ...envelope.messages];
  return { game: new Schema(toSchema({ messages, enums: game.enums })), accounts: new Schema(toSchema(center)) };
}

/** Ids by the names of the answers that they stand for. */
export const idsOf = (schema: Schema): ReadonlyMap<string, number> => new Map(schema.members('MessageId'));

/** Seconds by which developers have moved it. */
let ahead = 0;

/** The clock that all servers and players share, in seconds. */
export const now = (): number => Math.floor(Date.now() / 1000) + ahead;

export const moveClock = (seconds: number): unknown => (ahead += seconds);

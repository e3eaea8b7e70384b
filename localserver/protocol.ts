import { Schema } from '../src/framework/net/Schema';
import { readDefinitions, toSchema } from '../tools/proto/schema';

/** The definitions of both servers, read from their sources. */
export async function readProtocol(): Promise<{ game: Schema; accounts: Schema }> {
  const { game, envelope, center } = await readDefinitions();
  const messages = [...game.messages, ...envelope.messages];
  return { game: new Schema(toSchema({ messages, enums: game.enums })), accounts: new Schema(toSchema(center)) };
}

/** Reads what a client has sent. It throws if that is no such message, or lacks a part that each of them has. */
export function readSent<T extends object>(schema: Schema, name: string, bytes: Uint8Array): T {
  const message = schema.decode<T>(name, bytes);
  checkParts(schema, name, message);
  return message;
}

function checkParts(schema: Schema, name: string, message: object): void {
  for (const [, field, type, rule] of schema.fields(name)) {
    if (!schema.has(type)) continue;
    const found = message[field as never] as object | null;
    if (!found && rule === 'required') throw new RangeError(`${name} lacks its ${field}`);
    for (const part of found ? [found].flat() : []) checkParts(schema, type, part);
  }
}

/** Ids by the names of the answers that they stand for. */
export const idsOf = (schema: Schema): ReadonlyMap<string, number> => new Map(schema.members('MessageId'));

/** Seconds by which developers have moved it. */
let ahead = 0;

/** The clock that all servers and players share, in seconds. */
export const now = (): number => Math.floor(Date.now() / 1000) + ahead;

export const moveClock = (seconds: number): unknown => (ahead += seconds);

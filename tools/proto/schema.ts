import { readFile, readdir } from 'node:fs/promises';
import path from 'node:path';
import protobuf from 'protobufjs';
import type { Enum, Field, Type } from 'protobufjs';
import type { FieldData, SchemaData } from '../../src/framework/net/Schema';
import { root } from '../paths';

const folder = path.join(root, 'subproto');

/** One package of definitions. */
export interface Definitions {
  readonly messages: readonly Type[];
  readonly enums: readonly Enum[];
}

/** Reads definition files that belong together, and tells of types that none of them has. */
async function read(files: readonly string[]): Promise<Definitions> {
  const all = new protobuf.Root();
  const texts = await Promise.all(files.map((file) => readFile(path.join(folder, file), 'utf8')));
  for (const [i, text] of texts.entries())
    try {
      protobuf.parse(text, all, { keepCase: true });
    } catch (error) {
      throw new Error(`subproto/${files[i]}: ${(error as Error).message}`, { cause: error });
    }
  all.resolveAll();
  const inside = all.nestedArray.flatMap((space) => (space as protobuf.Namespace).nestedArray);
  return {
    messages: inside.filter((each) => each instanceof protobuf.Type),
    enums: inside.filter((each) => each instanceof protobuf.Enum),
  };
}

export async function readDefinitions(): Promise<Record<'game' | 'envelope' | 'center', Definitions>> {
  const game = (await readdir(path.join(folder, 'game'))).sort().map((file) => `game/${file}`);
  const [gameFiles, envelope, center] = await Promise.all([read(game), read(['envelope.proto']), read(['center.proto'])]);
  return { game: gameFiles, envelope, center };
}

/** The definitions as the client reads them. */
export const toSchema = ({ messages, enums }: Definitions): SchemaData => ({
  messages: Object.fromEntries(messages.map(({ name, fieldsArray }) => [name, fieldsArray.map(toField)])),
  enums: Object.fromEntries(enums.map(({ name, values }) => [name, Object.entries(values)])),
});

/** An enum travels as a number, so that a value which this client doesn't know yet survives. */
function toField(field: Field): FieldData {
  const { id, name, type, required, repeated, resolvedType } = field;
  const isEnum = resolvedType instanceof protobuf.Enum;
  const rule = required ? 'required' : repeated ? 'repeated' : 'optional';
  const initial = repeated || resolvedType instanceof protobuf.Type ? undefined : (field.typeDefault as unknown);
  const isPlain = initial === undefined || !initial || typeof initial === 'object';
  return [id, name, isEnum ? 'int32' : type, rule, ...(isPlain ? [] : [initial as number | string | boolean])] as FieldData;
}

import protobuf from 'protobufjs';
import type { Enum, Field, Type } from 'protobufjs';
import type { Definitions } from './schema';

const SCALARS: Record<string, string> = {
  int64: 'bigint',
  sint64: 'bigint',
  bool: 'boolean',
  string: 'string',
  bytes: 'Uint8Array',
};

/** The enums as constants for the game's code, members in the order of the schema. */
export const enumModule = (enums: readonly Enum[]): string => enums.map(writeEnum).join('\n');

const writeEnum = ({ name, values }: Enum): string => {
  const members = Object.entries(values).map(([member, value]) => `  ${member} = ${value},`);
  return `export enum ${name} {\n${members.join('\n')}\n}\n`;
};

/** All messages as types, and which of them belong together. */
export function messageModule({ messages, enums }: Definitions): string {
  const pushes = messages.map(({ name }) => name).filter((name) => name.includes('BroMsg'));
  const caches = enums.find(({ name }) => name === 'CacheEnum')!;
  return [
    requestModule(messages),
    '/** What the server sends without being asked. */',
    table('Pushes', pushes, (name) => name),
    '/** Rows and keys of the replicated caches. */',
    table('Caches', cacheNames(caches), (name) => `{ row: ${name}; key: ${name}_Key }`),
  ].join('\n');
}

/** Messages as types, and requests with their answers. */
export function requestModule(messages: readonly Type[]): string {
  const names = new Set(messages.map(({ name }) => name));
  const pairs = [...names].filter((name) => name.endsWith('ReqMsg') && names.has(answerOf(name)));
  return [
    ...messages.map(writeMessage),
    '/** Requests with what they send and what answers them. */',
    table('Requests', pairs, (name) => `{ req: ${name}; rsp: ${answerOf(name)} }`),
  ].join('\n');
}

export const answerOf = (request: string): string => request.replace('ReqMsg', 'RspMsg');

/** "CmdItemEnum" stands for the cache "CmdItem". */
export const cacheNames = (caches: Enum): string[] => Object.keys(caches.values).map((name) => name.replace(/Enum$/, ''));

const table = (name: string, keys: readonly string[], type: (key: string) => string): string =>
  `export interface ${name} {\n${keys.map((key) => `  ${key}: ${type(key)};`).join('\n')}\n}\n`;

const writeMessage = ({ name, fieldsArray }: Type): string =>
  fieldsArray.length
    ? `export interface ${name} {\n${fieldsArray.map((field) => `  ${field.name}: ${typeOf(field)};`).join('\n')}\n}\n`
    : `export type ${name} = object;\n`;

/** What isn't there reads as its default; a message that isn't there as null. */
function typeOf({ type, repeated, required, resolvedType }: Field): string {
  const plain = resolvedType ? type : (SCALARS[type] ?? 'number');
  if (repeated) return `${plain}[]`;
  return resolvedType instanceof protobuf.Type && !required ? `${plain} | null` : plain;
}

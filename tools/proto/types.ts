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
    requestModule(messages, new Set(cacheNames(caches))),
    '/** What the server sends without being asked. */',
    table('Pushes', pushes, (name) => name),
    '/** Rows and keys of the replicated caches. */',
    table('Caches', cacheNames(caches), (name) => `{ row: ${name}; key: ${name}_Key }`),
  ].join('\n');
}

/** Messages as types, and requests with their answers. */
export function requestModule(messages: readonly Type[], caches: ReadonlySet<string> = new Set()): string {
  const named = new Map(messages.map((message) => [message.name, message]));
  const pairs = [...named.keys()].filter((name) => name.endsWith('ReqMsg') && named.has(answerOf(name)));
  return [
    ...messages.map((message) => writeMessage(message, caches)),
    '/** Requests with what they send, which of its fields may be left out, and what answers them. */',
    table('Requests', pairs, (name) => {
      const optional = named.get(name)!.fieldsArray.flatMap((field) => (field.required ? [] : `'${field.name}'`));
      return `{ req: ${name}; optional: ${optional.join(' | ') || 'never'}; rsp: ${answerOf(name)} }`;
    }),
  ].join('\n');
}

const answerOf = (request: string): string => request.replace('ReqMsg', 'RspMsg');

/** "CmdItemEnum" stands for the cache "CmdItem". */
export const cacheNames = (caches: Enum): string[] => Object.keys(caches.values).map((name) => name.replace(/Enum$/, ''));

const table = (name: string, keys: readonly string[], type: (key: string) => string): string =>
  `export interface ${name} {\n${keys.map((key) => `  ${key}: ${type(key)};`).join('\n')}\n}\n`;

function writeMessage({ name, fieldsArray }: Type, caches: ReadonlySet<string>): string {
  const fields = fieldsArray.map((field) => `  readonly ${field.name}: ${typeOf(field)};`);
  const cache = name.replace(/CacheAppMsg$/, '');
  if (cache !== name && caches.has(cache))
    fields.push('  /** Only a type: what its operations are about. */', `  readonly row?: ${cache};`);
  return fields.length ? `export interface ${name} {\n${fields.join('\n')}\n}\n` : `export type ${name} = object;\n`;
}

/** What isn't there reads as its default; a message that isn't there as null. */
function typeOf({ type, repeated, required, resolvedType }: Field): string {
  const plain = resolvedType ? type : (SCALARS[type] ?? 'number');
  if (repeated) return `readonly ${plain}[]`;
  return resolvedType instanceof protobuf.Type && !required ? `${plain} | null` : plain;
}

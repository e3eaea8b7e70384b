import { mkdir, readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { Enum } from 'protobufjs';
import type { CacheDescriptions } from '../../src/framework/net/Schema';
import { root } from '../paths';
import { writeReaders } from './readers';
import { readDefinitions, toSchema } from './schema';
import type { Definitions } from './schema';
import { cacheNames, enumModule, messageModule, requestModule } from './types';

/** What brings the rows of caches. */
const OPERATIONS = 'CmdCacheOperaterList';

const NOTE = '// Made of the definitions in `subproto` by the build\n\n';

/** Makes everything that comes of the protocol's definitions: schemas and cache description for the client, types for its code. */
export async function buildProtocol(site: string): Promise<void> {
  const { game, envelope, center } = await readDefinitions();
  const caches = describeCaches(game);
  const schema = toSchema(merge([game, envelope]));
  const readers = writeReaders(schema.messages, [...Object.keys(caches), OPERATIONS]);
  await write(path.join(site, 'subproto'), {
    'protoCompiled.js': `globalThis.protobufRoot = ${JSON.stringify(schema)};\nprotobufRoot.readers = ${readers};\n`,
    'gcprotoCompiled.js': `globalThis.gcprotobufRoot = ${JSON.stringify(toSchema(center))};\n`,
  });
  await write(path.join(site, 'res'), { 'protoCache.json': JSON.stringify(caches) });
  await write(path.join(root, 'src/netProto'), {
    'CmdInterface.ts': NOTE + enumModule(game.enums.filter(({ name }) => !name.endsWith('MessageId'))),
    'CmdInterface2.ts': NOTE + enumModule(center.enums.filter(({ name }) => !name.endsWith('MessageId'))),
    'messages.ts': NOTE + messageModule(game),
    'accounts.ts': NOTE + requestModule(center.messages),
  });
}

const merge = (parts: readonly Definitions[]): Definitions => ({
  messages: parts.flatMap(({ messages }) => messages),
  enums: parts.flatMap(({ enums }) => enums),
});

function describeCaches({ messages, enums }: Definitions): CacheDescriptions {
  const find = (name: string): Definitions['messages'][number] => {
    const message = messages.find((each) => each.name === name);
    if (!message) throw new Error(`subproto: the cache ${name.replace('_Key', '')} lacks its message ${name}`);
    return message;
  };
  const describe = (name: string): CacheDescriptions[string] => ({
    tmField: Object.fromEntries(
      find(name).fieldsArray.map((field) => [field.name, { fieldNumber: field.id, name: field.name, type: field.type }]),
    ),
    tlKey: find(`${name}_Key`).fieldsArray.map((field) => field.name),
  });
  const caches = enums.find(({ name }) => name === 'CacheEnum') as Enum;
  return Object.fromEntries(cacheNames(caches).map((name) => [name, describe(name)]));
}

/** Leaves files alone that are the same, so that nobody reads them anew. */
async function write(folder: string, files: Record<string, string>): Promise<void> {
  await mkdir(folder, { recursive: true });
  await Promise.all(
    Object.entries(files).map(async ([name, text]) => {
      const file = path.join(folder, name);
      const former = await readFile(file, 'utf8').catch(() => undefined);
      if (former !== text) await writeFile(file, text);
    }),
  );
}

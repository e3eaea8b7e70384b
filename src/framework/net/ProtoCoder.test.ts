/*
 * Runs ProtoCoder against the protocol script of the build, so the built file has to exist before
 * the tests start. The script is loaded once and init fills the name tables, which all tests then
 * share. A spy on the log sink gathers the lines of the running test in one list, and tests
 * compare that list to see refusals that are logged as well as those that throw.
 */
import { readFile } from 'node:fs/promises';
import { runInThisContext } from 'node:vm';
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { logSink } from '../base/log';
import { boot } from '../boot';
import { ProtoCoder } from './ProtoCoder';

const errors: string[] = [];

beforeAll(async () => {
  // Has to run before init, which takes its tables from boot.protobufRoot.
  runInThisContext(await readFile('build/site/subproto/protoCompiled.js', 'utf8'));
  ProtoCoder.init();
});
beforeEach(() => {
  errors.length = 0;
  // The level is dropped, so warnings and errors land in the list alike.
  const write = vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void errors.push(parts.join(' ')));
  // Vitest runs a function that beforeEach returns after the test, which gives the sink back its
  // own write.
  return () => write.mockRestore();
});

/**
 * Hash with factor 31 in signed 32-bit arithmetic, made positive at the end: "Ab" gives 65 * 31 +
 * 98 = 2113. Math.imul and | 0 wrap on overflow; a plain product would lose low bits in long
 * names.
 */
const hash = (name: string): number => {
  let sum = 0;
  for (const letter of name) sum = (Math.imul(31, sum) + letter.charCodeAt(0)) | 0;
  return Math.abs(sum);
};

it('knows every append id by the rule that the server makes them with', () => {
  const ids = ProtoCoder.members('AppendMessageId');
  expect(ids.length).toBe(63);
  // Leaves the members that break the rule, so a failure names them. CmdCacheAppMsg, for example,
  // is hashed as CacheApp.
  expect(ids.filter(([name, id]) => hash(name.replace(/^Cmd|Msg$/g, '')) !== id)).toEqual([]);
  expect(ProtoCoder.getCacheSubName(7)).toBe('CmdTech');
  expect(ProtoCoder.getCacheSubName(8)).toBeUndefined();
});

it('can read and write every message, whatever it is made of', () => {
  const names = Object.keys(boot.protobufRoot!.messages);
  // True if a required field is itself a message. Such messages are only decoded below, since an
  // encode without fields has no part to give them.
  const needsPart = (name: string): boolean =>
    boot.protobufRoot!.messages[name]!.some(
      ([, , type, rule]) => rule === 'required' && Object.hasOwn(boot.protobufRoot!.messages, type),
    );
  for (const name of names) {
    ProtoCoder.decodeDataByName(name, new Uint8Array());
    if (!needsPart(name)) ProtoCoder.encodeDataByName(name);
  }
  // Also keeps the loop from passing on an empty table.
  expect(names.length).toBe(2034);
}, 30_000);

it('wraps a request with its index and the bytes attached to it', () => {
  const frame = ProtoCoder.encode(3, 'CmdSystemSyncTimeReqMsg', {}, Uint8Array.of(9));
  const envelope = ProtoCoder.decodeDataByName<Record<string, unknown>>('ClientCmdData', frame);
  // Object.hasOwn tells that the data field was in the bytes; a plain read would give a default
  // for a missing one too.
  expect([envelope.clientIndex, [...(envelope.appendData as Uint8Array)], Object.hasOwn(envelope, 'data')]).toEqual([
    3,
    [9],
    true,
  ]);
  expect(() => ProtoCoder.encode(1, 'CmdNothingReqMsg')).toThrow();
  expect(errors).toEqual(['ProtoCoder encode messageId null: CmdNothingReqMsg']);
});

describe('the request cipher', () => {
  const key = '000102030405060708090a0b0c0d0e0f';
  beforeEach(() => {
    boot._crypto_key_ = key;
    return () => {
      delete boot._crypto_key_;
      delete boot._crypto_net_;
    };
  });

  // The payload becomes two hex digits a byte, is padded to blocks of 16 and written as hex again.
  // So 5 bytes make 10 characters, one block and 32 digits, while 8 bytes fill a block exactly and
  // the padding adds a second: 64 digits.
  it.each([
    [0, 32],
    [5, 32],
    [8, 64],
    [9, 64],
  ])('makes %i bytes %i', (length, enciphered) => {
    boot._crypto_net_ = 1;
    const bytes = ProtoCoder.encrypted(new Uint8Array(length));
    expect(bytes.length).toBe(enciphered);
    expect(new TextDecoder().decode(bytes)).toMatch(/^[0-9a-f]+$/);
  });

  it('needs the switch of the boot too', () => {
    const payload = Uint8Array.of(1, 2);
    // The key is set here but _crypto_net_ is not, and toBe checks that the very same array comes
    // back.
    expect(ProtoCoder.encrypted(payload)).toBe(payload);
  });
});

it('reads what extensions carry, and nothing of those that are empty or from a newer server', () => {
  const bytes = ProtoCoder.encodeDataByName('CmdInt32', { value: 7 });
  const extensions = [
    { clazzName: 'CmdInt32', message: bytes },
    { clazz: 'CmdInt32', data: bytes },
    { clazz: 'CmdInt32', data: new Uint8Array() },
    { clazzName: '', message: new Uint8Array() },
    { clazz: '', data: bytes },
    { clazz: 'CmdOfTomorrow', data: bytes },
    null,
    undefined,
  ];
  const values = extensions.map((each) => ProtoCoder.payloadOf<{ value: number }>(each)?.value);
  // The third value is 0 because empty bytes are still a message, with its field at the default.
  // An empty class name yields nothing without a log line; only the unknown class is logged.
  expect(values).toEqual([7, 7, 0, undefined, undefined, undefined, undefined, undefined]);
  expect(errors).toEqual(['ProtoCoder payloadOf class null: CmdOfTomorrow']);
});

it('reads the values of single fields', () => {
  const id = ProtoCoder.encodeDataByName('CmdInt64', { value: 2n ** 60n });
  expect(ProtoCoder.decodeBaseType('int64', id)).toBe(2n ** 60n);
  expect(ProtoCoder.decodeBaseType('string', new TextEncoder().encode('城'))).toBe('城');
  // The type is refused before the bytes are read, so any bytes do here.
  expect(ProtoCoder.decodeBaseType('bool', id)).toBeUndefined();
  expect(errors).toEqual(['ProtoCoder decodeBaseType dataType null: bool']);
});

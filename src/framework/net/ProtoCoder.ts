import { cbc } from '@noble/ciphers/aes.js';
import { bytesToHex, hexToBytes } from '@noble/ciphers/utils.js';
import { logSink } from '../base/log';
import { boot } from '../boot';
import { NetFunc } from './NetFunc';
import { Schema } from './Schema';

/** Envelope of everything that the game server sends. */
export interface ServerCmdData {
  messageId: number;
  clientIndex: number;
  serverIndex: number;
  data: Uint8Array;
  result: boolean;
  appendData: { appendItem: CmdAppendItem[] } | null;
  compress: boolean;
}

export interface CmdAppendItem {
  id: number;
  data: Uint8Array;
}

/** A message within another, with the name of its class. */
type Extension =
  | { readonly clazzName: string; readonly message: Uint8Array }
  | { readonly clazz: string; readonly data: Uint8Array };

/** Messages that carry one value of a cache's field. */
const BASE_TYPES: Readonly<Record<string, string>> = {
  int32: 'CmdInt32',
  int64: 'CmdInt64',
  float: 'CmdFloat',
  double: 'CmdDouble',
};

const error = (text: string): void => logSink.write('error', text);

/** Writes requests into their envelopes and reads what the game server sends, all by the names of the messages. */
export class ProtoCoder {
  /** Switch of the channel; requests are enciphered only if the boot's switch is on too. */
  static needEncrypt = false;
  private static readonly afterInit: (() => void)[] = [];
  private static protoPackage: Schema | undefined;
  private static readonly requestIds = new Map<string, number>();
  /** Names of responses and pushes. */
  private static readonly names = new Map<number, string>();
  private static readonly appendNames = new Map<number, string>();
  private static readonly subscriptions = new Map<number, string>();
  private static appendCacheId = 0;
  private static key: { readonly text: string; readonly bytes: Uint8Array } | undefined;

  /** Append id of the item that brings cache operations. */
  static get appendCacheMsgId(): number {
    return ProtoCoder.appendCacheId;
  }

  /** Runs something as soon as the tables stand: the append handlers join so. */
  static whenReady(join: () => void): void {
    if (ProtoCoder.protoPackage) join();
    else ProtoCoder.afterInit.push(join);
  }

  /** To be called when the protocol's script has loaded; later calls do nothing. */
  static init(): void {
    if (ProtoCoder.protoPackage) return;
    const schema = new Schema(boot.protobufRoot!);
    ProtoCoder.protoPackage = schema;
    for (const [name, id] of schema.members('MessageId')) ProtoCoder.addMessage(id, name.replace('RspMsg', ''));
    for (const [name, id] of schema.members('AppendMessageId')) {
      ProtoCoder.appendNames.set(id, name);
      if (name === 'CmdCacheAppMsg') ProtoCoder.appendCacheId = id;
    }
    for (const [name, value] of schema.members('CacheSubEnum'))
      ProtoCoder.subscriptions.set(value, name.replace('Sub_', '').replace('Enum', ''));
    for (const join of ProtoCoder.afterInit) join();
  }

  private static addMessage(id: number, stem: string): void {
    const isPush = stem.includes('BroMsg');
    ProtoCoder.names.set(id, isPush ? stem : `${stem}RspMsg`);
    if (!isPush) ProtoCoder.requestIds.set(`${stem}ReqMsg`, id);
  }

  private static get schema(): Schema {
    if (!ProtoCoder.protoPackage) throw new Error('The protocol is not loaded yet');
    return ProtoCoder.protoPackage;
  }

  // ---- Writing ----

  /** The whole content of a frame. Throws for a request that the protocol lacks. */
  static encode(clientIndex: number, name: string, fields?: object, appendData?: Uint8Array): Uint8Array<ArrayBuffer> {
    const { schema } = ProtoCoder;
    const messageId = ProtoCoder.requestIds.get(name);
    if (messageId === undefined) {
      error(`ProtoCoder encode messageId null: ${name}`);
      throw new Error(`The protocol has no request ${name}`);
    }
    const payload = schema.encode(name, fields);
    const data = ProtoCoder.needEncrypt ? ProtoCoder.encrypted(payload) : payload;
    return schema.encode('ClientCmdData', { messageId, clientIndex, data, ...(appendData && { appendData }) });
  }

  /** AES-128-CBC over the hexadecimal text of the payload, itself written as such a text. */
  static encrypted(payload: Uint8Array<ArrayBuffer>): Uint8Array<ArrayBuffer> {
    const text = boot._crypto_key_;
    if (boot._crypto_net_ !== 1 || !text) return payload;
    if (ProtoCoder.key?.text !== text) ProtoCoder.key = { text, bytes: hexToBytes(text) };
    const { bytes } = ProtoCoder.key;
    const hex = NetFunc.TextEncoder_encode(bytesToHex(payload));
    return NetFunc.TextEncoder_encode(bytesToHex(cbc(bytes, bytes).encrypt(hex)));
  }

  static encodeDataByName(name: string, fields?: object): Uint8Array<ArrayBuffer> {
    return ProtoCoder.schema.encode(name, fields);
  }

  // ---- Reading ----

  static decodeServerCmdData(bytes: Uint8Array): ServerCmdData {
    return ProtoCoder.schema.decode('ServerCmdData', bytes);
  }

  /** A response or push; nothing for an id that the protocol lacks. */
  static decodeDataById(messageId: number, bytes: Uint8Array): object | undefined {
    const name = ProtoCoder.names.get(messageId);
    if (name !== undefined && ProtoCoder.schema.has(name)) return ProtoCoder.schema.decode(name, bytes);
    error(`ProtoCoder decodeDataById messageId rspClass null: ${messageId}`);
    return undefined;
  }

  static decodeDataByName<T extends object>(name: string, bytes: Uint8Array): T {
    return ProtoCoder.schema.decode(name, bytes);
  }

  /** What an extension carries; nothing where it has none, or one that this client's protocol lacks. */
  static payloadOf<T extends object>(extension: Extension | null | undefined): T | undefined {
    if (!extension) return undefined;
    const [name, bytes] = 'clazzName' in extension ? [extension.clazzName, extension.message] : [extension.clazz, extension.data];
    if (!name || !bytes) return undefined;
    if (ProtoCoder.schema.has(name)) return ProtoCoder.schema.decode(name, bytes);
    logSink.write('warn', `ProtoCoder payloadOf class null: ${name}`);
    return undefined;
  }

  static decodeAppend(id: number, bytes: Uint8Array): object | undefined {
    const name = ProtoCoder.appendNames.get(id);
    if (name !== undefined && ProtoCoder.schema.has(name)) return ProtoCoder.schema.decode(name, bytes);
    error(`ProtoCoder decodeAppend messageId rspClass null: ${id}`);
    return undefined;
  }

  /** Value of a cache's field, by the name of its type. */
  static decodeBaseType(type: string, bytes: Uint8Array): unknown {
    if (type === 'string') return NetFunc.utf8ArrayToStr(bytes);
    if (Object.hasOwn(BASE_TYPES, type)) return ProtoCoder.schema.decode<{ value: unknown }>(BASE_TYPES[type]!, bytes).value;
    error(`ProtoCoder decodeBaseType dataType null: ${type}`);
    return undefined;
  }

  // ---- Names ----

  static getRspNameById(messageId: number): string | undefined {
    return ProtoCoder.names.get(messageId);
  }

  /** Name of the cache that a value of `CacheSubEnum` subscribes to. */
  static getCacheSubName(value: number): string | undefined {
    return ProtoCoder.subscriptions.get(value);
  }

  /** Fields of a message in the order of the schema. */
  static fieldNames(name: string): string[] {
    return ProtoCoder.schema.fields(name).map(([, field]) => field);
  }

  /** Members of an enum in the order of the schema. */
  static members(name: string): readonly (readonly [name: string, value: number])[] {
    return ProtoCoder.schema.members(name);
  }
}

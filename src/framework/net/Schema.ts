import { Reader, Writer } from 'protobufjs/minimal.js';
import { MessageCoder } from './MessageCoder';
import type { FastReader } from './MessageCoder';

/** The usual default is left out. */
export type FieldData = [
  id: number,
  name: string,
  type: string,
  rule: 'required' | 'optional' | 'repeated',
  initial?: number | string | boolean,
];

/** Definitions as the build writes them: messages by name, enums with their members in the order of the schema. */
export interface SchemaData {
  readonly messages: Readonly<Record<string, readonly FieldData[]>>;
  readonly enums: Readonly<Record<string, readonly (readonly [name: string, value: number])[]>>;
  /** Of some messages. */
  readonly readers?: Readonly<Record<string, FastReader>>;
}

/** "res/protoCache.json": fields and key fields of the rows of each cache. */
export type CacheDescriptions = Record<
  string,
  { tmField: Record<string, { fieldNumber: number; name: string; type: string }>; tlKey: string[] }
>;

/** The messages and enums of a protocol. A message costs nothing until it is first used. */
export class Schema {
  private readonly coders = new Map<string, MessageCoder>();

  constructor(private readonly data: SchemaData) {}

  has(name: string): boolean {
    return Object.hasOwn(this.data.messages, name);
  }

  fields(name: string): readonly FieldData[] {
    return this.data.messages[name] ?? [];
  }

  /** Members in the order of the schema; none for an enum that it lacks. */
  members(name: string): readonly (readonly [name: string, value: number])[] {
    return Object.hasOwn(this.data.enums, name) ? this.data.enums[name]! : [];
  }

  /** Fields that aren't given take their defaults: required ones are written with them, optional ones are not written. */
  encode(name: string, fields: object = {}): Uint8Array<ArrayBuffer> {
    const writer = this.coder(name).write(Writer.create(), fields as Record<string, unknown>);
    return writer.finish() as Uint8Array<ArrayBuffer>;
  }

  /** Throws for bytes that are no such message. */
  decode<T extends object>(name: string, bytes: Uint8Array): T {
    return this.coder(name).read(Reader.create(bytes)) as T;
  }

  private readonly coder = (name: string): MessageCoder => {
    let coder = this.coders.get(name);
    if (coder) return coder;
    if (!this.has(name)) throw new Error(`The schema has no message ${name}`);
    coder = new MessageCoder(name, this.data.messages[name]!, this.coder, this.data.readers?.[name]);
    this.coders.set(name, coder);
    return coder;
  };
}

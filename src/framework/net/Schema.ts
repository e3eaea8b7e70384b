import { Field, Reader, Root, Type, Writer } from 'protobufjs/light.js';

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
}

/** "res/protoCache.json": fields and key fields of the rows of each cache. */
export type CacheDescriptions = Record<
  string,
  { tmField: Record<string, { fieldNumber: number; name: string; type: string }>; tlKey: string[] }
>;

/** 64-bit numbers are bigints: exact, and equal by value. */
interface Halves {
  readonly low: number;
  readonly high: number;
}
const halves = (value: bigint): Halves => ({
  low: Number(BigInt.asIntN(32, value)),
  high: Number(BigInt.asIntN(32, value >> 32n)),
});
const whole = ({ low, high }: Halves): bigint => (BigInt(high) << 32n) | BigInt(low >>> 0);

/** The platform's own error names the value, which may be an identity and would stand in the log. */
function exact(value: bigint | number): bigint {
  try {
    return BigInt(value);
  } catch {
    throw new TypeError('A 64-bit field takes whole numbers only');
  }
}

/** The library can serve several copies of this module in one process. */
const READY = Symbol.for('protobuf reads bigints');

/** Not before the first schema is made: the library arrives later than this module. */
function useBigints(): void {
  if (READY in Writer) return;
  Object.assign(Writer, { [READY]: true });
  const { int64: writeHalves } = Writer.prototype;
  Writer.prototype.int64 = function (this: Writer, value: bigint | number) {
    return writeHalves.call(this, halves(exact(value ?? 0)) as never);
  } as typeof writeHalves;

  const { int64: readHalves } = Reader.prototype;
  Reader.prototype.int64 = function (this: Reader) {
    return whole(readHalves.call(this) as Halves);
  } as unknown as typeof readHalves;
}

/** Where the library's own are of another type than the values. */
const DEFAULTS: Readonly<Record<string, unknown>> = { int64: 0n, bytes: new Uint8Array() };

/**
 * Requests must carry their required fields; what comes in may lack them, for the game reads what isn't there as its
 * default. So messages are read as if all their fields were optional.
 */
function setupLenient(this: Type): Type {
  const { setup } = Type.prototype;
  setup.call(this);
  for (const { name, type, repeated } of this.fieldsArray)
    if (Object.hasOwn(DEFAULTS, type) && !repeated) (this.ctor.prototype as Record<string, unknown>)[name] = DEFAULTS[type];
  const { encode } = this;
  const required = this.fieldsArray.filter((field) => field.required);
  if (!required.length) return this;
  for (const field of required) Object.defineProperty(field, 'required', { value: false, configurable: true });
  setup.call(this);
  for (const field of required) Reflect.deleteProperty(field, 'required');
  this.encode = encode;
  return this;
}

/** The messages and enums of a protocol. A message costs nothing until it is first used. */
export class Schema {
  private readonly root = new Root();
  private readonly types = new Map<string, Type>();

  constructor(private readonly data: SchemaData) {
    useBigints();
  }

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
    const type = this.type(name);
    return type.encode(complete(type, fields)).finish() as Uint8Array<ArrayBuffer>;
  }

  /** Throws for bytes that are no such message. */
  decode<T extends object>(name: string, bytes: Uint8Array): T {
    return this.type(name).decode(bytes) as unknown as T;
  }

  private type(name: string): Type {
    const known = this.types.get(name);
    if (known) return known;
    if (!this.has(name)) throw new Error(`The schema has no message ${name}`);
    const type = new Type(name);
    type.setup = setupLenient;
    this.types.set(name, type);
    for (const [id, field, kind, rule, initial] of this.data.messages[name]!) {
      type.add(new Field(field, id, kind, rule, undefined, initial === undefined ? undefined : { default: initial }));
      if (this.has(kind)) this.type(kind);
    }
    this.root.add(type);
    return type;
  }
}

/** Gives a message and all within it their defaults. */
function complete(type: Type, fields: object): object {
  const message = type.create(fields) as unknown as Record<string, unknown>;
  for (const { name, resolvedType, repeated } of type.fieldsArray) {
    const part = message[name];
    if (!(resolvedType instanceof Type) || part === null || part === undefined) continue;
    message[name] = repeated ? (part as object[]).map((each) => complete(resolvedType, each)) : complete(resolvedType, part);
  }
  return message;
}

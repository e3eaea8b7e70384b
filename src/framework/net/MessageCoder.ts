import type { Reader, Writer } from 'protobufjs/minimal.js';
import { readLong, SCALARS, Wire } from './scalars';
import type { Scalar } from './scalars';
import type { FieldData } from './Schema';

type Fields = Record<string, unknown>;

/**
 * Reads a message up to the end of the reader. The build writes one for what comes by the thousand, which is faster than any
 * table; it leaves to the coder what it doesn't expect.
 */
export type FastReader = (
  reader: Reader,
  message: Fields,
  coder: Pick<MessageCoder, 'take' | 'part'>,
  depth: number,
  long: typeof readLong,
) => void;

/** Messages within messages: more would exhaust the stack. */
const DEEPEST = 100;

interface Field {
  readonly id: number;
  readonly name: string;
  readonly rule: FieldData[3];
  readonly wire: Wire;
  /** Undefined for a message. */
  readonly initial: unknown;
  /** How to read and write a single value; a message is read and written by its own coder. */
  readonly scalar: Scalar | undefined;
  readonly type: string;
}

function fieldOf([id, name, type, rule, initial]: FieldData): Field {
  const scalar = SCALARS[type];
  return { id, name, rule, wire: scalar?.wire ?? Wire.sized, initial: initial ?? scalar?.initial, scalar, type };
}

/** Reads and writes one kind of message by its definition. */
export class MessageCoder {
  private readonly fields: readonly Field[];
  private readonly byId: ReadonlyMap<number, Field>;
  private readonly Message: new () => Fields;

  constructor(
    private readonly name: string,
    fields: readonly FieldData[],
    private readonly coderOf: (name: string) => MessageCoder,
    private readonly fast?: FastReader,
  ) {
    const described = fields.map(fieldOf);
    this.fields = described.toSorted((a, b) => a.id - b.id);
    this.byId = new Map(described.map((field) => [field.id, field]));
    this.Message = messageClass(described);
  }

  // ---- Writing ----

  write(writer: Writer, message: Fields, depth = 0): Writer {
    this.checkDepth(depth);
    for (const field of this.fields) {
      const { name, rule, initial } = field;
      const given = Object.hasOwn(message, name) ? message[name] : undefined;
      if (rule === 'repeated') for (const each of (given ?? []) as unknown[]) this.put(writer, field, each, depth);
      else if (given !== undefined && given !== null) this.put(writer, field, given, depth);
      else if (rule === 'required') {
        if (initial === undefined) throw new Error(`${this.name} needs its ${name}`);
        this.put(writer, field, initial, depth);
      }
    }
    return writer;
  }

  private put(writer: Writer, { id, wire, scalar, type }: Field, value: unknown, depth: number): void {
    writer.uint32((id << 3) | wire);
    if (scalar) scalar.write(writer, value as never);
    else
      this.coderOf(type)
        .write(writer.fork(), (value ?? {}) as Fields, depth + 1)
        .ldelim();
  }

  private checkDepth(depth: number): void {
    if (depth > DEEPEST) throw new Error(`${this.name} lies too deep`);
  }

  // ---- Reading ----

  /** What is missing reads as its default, whether it is required or not. */
  read(reader: Reader, depth = 0, message = new this.Message()): Fields {
    this.checkDepth(depth);
    if (this.fast) this.fast(reader, message, this, depth, readLong);
    else while (reader.pos < reader.len) this.take(reader, message, reader.tag(), depth);
    if (reader.pos !== reader.len) throw new RangeError(`${this.name} ends too late`);
    return message;
  }

  /** Reads what follows a tag; skips it if it isn't known, or of another type. */
  take(reader: Reader, message: Fields, tag: number, depth: number): void {
    const id = tag >>> 3;
    const wire = tag & 7;
    const field = this.byId.get(id);
    const list = field?.rule === 'repeated' ? (message[field.name] as unknown[]) : undefined;
    if (field?.wire === wire) {
      const value = field.scalar ? field.scalar.read(reader) : this.part(reader, id, list ? null : message[field.name], depth);
      if (list) list.push(value);
      else message[field.name] = value;
    } else if (list && field?.scalar && wire === Wire.sized) {
      // All numbers in one piece
      const end = narrow(reader);
      while (reader.pos < reader.len) list.push(field.scalar.read(reader));
      reader.len = end;
    } else reader.skipType(wire, depth, id);
  }

  /** A message within this one. A second one adds to the first. */
  part(reader: Reader, id: number, former: unknown, depth: number): Fields {
    const end = narrow(reader);
    const part = this.coderOf(this.byId.get(id)!.type).read(reader, depth + 1, (former as Fields | null) ?? undefined);
    reader.len = end;
    return part;
  }
}

/** Lets the reader end with the part that begins here. Answers where it ended. */
function narrow(reader: Reader): number {
  const { len } = reader;
  const end = reader.size() + reader.pos;
  if (end > len) throw new RangeError('A part is longer than its message');
  reader.len = end;
  return len;
}

/** Only lists are always there; all other defaults are inherited, so that one can tell what has come. */
function messageClass(fields: readonly Field[]): new () => Fields {
  const lists = fields.filter(({ rule }) => rule === 'repeated').map(({ name }) => name);
  class Message {
    [name: string]: unknown;

    constructor() {
      for (const name of lists) this[name] = [];
    }
  }
  for (const { name, initial = null } of fields) Object.assign(Message.prototype, { [name]: initial });
  return Message;
}

import type { Reader, Writer } from 'protobufjs/minimal.js';
import { readLong, SCALARS, Wire } from './scalars';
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

/** Reads and writes one kind of message by its definition. */
export class MessageCoder {
  private readonly fields: ReadonlyMap<number, FieldData>;
  private readonly ordered: readonly FieldData[];
  private readonly Message: new () => Fields;

  constructor(
    private readonly name: string,
    fields: readonly FieldData[],
    private readonly coderOf: (name: string) => MessageCoder,
    private readonly fast?: FastReader,
  ) {
    this.fields = new Map(fields.map((field) => [field[0], field]));
    this.ordered = fields.toSorted(([a], [b]) => a - b);
    this.Message = messageClass(fields);
  }

  // ---- Writing ----

  write(writer: Writer, message: Fields, depth = 0): Writer {
    if (depth > DEEPEST) throw new Error(`${this.name} lies too deep`);
    for (const field of this.ordered) {
      const [, name, type, rule, initial = SCALARS[type]?.initial] = field;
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

  private put(writer: Writer, [id, , type]: FieldData, value: unknown, depth: number): void {
    const scalar = SCALARS[type];
    writer.uint32((id << 3) | (scalar?.wire ?? Wire.sized));
    if (scalar) scalar.write(writer, value as never);
    else this.coderOf(type).write(writer.fork(), (value ?? {}) as Fields, depth + 1).ldelim();
  }

  // ---- Reading ----

  /** What is missing reads as its default, whether it is required or not. */
  read(reader: Reader, depth = 0, message = new this.Message()): Fields {
    if (depth > DEEPEST) throw new Error(`${this.name} lies too deep`);
    if (this.fast) this.fast(reader, message, this, depth, readLong);
    else while (reader.pos < reader.len) this.take(reader, message, reader.tag(), depth);
    if (reader.pos !== reader.len) throw new RangeError(`${this.name} ends too late`);
    return message;
  }

  /** Reads what follows a tag; skips it if it isn't known, or of another type. */
  take(reader: Reader, message: Fields, tag: number, depth: number): void {
    const id = tag >>> 3;
    const wire = tag & 7;
    const field = this.fields.get(id);
    const scalar = field && SCALARS[field[2]];
    if (!field) reader.skipType(wire, depth, id);
    else if (wire === (scalar?.wire ?? Wire.sized)) {
      const [, name, , rule] = field;
      const list = rule === 'repeated' ? (message[name] as unknown[]) : undefined;
      const value = scalar ? scalar.read(reader) : this.part(reader, id, list ? null : message[name], depth);
      if (list) list.push(value);
      else message[name] = value;
    } else if (scalar && wire === Wire.sized && field[3] === 'repeated') {
      const end = narrow(reader);
      while (reader.pos < reader.len) (message[field[1]] as unknown[]).push(scalar.read(reader));
      reader.len = end;
    } else reader.skipType(wire, depth, id);
  }

  /** A message within this one. A second one adds to the first. */
  part(reader: Reader, id: number, former: unknown, depth: number): Fields {
    const end = narrow(reader);
    const part = this.coderOf(this.fields.get(id)![2]).read(reader, depth + 1, (former as Fields | null) ?? undefined);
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
function messageClass(fields: readonly FieldData[]): new () => Fields {
  const lists = fields.filter(([, , , rule]) => rule === 'repeated').map(([, name]) => name);
  class Message {
    [name: string]: unknown;

    constructor() {
      for (const name of lists) this[name] = [];
    }
  }
  const defaults = fields.map(([, name, type, , initial = SCALARS[type]?.initial ?? null]) => [name, initial]);
  Object.assign(Message.prototype, Object.fromEntries(defaults));
  return Message;
}

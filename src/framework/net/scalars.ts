import type { Reader, Writer } from 'protobufjs/minimal.js';

/** The lowest bits of a tag tell how its value ends. */
export enum Wire {
  varint = 0,
  eightBytes = 1,
  /** Led by their number: texts, bytes, messages and packed lists. */
  sized = 2,
  fourBytes = 5,
}

export interface Scalar {
  readonly wire: Wire;
  readonly initial: unknown;
  read(reader: Reader): unknown;
  write(writer: Writer, value: never): unknown;
}

const HALF = 2 ** 32;

/** 64-bit numbers are bigints: exact, and equal by value. */
export function readLong(reader: Reader): bigint {
  const { buf, pos } = reader;
  // Small ones, which are most, need no halves
  if (buf[pos]! < 128 || buf[pos + 1]! < 128 || buf[pos + 2]! < 128) return BigInt(reader.uint32());
  const { low, high } = reader.int64() as { low: number; high: number };
  // A bigint of one number is made much faster than one of two halves
  const number = high * HALF + (low >>> 0);
  return Number.isSafeInteger(number) ? BigInt(number) : (BigInt(high) << 32n) | BigInt(low >>> 0);
}

function writeLong(writer: Writer, value: bigint | number | null | undefined): void {
  const whole = exact(value ?? 0);
  writer.int64({ low: Number(BigInt.asIntN(32, whole)), high: Number(BigInt.asIntN(32, whole >> 32n)) } as never);
}

/** The platform's own error names the value, which may be an identity and would stand in the log. */
function exact(value: bigint | number): bigint {
  try {
    return BigInt(value);
  } catch {
    throw new TypeError('A 64-bit field takes whole numbers only');
  }
}

/** All types that the definitions may use beside messages and enums. */
export const SCALARS: Readonly<Record<string, Scalar>> = {
  int32: { wire: Wire.varint, initial: 0, read: (from) => from.int32(), write: (to, value) => to.int32(value) },
  sint32: { wire: Wire.varint, initial: 0, read: (from) => from.sint32(), write: (to, value) => to.sint32(value) },
  int64: { wire: Wire.varint, initial: 0n, read: readLong, write: writeLong },
  bool: { wire: Wire.varint, initial: false, read: (from) => from.bool(), write: (to, value) => to.bool(value) },
  double: { wire: Wire.eightBytes, initial: 0, read: (from) => from.double(), write: (to, value) => to.double(value) },
  float: { wire: Wire.fourBytes, initial: 0, read: (from) => from.float(), write: (to, value) => to.float(value) },
  // A number, such as an id of somebody else's service, would be written as an empty text
  string: { wire: Wire.sized, initial: '', read: (from) => from.string(), write: (to, value) => to.string(String(value)) },
  bytes: {
    wire: Wire.sized,
    initial: new Uint8Array(),
    read: (from) => from.bytes(),
    write: (to, value) => to.bytes(value),
  },
};

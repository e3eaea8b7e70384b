const SECRET = /link_?key|token|password|^sign$/i;
/** Signs at the end by which testers tell two keys apart, if that leaves enough hidden. */
const SHOWN = 3;
const LONG = 9;

export const masked = (secret: string): string => (secret.length < LONG ? '***' : `***${secret.slice(-SHOWN)}`);

/** An answer of a server as text, for the log. */
export const readable = (answer: unknown): string =>
  JSON.stringify(answer, (key, value: unknown) => {
    if (typeof value === 'bigint') return String(value);
    if (value instanceof Uint8Array) return `${value.length} bytes`;
    return typeof value === 'string' && value && SECRET.test(key) ? masked(value) : value;
  });

/** Texts, and whole numbers with their fractions and exponents. */
const TOKEN = /"(?:[^"\\]+|\\.)*"|-?\d[\d.eE+-]*/g;

const isLongId = (token: string): boolean => /^-?\d+$/.test(token) && !Number.isSafeInteger(Number(token));

/**
 * As `JSON.parse`, but whole numbers beyond 2^53 become `bigint`: in JSON ids of 64 bits are numbers, of which plain ones lose
 * the last digits. Smaller ids come as plain numbers.
 */
export function readJson<T = unknown>(text: string): T {
  const value: unknown = JSON.parse(text);
  if (!/\d{16}/.test(text)) return value as T;
  const quoted = text.replace(TOKEN, (token) => (isLongId(token) ? `"${token}"` : token));
  return exact(value, JSON.parse(quoted)) as T;
}

/** What is a number in the text and a text in its quoted copy is a long id. */
function exact(value: unknown, copy: unknown): unknown {
  if (typeof value === 'number') return typeof copy === 'string' ? BigInt(copy) : value;
  if (typeof value !== 'object' || !value) return value;
  const from = copy as Record<string, unknown>;
  for (const [key, each] of Object.entries(value)) (value as Record<string, unknown>)[key] = exact(each, from[key]);
  return value;
}

/** As `JSON.stringify` for plain records and lists, with each `bigint` as a number. */
export function writeJson(value: unknown): string {
  return write(value) ?? 'null';
}

/** Nothing for what JSON has no word for. */
function write(value: unknown): string | undefined {
  if (typeof value === 'bigint') return String(value);
  if (typeof value !== 'object' || !value) return JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map((each) => write(each) ?? 'null').join()}]`;
  const members = Object.entries(value).flatMap(([key, each]) => {
    const words = write(each);
    return words === undefined ? [] : [`${JSON.stringify(key)}:${words}`];
  });
  return `{${members.join()}}`;
}

import type { Requests } from '../../src/netProto/messages';
import type { Answer, RequestName, Sent } from '../../src/script/net/messages';
import type { Session } from './Session';

/** Text for the player; an empty one refuses without a word. */
export class Refusal extends Error {}

/** The name of a table's row; "resType" has all goods. */
interface Named {
  readonly fileName: string;
  readonly key: string | number;
}

/** A text of the table "mL" with what fills its places `%s`, which clients show in the language of their players. */
export const keyed = (key: string, ...values: readonly (string | number | Named)[]): string =>
  JSON.stringify({
    content: { fileName: 'mL', key },
    param: values.map((value) => (typeof value === 'object' ? value : { key: value })),
  });

/** Such a text leads somewhere when it is tapped. */
export const withClick = (text: string, click: object): string =>
  JSON.stringify({ ...(JSON.parse(text) as object), click: [click] });

/** What `named` has written, with the rows that it stands for. */
const rowsNamed = new Map<string, Named>();

/** The name of a table's row, for clients to show in the language of their players. */
export function named(fileName: string, key: string | number, more: { keyName?: string; fieldName?: string } = {}): string {
  const content = { fileName, key, ...more };
  const text = JSON.stringify({ content });
  rowsNamed.set(text, content);
  return text;
}

/** A name for a place in another text: monsters have those of their tables. Players may call themselves anything. */
export const refOf = (name: string): string | Named => rowsNamed.get(name) ?? name;

/** The player hasn't enough of these goods. */
export const lacking = (refId: number): string => keyed('not_enough', { fileName: 'resType', key: refId });

export type Handler<N extends RequestName> = (request: Requests[N]['req'], session: Session) => Sent<Answer<N>>;

/** Answers by request; a theme has a file of its own in `answers`. What nobody answers is refused without a word. */
export type Handlers = { [N in RequestName]?: Handler<N> };

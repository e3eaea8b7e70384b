import type { Requests } from '../../src/netProto/messages';
import type { Answer, RequestName, Sent } from '../../src/script/net/messages';
import type { Session } from './Session';

/** Text for the player; an empty one refuses without a word. */
export class Refusal extends Error {}

/** A text of the table "mL" with what fills its places `%s`, which clients show in the language of their players. */
export const keyed = (key: string, ...values: readonly (string | number)[]): string =>
  JSON.stringify({ content: { fileName: 'mL', key }, param: values.map((value) => ({ key: value })) });

/** The player hasn't enough of these goods. */
export const lacking = (refId: number): string =>
  JSON.stringify({ content: { fileName: 'mL', key: 'not_enough' }, param: [{ fileName: 'resType', key: refId }] });

export type Handler<N extends RequestName> = (request: Requests[N]['req'], session: Session) => Sent<Answer<N>>;

/** Answers by request; a theme has a file of its own in `answers`. What nobody answers is refused without a word. */
export type Handlers = { [N in RequestName]?: Handler<N> };

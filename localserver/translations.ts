import { PHRASES } from './phrasebook';
import type { Routes } from './web';

const known = new Map(PHRASES.flatMap((phrase) => phrase.map((words) => [words, phrase] as const)));

/** Places of pictures in a text. */
const PLACE = /(\s*\{\d+\}\s*)/;

/** Asks nobody else: it knows what people here say, and tells whoever wants more. */
export const translations = (): Routes['http'] => ({
  '/api/trans/vip/translate'({ query }) {
    const column = query.get('to') === 'zh' ? 1 : 0;
    const parts = (query.get('q') ?? '').split(PLACE).filter(Boolean);
    const said = parts.map((part) => (PLACE.test(part) ? part : known.get(part)?.[column]));
    if (said.includes(undefined)) return { error_code: 404, error_msg: 'These words are not in my little phrasebook' };
    return { trans_result: [{ dst: said.join('') }] };
  },
});

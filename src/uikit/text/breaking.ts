/** Stands for a picture between words. */
export const PICTURE = '\ufffc';

// A line may not begin with these ...
const CLOSING = new Set('，。、；：？！）》」』】〕〉”’…—·～％,.;:?!)]}>%‰°"\'');
// ... nor end with these
const OPENING = new Set('（《「『【〔〈“‘([{<$￥¥#+"\'');

/** Characters between which a line may break: Chinese, Japanese, Korean, full-width forms, pictures. */
const ALONE =
  /[\u1100-\u11ff\u2e80-\u312f\u3130-\ua4cf\uac00-\ud7a3\uf900-\ufaff\ufe30-\ufe4f\uff00-\uffef\ufffc]|\p{Extended_Pictographic}|[\u{20000}-\u{3ffff}]/u;
/** What belongs to the character before it: accents, variants, skin colours, joined emoji. */
const ATTACHED = /^[\p{M}\p{Emoji_Modifier}\u200d]$/u;

const isLetter = (character: string): boolean => /\p{L}/u.test(character);

function mayBreak(before: string, after: string): boolean {
  if (after === ' ' || after === '\n') return false;
  if (before === ' ') return true;
  if (before === '\n' || ATTACHED.test(after) || before === '\u200d') return false;
  if (CLOSING.has(after) || OPENING.has(before)) return false;
  // An icon stays with its amount
  if (before === PICTURE && after >= '0' && after <= '9') return false;
  if (ALONE.test(before) || ALONE.test(after)) return before !== '\u00a0' && after !== '\u00a0';
  return false;
}

/**
 * Cuts a text into the pieces that a line can't break: a Latin word or a single Chinese character, each with the
 * punctuation that may not begin or end a line, and the spaces behind it. A line break is a piece of its own.
 */
export function pieces(text: string): string[] {
  const found: string[] = [];
  let piece = '';
  let former = '';
  for (const character of text) {
    if (character === '\n') {
      if (piece) found.push(piece);
      found.push('\n');
      piece = former = '';
      continue;
    }
    const hyphen = former === '-' && isLetter(character) && isLetter(piece.at(-2) ?? '');
    if (piece && (hyphen || mayBreak(former, character))) {
      found.push(piece);
      piece = '';
    }
    piece += character;
    former = character;
  }
  if (piece) found.push(piece);
  return found;
}

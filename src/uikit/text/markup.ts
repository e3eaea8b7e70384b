import { services } from '../services';

/** Words in one look, or a picture between words. What isn't given is that of the text around. */
export interface Span {
  readonly words: string;
  /** A CSS colour or the name of an ink. */
  readonly color?: string;
  readonly size?: number;
  readonly picture?: InlinePicture;
}

export interface InlinePicture {
  readonly address: string;
  /** Design pixels; a picture without them is as high as its line. */
  readonly width?: number;
  readonly height?: number;
}

const MARK =
  /\[(\/?)(color|size)(?:=([^[\]]*))?\]|<(\/?)(br|span|font|img)\b([^<>]*)>|&(nbsp|lt|gt|amp|quot|#\d{1,6}|#x[\da-f]{1,5});/gi;
const COLOR = /^(#[\da-f]{3,8}|[a-z]+)$/i;

/** Design pixels: of letters in markup, and of a side of its pictures. */
const TALLEST = 72;
const WIDEST = 640;

const ENTITIES: Record<string, string> = { nbsp: '\u00a0', lt: '<', gt: '>', amp: '&', quot: '"' };

interface Look {
  readonly tag: string;
  readonly color?: string;
  readonly size?: number;
}

/**
 * Reads a text with markup: `[color=…]` and `[size=…]`, the tags `br`, `span`, `font` and `img`, and a few entities.
 * Whatever isn't well formed stays in the text as it is written.
 */
export function parseMarkup(text: string): Span[] {
  const spans: Span[] = [];
  const open: Look[] = [];
  let words = '';
  let done = 0;

  const color = (): string | undefined => open.findLast((look) => look.color)?.color;
  const size = (): number | undefined => open.findLast((look) => look.size)?.size;
  const flush = (): void => {
    if (words) spans.push({ words, color: color(), size: size() });
    words = '';
  };
  const begin = (look: Look): boolean => {
    if (!look.color && !look.size) return false;
    flush();
    open.push(look);
    return true;
  };
  const end = (tag: string): boolean => {
    const index = open.findLastIndex((look) => look.tag === tag);
    if (index < 0) return false;
    flush();
    open.splice(index, 1);
    return true;
  };

  const show = (picture: Span['picture']): boolean => {
    if (!picture) return false;
    flush();
    spans.push({ words: '\ufffc', size: size(), picture });
    return true;
  };
  const say = (more: string): true => {
    words += more;
    return true;
  };
  /** Whether a mark means something. */
  const read = (match: RegExpExecArray): boolean => {
    const [, bracketEnd, bracket = '', value = '', tagEnd, tag = '', attributes = '', entity = ''] = match;
    if (entity) return say(character(entity.toLowerCase()));
    const name = (bracket || tag).toLowerCase();
    // An opening mark without a value is a slip for the closing one
    if (bracket) return bracketEnd || !value ? end(name) : begin({ tag: name, [name]: valueOf(name, value) });
    if (name === 'br') return say('\n');
    if (name === 'img') return show(pictureOf(attributes));
    return tagEnd ? end(name) : begin(lookOf(name, attributes));
  };

  for (const match of text.matchAll(MARK)) {
    words += text.slice(done, match.index);
    done = match.index + match[0].length;
    if (!read(match)) words += match[0];
  }
  words += text.slice(done);
  flush();
  return spans;
}

/** Words for a text with markup that show as they are written, such as those of players. */
export const plainText = (words: string): string =>
  words.replace(/[&<>[]/g, (mark) => (mark === '[' ? '&#91;' : mark === '&' ? '&amp;' : mark === '<' ? '&lt;' : '&gt;'));

/** What can be read of a text with markup. Pictures are "\ufffc". */
export const wordsIn = (text: string): string =>
  parseMarkup(text)
    .map(({ words }) => words)
    .join('');

function character(entity: string): string {
  if (!entity.startsWith('#')) return ENTITIES[entity]!;
  const code = entity[1] === 'x' ? Number.parseInt(entity.slice(2), 16) : Number(entity.slice(1));
  return code <= 0x10ffff ? String.fromCodePoint(code) : '';
}

function valueOf(kind: string, value: string): string | number | undefined {
  const text = value.trim().replace(/^(["'])(.*)\1$/, '$2');
  if (kind === 'color') return COLOR.test(text) ? text : undefined;
  return sizeOf(text, TALLEST);
}

function sizeOf(text: string | undefined, most: number): number | undefined {
  const size = Number.parseFloat(text ?? '');
  return size > 0 ? Math.min(size, most) : undefined;
}

function lookOf(tag: string, attributes: string): Look {
  const style = attribute(attributes, 'style') ?? '';
  const color = attribute(attributes, 'color') ?? /(?:^|[\s;])color\s*:\s*([^;]+)/i.exec(style)?.[1] ?? '';
  const size = attribute(attributes, 'size') ?? /font-size\s*:\s*([^;]+)/i.exec(style)?.[1] ?? '';
  return { tag, color: valueOf('color', color) as string | undefined, size: valueOf('size', size) as number | undefined };
}

/** Texts come from others, too, who mustn't have the client load what they like. */
const isOwn = (address: string): boolean =>
  (address.startsWith('ui://') || address.startsWith(services.resourcePath())) && !/\.\.|%/.test(address);

function pictureOf(attributes: string): InlinePicture | undefined {
  const address = attribute(attributes, 'src') ?? '';
  if (!isOwn(address)) return undefined;
  const side = (name: string): number | undefined => sizeOf(attribute(attributes, name), WIDEST);
  return { address, width: side('width'), height: side('height') };
}

function attribute(attributes: string, name: string): string | undefined {
  const found = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"']+))`, 'i').exec(attributes);
  return found?.[1] ?? found?.[2] ?? found?.[3];
}

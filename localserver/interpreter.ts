import type { Schema } from '../src/framework/net/Schema';
import { CmdChatSubType } from '../src/netProto/CmdInterface';
import type { CmdChatContent } from '../src/netProto/messages';
import type { Language } from '../tools/tables/pack';
import { CALLINGS } from './game/people/callings';
import { NAMES, PHRASES, WRITINGS } from './phrasebook';
import type { Question } from './web';

// Whatever made-up people are called and say is kept in English, and told to each player in his language

const names = new Map([...NAMES, ...CALLINGS]);
const phrases = new Map([...PHRASES, ...WRITINGS].map(([en, zh]) => [en, zh]));
const origins = new Map(Array.from(names, ([en, zh]) => [zh, en]));

/** "zh-CN", or what browsers ask for, such as "zh-TW,en;q=0.8". */
export const languageOf = (wanted = ''): Language => (/^zh\b/i.test(wanted) ? 'zh' : 'en');

/** Apps tell theirs; of pages the address goes before the browser. */
export const languageFor = ({ headers, query }: Pick<Question, 'headers' | 'query'>): Language =>
  languageOf(query.get('lang') ?? /[?&]lang=([\w-]+)/.exec(headers.referer ?? '')?.[1] ?? headers['accept-language']);

/** All names of somebody or something: that in English first. */
export const namesOf = (name: string): readonly string[] => [name, names.get(name) ?? []].flat();

const QUOTED = /"([^"\\]+)"/g;
const swapQuoted = (text: string, swap: (word: string) => string | undefined): string =>
  text.replace(QUOTED, (quoted, word: string) => {
    const other = swap(word);
    return other === undefined ? quoted : `"${other}"`;
  });

/** What a player shows others names people as he reads them. */
export const fromPlayer = (card: string): string => swapQuoted(card, (word) => origins.get(word));

const BETWEEN_NAMES = ', ';

/** One name, or several. */
function called(text: string): string | undefined {
  const listed = text.split(BETWEEN_NAMES);
  return listed.some((name) => names.has(name)) ? listed.map((name) => names.get(name) ?? name).join('、') : undefined;
}

/** Faces among the words. */
const FACE = /(\s*#\d+#\s*)/;

function inChinese(text: string): string {
  if (text.startsWith('{')) return swapQuoted(text, called);
  if (!FACE.test(text)) return phrases.get(text) ?? called(text) ?? text;
  return text
    .split(FACE)
    .map((part) => phrases.get(part) ?? part)
    .join('');
}

/** Whether readers of the other language would read something else: nobody can call himself so. */
export const isTold = (name: string): boolean => inChinese(name) !== name || origins.has(name);

/** A line of somebody whom nobody plays. What players write stays as it is. */
export const speech = (content: string) => ({ content, cmdChatSubType: CmdChatSubType.chatroom_player, isMadeUp: true });

const isTyped = (value: Partial<CmdChatContent & ReturnType<typeof speech>>): boolean =>
  value.cmdChatSubType === CmdChatSubType.chatroom_player && !value.isMadeUp;

interface Typed {
  readonly typed?: readonly string[];
}

/** Players have written these fields: they stay as they are. */
export const typed = <T extends object>(message: T, ...fields: readonly (keyof T & string)[]): T => ({
  ...message,
  typed: [...new Set([...((message as Typed).typed ?? []), ...fields])],
});

/** A message within another one, with the name of its class. */
interface Packed {
  readonly clazz?: string;
  readonly data?: unknown;
  readonly clazzName?: string;
  readonly message?: unknown;
}

/** A message as a player reads it. What needs no change is the same object. */
export function tellIn<T>(language: Language, message: T, schema?: Schema): T {
  return language === 'zh' ? (interpret(message, schema) as T) : message;
}

function interpret(value: unknown, schema?: Schema): unknown {
  if (typeof value === 'string') return inChinese(value);
  if (typeof value !== 'object' || !value || ArrayBuffer.isView(value)) return value;
  if (Array.isArray(value)) {
    const all = value.map((each) => interpret(each, schema));
    return all.some((each, i) => each !== value[i]) ? all : value;
  }
  if (isTyped(value)) return value;
  const { clazz, clazzName, data, message } = value as Packed;
  if (schema && clazz && data instanceof Uint8Array) return { ...value, data: repacked(clazz, data, schema) };
  if (schema && clazzName && message instanceof Uint8Array) return { ...value, message: repacked(clazzName, message, schema) };
  const changed = Object.entries(value).flatMap(([field, each]) => {
    const told = (value as Typed).typed?.includes(field) ? each : interpret(each, schema);
    return told === each ? [] : [[field, told] as const];
  });
  return changed.length ? { ...value, ...Object.fromEntries(changed) } : value;
}

function repacked(name: string, bytes: Uint8Array, schema: Schema): Uint8Array {
  const message = schema.decode(name, bytes);
  const told = interpret(message, schema) as object;
  return told === message ? bytes : schema.encode(name, told);
}

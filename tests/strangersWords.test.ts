import { expect, it, vi } from 'vitest';
import { Schema } from '../src/framework/net/Schema';
import { readJson, writeJson } from '../src/framework/utils/json';
import { CmdChatSubType } from '../src/netProto/CmdInterface';
import type { CmdChatContent, CmdMail } from '../src/netProto/messages';
import { Component, RichText, Root, Text } from '../src/uikit';
import type { UIObject } from '../src/uikit';
import { parseMarkup } from '../src/uikit/text/markup';
import { enterGame } from './kit/game';
import { pass, serveConsole, visitAll } from './kit/tour';

const INK = '#bad';
const MARK = `[color=${INK}]`;

// ---- What players write, with a mark ----

/** Fields of messages that they fill. */
const CHOSEN =
  /^(?!CmdActivitySimple)\w+\.(\w*(?<!clazz)[nN]ame|\w*[cC]ode|notice|title|\w+Annoucement|authentication|tlParams)$/;

/** The mark is whole only once its pieces are put together. */
const inPieces = (text: string): string => writeJson({ content: { key: `[%s${MARK.slice(1)}${text}` }, param: [{ key: '' }] });

type Fields = Readonly<Record<string, unknown>>;
const isFields = (value: unknown): value is Fields => typeof value === 'object' && !!value && !ArrayBuffer.isView(value);

/** Texts that name others hold names of players, too, which stand in no table. */
function markKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(markKeys);
  if (!isFields(value)) return value;
  const { fileName, key } = value;
  if (!fileName && typeof key === 'string') return { ...value, key: MARK + key };
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, markKeys(each)]));
}

const isKeyed = (text: string): boolean => /^\{.*"content":\{/s.test(text);

function markText(text: string, isChosen: boolean): string {
  if (!text || text.includes(INK)) return text;
  if (isKeyed(text)) return writeJson(markKeys(readJson(text)));
  return isChosen ? MARK + text : text;
}

/** Letters and lines of the chat. */
function markLetter(type: string, message: Fields): Fields {
  const { cmdBasePlayer, cmdChatSubType, content = '' } = message as Partial<CmdMail & CmdChatContent>;
  const isLine = type === 'CmdChatContent' && cmdChatSubType === CmdChatSubType.chatroom_player;
  if (!(isLine || (type.startsWith('CmdMail') && cmdBasePlayer)) || content.includes(INK)) return message;
  return { ...message, content: inPieces(content), ...(isLine && { cmdChatSubType: CmdChatSubType.chatroom_common }) };
}

function marked(schema: Schema, type: string, message: Fields): Fields {
  const letter = markLetter(type, message);
  const mark = (field: string, kind: string, value: unknown): unknown => {
    if (Array.isArray(value)) return value.map((each) => mark(field, kind, each));
    if (typeof value === 'string') return markText(value, CHOSEN.test(`${type}.${field}`));
    return schema.has(kind) && isFields(value) ? marked(schema, kind, value) : value;
  };
  const fields = schema.fields(type).filter(([, field]) => letter[field] !== undefined);
  return { ...letter, ...Object.fromEntries(fields.map(([, field, kind]) => [field, mark(field, kind, letter[field])])) };
}

// ---- What is to be seen of it ----

const ESCAPED = /&(#91|lt|gt|amp);/;

interface Findings {
  /** Texts that show the mark as it was written. */
  readonly shown: Set<string>;
  /** Those that draw it, or show how it was escaped, and where. */
  readonly wrong: Map<string, string>;
}

function note(text: string, spans: readonly { words: string; color?: string }[], screen: string, findings: Findings): void {
  const words = spans.map((span) => span.words).join('');
  if (words.includes(MARK)) findings.shown.add(text);
  const isWrong = ESCAPED.test(words) || spans.some(({ color }) => color === INK);
  if (isWrong && !findings.wrong.has(text)) findings.wrong.set(text, screen);
}

function look(view: UIObject, screen: string, findings: Findings): void {
  if (view instanceof Component) for (const child of view.children) look(child, screen, findings);
  else if (view instanceof Text && view.text)
    note(view.text, view instanceof RichText ? parseMarkup(view.text) : [{ words: view.text }], screen, findings);
}

/** Screens that may be closed, and texts with marks that there are at least. */
const MOST_CLOSED = 10;
const FEWEST = 150;

/** Milliseconds in which what floats over the last screen comes again. */
const ECHO = 5000;

it('draws no markup of players on any screen of the tour, and shows what they have written', { timeout: 300_000 }, async () => {
  const { encode } = Schema.prototype;
  vi.spyOn(Schema.prototype, 'encode').mockImplementation(function (this: Schema, name, fields = {}) {
    return encode.call(this, name, name.endsWith('ReqMsg') ? fields : marked(this, name, fields as Fields));
  });
  const game = await enterGame('veteran');
  serveConsole(game);
  const findings: Findings = { shown: new Set(), wrong: new Map() };
  const closed: string[] = [];
  await visitAll((screen, failure) => {
    // Some are there only at another hour, or where the tour has others before them
    if (failure) closed.push(screen);
    look(Root.instance, screen, findings);
    for (const tip of game.tips.splice(0)) note(tip, [{ words: tip }], screen, findings);
  });
  await pass(ECHO);
  expect(Object.fromEntries(findings.wrong)).toEqual({});
  expect(closed.length).toBeLessThan(MOST_CLOSED);
  expect(findings.shown.size).toBeGreaterThan(FEWEST);
});

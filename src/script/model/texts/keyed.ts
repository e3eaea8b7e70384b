import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import { RefCache } from '../../../framework/ref/RefCache';
import { RefLoader } from '../../../framework/ref/RefLoader';
import { readJson } from '../../../framework/utils/json';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdEvent } from '../../../netProto/messages';
import { plainText } from '../../../uikit';
import { Game } from '../../Game';

/** A text that the server names in place of writing it: a field of a row. Without a table the key is the text. */
export interface TextRef {
  /** "mL" has texts by their keys; "resType" means goods. */
  readonly fileName?: string;
  readonly key: string | number | bigint;
  readonly keyName?: string;
  readonly fieldName?: string;
}

/** What the server writes where players read in many languages. */
interface KeyedText {
  readonly content?: TextRef;
  /** For the places `%s` of the content. */
  readonly param?: readonly TextRef[];
  /** What a tap is about. */
  readonly click?: readonly Readonly<Record<string, unknown>>[];
  readonly other?: unknown;
}

/** `Type_Share` of the chat's kinds of messages is 1. */
const NORMAL = 0;

export interface SubChatMsg {
  /** What players have written comes as it is. */
  readonly content: TextRef | string;
  readonly modeType: number;
  readonly tlOnClick: unknown;
  readonly tlParam?: readonly TextRef[];
  readonly tlClickParam?: readonly Readonly<Record<string, unknown>>[];
  readonly other?: unknown;
}

/** What has happened, as the player is told. */
export interface EventNews {
  readonly type: number;
  readonly msg: string;
  readonly mailId?: number;
  readonly massId?: number;
  readonly isShowResult: boolean;
  /** Of a fight; others have none. */
  readonly isWin?: boolean;
}

/** Rows of activities, as far as texts need them. */
export interface ActivityTables {
  getData(table: string, keyName: string): { get(key: string | number): Row | undefined } | null | undefined;
}

type Row = Readonly<Record<string, unknown>>;

const isRecord = (value: unknown): value is Row => typeof value === 'object' && value !== null && !Array.isArray(value);
type Key = TextRef['key'];
const isKey = (value: unknown): value is Key => ['string', 'number', 'bigint'].includes(typeof value);
const isTextRef = (value: unknown): value is TextRef =>
  isRecord(value) &&
  isKey(value.key) &&
  [value.fileName, value.keyName, value.fieldName].every((name) => name == null || typeof name === 'string');
const isListOfRecords = (value: unknown): boolean => value == null || (Array.isArray(value) && value.every(isRecord));

// ---- Texts ----

/** How words are taken that stand in no table. */
const asWritten = (words: string): string => words;

/** Whether a text names others; else it is shown as it is. */
export function isJsonString(text: string | undefined): boolean {
  return !!text && read(text) !== undefined;
}

function read(text: string): KeyedText | undefined {
  if (!text.includes('{') || !text.includes('}')) return undefined;
  try {
    const value = readJson(text);
    return typeof value === 'object' ? (value as KeyedText) : undefined;
  } catch {
    return undefined;
  }
}

export function getLanguageContent(text: string, tables?: ActivityTables, take = asWritten): string {
  const keyed = text ? read(text) : undefined;
  if (!keyed) return text;
  const { content, param } = keyed;
  return content ? getLanguageContentReplaceParam(getLanguageRefStr(content, tables, take), param, take) : '';
}

/**
 * The same for a field with markup. Tables may bring some, and so may the server where it writes the whole text; names and all
 * else that players choose show as they were written.
 */
export function getLanguageMarkup(text: string, isOfPlayer = false): string {
  if (isJsonString(text)) return getLanguageContent(text, undefined, plainText);
  return isOfPlayer ? plainText(text) : text;
}

export function getLanguageContentReplaceParam(
  template: string,
  param: readonly TextRef[] | undefined,
  take = asWritten,
): string {
  if (!Array.isArray(param) || !param[0]) return template;
  return StringUtil.formatS(
    template,
    param.map((each: TextRef) => getLanguageRefStr(each, undefined, take)),
  );
}

export function getLanguageRefStr(ref: TextRef, tables?: ActivityTables, take = asWritten): string {
  const row = getLanguageRef(ref, tables);
  if (!row) return isKey(ref?.key) ? take(String(ref.key)) : '';
  const fieldName = ref.fieldName || 'name';
  if (Object.hasOwn(row, fieldName)) return String(row[fieldName]);
  Game.ModelMgr.ModelMultiLanguage.warn(`${ref.fileName}没有这个字段:${fieldName}`);
  return '';
}

export function getLanguageRef(ref: TextRef, tables?: ActivityTables): Row | undefined {
  // Players write some of these texts
  if (!isTextRef(ref) || !ref.fileName) return undefined;
  const { fileName, key } = ref;
  const keyName = ref.keyName || (fileName === 'mL' ? 'key' : 'id');
  if (tables) return rowOfActivity(tables, fileName, keyName, key as string | number);
  if (fileName === 'resType') return Game.RefMgr.RefGoods.getRef(Number(key)) as Row | undefined;
  const table = RefCache.RefCacheDic.get(fileName + keyName);
  // Players may name any column: nothing stays in memory for those by which the game itself finds nothing
  const row = table
    ? table.getData(String(key), false)
    : RefLoader.getRef(fileName)?.find((each) => String(each[keyName]) === String(key));
  if (!row) Game.ModelMgr.ModelMultiLanguage.error(`没有这个表，可能需要去refmgr里new一个：${fileName}`);
  return row as Row | undefined;
}

function rowOfActivity(tables: ActivityTables, name: string, keyName: string, key: string | number): Row | undefined {
  const rows = tables.getData(name, keyName);
  if (!rows) Game.ModelMgr.ModelMultiLanguage.error(`没有这个表，后台活动：${name}`);
  return rows?.get(key);
}

// ---- Messages and news ----

/** What stands behind a message of the chat. Players may send anything: what has another shape is shown as it was written. */
export function getSubChatMsg(text: string): SubChatMsg | undefined {
  const keyed = read(text);
  const isWhole = keyed && (keyed.content == null || isTextRef(keyed.content));
  if (!isWhole || ![keyed.param, keyed.click].every(isListOfRecords)) return { content: text, modeType: NORMAL, tlOnClick: [] };
  const { content, param, click, other } = keyed;
  if (!content) return undefined;
  return { content, ...behaviourOf(content, click?.[0]), tlParam: param, tlClickParam: click, other };
}

function behaviourOf(content: TextRef, click: Row | undefined): Pick<SubChatMsg, 'modeType' | 'tlOnClick'> {
  const row = getLanguageRef(content);
  if (!row) return { modeType: NORMAL, tlOnClick: [] };
  if (row.modeType === undefined && click) {
    const fitting = Game.RefMgr.RefMLChat.getTlRef().find(({ data }) => data.param.every((name) => click[name] != null));
    if (fitting) return { modeType: fitting.data.modeType, tlOnClick: fitting.data.value };
  }
  return { modeType: Number(row.modeType ?? NORMAL), tlOnClick: row[content.fieldName || 'name'] };
}

export function getCmdEvent({ type, msg, cmdGameExtend }: CmdEvent): EventNews {
  const keyed = msg ? read(msg) : undefined;
  const { mailId, massId } = (keyed?.click?.[0] ?? {}) as Pick<EventNews, 'mailId' | 'massId'>;
  const { key = '' } = (keyed?.content && (getLanguageRef(keyed.content) as { key?: string | number })) ?? {};
  const outcome = ProtoCoder.payloadOf<{ result?: boolean | number }>(cmdGameExtend);
  return {
    type,
    msg: getLanguageContent(msg ?? ''),
    mailId,
    massId,
    isShowResult: !String(key).includes('event_player'),
    isWin: outcome && Number(outcome.result) === 1,
  };
}

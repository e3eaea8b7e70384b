import { pinyin } from 'pinyin-pro';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { RefCache } from '../../framework/ref/RefCache';
import { RefJson } from '../../framework/ref/RefJson';
import type { RefRecord } from '../../framework/ref/RefLoader';
import { Game } from '../Game';

/** Columns of pairs: "nameA1" with "nameB1", and so on. */
const PAIRS = 38;

/** Signs that may part the letters of a word where the edition is strict. */
const BETWEEN = '[\\s~`!#$%&*()_\\[\\]{},.<>;:?|\'@"+-=—：；（）《》？、。，“”‘’…％￥！·【】]*';
const LETTER = '[^A-Za-z]';
/** What may part the letters of a name. */
const BLANKS = /[ \u3164\u3000]/g;

/**
 * Impostors pose as the staff under these names. They count by their Chinese sound, also in the middle of a sentence, so each is
 * one that no usual phrase sounds like.
 */
const ILLEGAL_NAMES = `
  CenQiongRui CenRuiQiong KuangQiongRui KuangRuiQiong WengQiongRui WengRuiQiong RuanQiongRui RuanRuiQiong
  MiaoQiongRui MiaoRuiQiong PangQiongRui PangRuiQiong NieQiongRui NieRuiQiong KouQiongRui KouRuiQiong
  ZangQiongRui ZangRuiQiong SuiQiongRui SuiRuiQiong NingQiongRui NingRuiQiong
`
  .trim()
  .split(/\s+/)
  .map((name) => ({ exact: new RegExp(name), whole: name.toLowerCase() }));

type Pair = readonly [readonly RegExp[], readonly RegExp[]];

const mask = (text: string, pattern: RegExp): string => text.replace(pattern, (found) => '*'.repeat(Array.from(found).length));

/** Words that mustn't stand in one text with a word of the other group. */
export class RefForbidWord2 extends RefCache<RefJson<Record<string, string | undefined>>> {
  static override readonly __cname: string = 'RefForbidWord2';

  private readonly records: RefRecord[] = [];
  private readonly pairs: Pair[] = [];

  constructor(name: string) {
    super(name, ['nameA1'], RefJson);
  }

  /** Rows belong together by their columns, so all count, whatever their keys. */
  override loadItem(record: RefRecord): void {
    super.loadItem(record);
    this.records.push(record);
  }

  override init(): void {
    for (let i = 1; i <= PAIRS; i++) {
      const pair = [this.groupOf(`nameA${i}`), this.groupOf(`nameB${i}`)] as const;
      if (pair.some((group) => group.length)) this.pairs.push(pair);
    }
  }

  getTlWorldData(): readonly Pair[] {
    this.checkLoadJson();
    return this.pairs;
  }

  forbidWordStr(text: string): string {
    let masked = text;
    for (const pair of this.getTlWorldData()) {
      const [first, second] = pair.map((group) => group.filter((word) => masked.search(word) >= 0));
      if (first!.length && second!.length) masked = [...first!, ...second!].reduce(mask, masked);
    }
    return masked;
  }

  /** A group ends with the first row that has nothing in its column. */
  private groupOf(column: string): RegExp[] {
    const words = this.records.map((record) => record[column]);
    const end = words.findIndex((word) => !word);
    return words.slice(0, end < 0 ? undefined : end).flatMap((word) => patternOf(this, String(word)));
  }
}

/** Words that players mustn't write to others. */
export class RefForbidWord extends RefCache<RefJson<{ name: string }>> {
  static override readonly __cname: string = 'RefForbidWord';

  private readonly patterns: RegExp[] = [];

  constructor(name: string) {
    super(name, ['name'], RefJson);
  }

  override loadItem(record: RefRecord): void {
    // Words such as 8964 may be numbers there
    const name = String((record as { readonly name?: string | number }).name ?? '');
    if (!name) return;
    if (this.data.has(this.hashKey({ name }))) return this.warn(`${name} stands there twice`);
    super.loadItem(record);
    this.patterns.push(...sourcesOf(name).flatMap((source) => patternOf(this, source)));
  }

  /** Longer words first, since they may hold others. */
  override init(): void {
    this.patterns.sort((a, b) => b.source.length - a.source.length);
  }

  /** The text with a "*" for each letter of what is forbidden. */
  forbidWordStr(text: string): string {
    if (!text) return text;
    this.checkLoadJson();
    return this.patterns.reduce(mask, Game.RefMgr.RefForbidWord2.forbidWordStr(text));
  }

  isHaveForbidWord(text: string): boolean {
    return !!text && this.forbidWordStr(text).includes('*');
  }

  isHaveIllegalName(text: string): boolean {
    const sound = soundOf((text ?? '').trim().replace(BLANKS, ''));
    return !!sound && ILLEGAL_NAMES.some(({ exact, whole }) => exact.test(sound) || sound.toLowerCase() === whole);
  }
}

/** One that can't be read must not keep the others from working. */
function patternOf(table: RefCache, source: string): RegExp[] {
  try {
    return [new RegExp(source, 'gi')];
  } catch (error) {
    table.warn(`${source} is no pattern`, error);
    return [];
  }
}

/** English words count as whole ones only, and with the signs around them. */
function sourcesOf(name: string): string[] {
  const escaped = name.replace(/[?*+^()]/g, '\\$&');
  const source = boot._isNeedStrictForbidWord_ === 1 ? escaped.match(/\\?./gsu)!.join(BETWEEN) : escaped;
  const isEnglish = FW.SdkConfig.getLanguage() === 'en-US' && /^[a-z]+$/i.test(source);
  return isEnglish ? [`${LETTER}${source}${LETTER}`, `\\b${source}\\b`] : [source];
}

/** Chinese as it is spoken, each syllable with a capital letter. */
const soundOf = (text: string): string =>
  text.replace(/\p{Script=Han}+/gu, (words) =>
    pinyin(words, { toneType: 'none', type: 'array' })
      .map((syllable) => syllable.charAt(0).toUpperCase() + syllable.slice(1))
      .join(''),
  );

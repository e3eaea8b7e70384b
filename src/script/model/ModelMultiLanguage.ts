/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { storage } from '../../engine';
import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { readJson, writeJson } from '../../framework/utils/json';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';
import * as keyed from './texts/keyed';

type Keyed = typeof keyed;

type Row = Record<string, unknown>;

/** The dictionary as the device keeps it. */
interface Saved {
  /** When the server has last changed it. */
  readonly ct: number;
  readonly lan: string;
  readonly content: string;
}

const textOf = (cell: unknown): string => (typeof cell === 'string' ? cell : writeJson(cell));

/**
 * Brings what the server has written for all players into the language of this one. Tables of activities come in Chinese: a
 * dictionary, which is an activity of its own, translates them as they are read.
 */
export class ModelMultiLanguage extends ModelImpl {
  static override readonly __cname: string = 'ModelMultiLanguage';

  static get instance(): ModelMultiLanguage {
    return only(ModelMultiLanguage);
  }

  /** In which servers write, and by which the dictionary is read. */
  readonly serverLang = 'zh-CN';
  readonly localActivityRefKey = 'localActivityRef';
  /** The dictionary's own table, which isn't translated. */
  readonly mlActivityName = 'dict';
  isGetActivityRef = true;

  changeTime: number | undefined;
  /** By what the server writes. */
  refData: ReadonlyMap<string, Row> | undefined;

  private readonly rawNames = new WeakMap<object, string>();

  constructor() {
    super();
    Object.assign(this, keyed);
  }

  async onEnterGame(): Promise<void> {
    this.changeTime = undefined;
    this.isGetActivityRef = FW.SdkConfig.getLanguage() !== this.serverLang;
    this.getLocalActivityRef();
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdActivitySimple');
    eventProxy.addListener(EventType.onAdd, this, this.updateActivity);
    eventProxy.addListener(EventType.onUpdate, this, this.updateActivity);
    await this.getActivityRef();
  }

  onExitGame(): void {
    GameCacheMgr.instance.removeCallerListenerAll(this);
  }

  /** Whether the player reads another language than servers write. */
  isNeedUpdateActivityRef(): boolean {
    return this.isGetActivityRef;
  }

  isCanUpdateActivityRef(): boolean {
    return this.isGetActivityRef && !!this.refData;
  }

  /** Translates a table in place. Texts that the dictionary lacks stay. */
  updateActivityRef(table: string, rows: unknown): void {
    if (!this.isCanUpdateActivityRef() || table === this.mlActivityName || !Array.isArray(rows) || !rows.length) return;
    const { fields } = Game.RefMgr.RefDictActivity.getData(`${table}.json`, false) ?? {};
    const columns = Object.keys(fields ?? {}).filter((column) => fields![column]);
    for (const row of rows as Row[])
      for (const column of columns) {
        const translated = row[column] && this.refData!.get(textOf(row[column]))?.[FW.SdkConfig.getLanguage()];
        if (translated) row[column] = translated;
      }
  }

  // ---- The dictionary ----

  updateActivity({ cmdActivityTypeEnum, changeTime }: CmdActivitySimple): void {
    if (cmdActivityTypeEnum === CmdActivityTypeEnum.dict) void this.getActivityRef(Number(changeTime));
  }

  /** Asks for the dictionary if there is a newer one. */
  async getActivityRef(changeTime?: number): Promise<void> {
    const activity = this.isGetActivityRef && Game.ModelMgr.ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.dict);
    if (!activity) return;
    const isKnown = this.changeTime !== undefined;
    this.changeTime ??= 0;
    if (isKnown && (changeTime ?? Number(activity.changeTime)) <= this.changeTime) return;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityJsonReqMsg', { activityId: activity.id, tlJsonName: [] }, this);
    if (!answer) return;
    const { dict } = readJson<{ dict?: Row[] | string }>(answer.content);
    const rows = typeof dict === 'string' ? readJson<Row[]>(dict) : (dict ?? []);
    this.changeTime = Number(answer.changeTime ?? 0);
    this.take(rows);
    this.updateLocalActivityRef(rows);
  }

  private take(rows: readonly Row[]): void {
    this.refData = new Map(rows.map((row) => [textOf(row[this.serverLang]), row]));
  }

  getLocalActivityRef(): void {
    if (!this.isGetActivityRef) return;
    const saved = storage.get(this.localActivityRefKey);
    if (!saved) return;
    try {
      const { ct, lan, content } = readJson<Saved>(saved);
      if (!ct || lan !== FW.SdkConfig.getLanguage()) throw new Error(`${lan} ${ct}`);
      this.take(readJson<Row[]>(content));
      this.changeTime = ct;
    } catch (error) {
      this.warn('localActivityRef', error);
      storage.remove(this.localActivityRefKey);
    }
  }

  updateLocalActivityRef(rows: readonly Row[]): void {
    if (!this.isGetActivityRef || !storage.isOffered) return;
    const saved: Saved = { ct: this.changeTime ?? 0, lan: FW.SdkConfig.getLanguage(), content: writeJson(rows) };
    storage.set(this.localActivityRefKey, writeJson(saved));
  }

  // ---- Names of players; monsters have such as the server names them ----

  /** Its name in the record is the shown one from now on. */
  getLanguageContentPlayerName(player: { name: string } | undefined): string {
    if (!player?.name) return '';
    if (this.isJsonString(player.name)) {
      this.rawNames.set(player, player.name);
      // Players may call themselves "{}"
      player.name = this.getLanguageContent(player.name) || player.name;
    }
    return player.name;
  }

  parseLanguageContentPlayerName(player: { name: string } | undefined): void {
    this.getLanguageContentPlayerName(player);
  }

  /** The name as the server has written it, for messages to others. */
  getRawPlayerName(player: { readonly name: string }): string {
    return this.rawNames.get(player) ?? player.name;
  }
}

export interface ModelMultiLanguage extends Keyed {}

export const model = ModelMultiLanguage;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelMultiLanguage: ModelMultiLanguage;
  }
}

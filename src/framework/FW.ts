import { Sprite, complain, stage } from '../engine';
import type { Component } from '../uikit';
import { BaseImpl } from './base/BaseImpl';
import { logSink } from './base/log';
import { boot } from './boot';
import type { GameCacheMgr } from './cache/GameCacheMgr';
import { TDic } from './collection/TDic';
import { EngineUtil } from './EngineUtil';
import type { FWEventCenter } from './event/FWEventCenter';
import type { KitExtends } from './packages/KitExtends';
import type { PackageMgr } from './packages/PackageMgr';
import type { GamePanelMgr } from './gsm/GamePanelMgr';
import type { GameSceneMgr } from './gsm/GameSceneMgr';
import type { GameUIMgr } from './gsm/GameUIMgr';
import type { Http } from './net/Http';
import type { PoolMgr } from './pool/PoolMgr';
import type { SdkConfig } from './sdk/SdkConfig';
import type { Task } from './task/Task';
import type { TaskQueue } from './task/TaskQueue';
import { StringUtil } from './utils/StringUtil';
import type { Value } from './utils/StringUtil';

type Texts = Readonly<Record<string, string>>;

/** A text such as "constructor" must not find what every object has. */
const own = (texts: Texts, key: string): string | undefined => (Object.hasOwn(texts, key) ? texts[key] : undefined);

/** Pictures that many views share; image loaders never free them. */
const SHARED_PICTURES = /common|img_item_|img_djk_|img_god_|img_qp_icon_|img_tx_|bg_img_vip_txk_|img_vip_txk_/;
const TOP_STAGE_ORDER = 90000001;

const NOTCH_SPACER = '组件_通用_全面屏适配';
const STRETCHING_PART = '组件_通用_全面屏适配_延展';
const IS_SHORTENED = 'clientHitRelationOk';

/**
 * Facade of the framework. Its static services work from the start; the singletons are there once the application has built
 * the one object. `singletons.ts` says which.
 */
export class FW extends BaseImpl {
  static override readonly __cname: string = 'FW';

  static readonly failMsg = 'fail';

  static instance: FW;
  static PoolMgr: PoolMgr;
  static Task: Task;
  static Http: Http;
  static KitExtends: KitExtends;
  static PackageMgr: PackageMgr;
  static EventCenter: FWEventCenter;
  static GameSceneMgr: GameSceneMgr;
  static GamePanelMgr: GamePanelMgr;
  static GameUIMgr: GameUIMgr;
  static SdkConfig: SdkConfig;
  static GameCacheMgr: GameCacheMgr;
  /** Take the singletons in their order, each with the queue that all view transitions share. */
  static readonly parts: ((queue: TaskQueue) => void)[] = [];

  static tmLanguageTranslateServer: Texts = boot._language_translate_server_ ?? {};
  /** Logical to published file names: those that the boot knows, and those of the list loaded later. */
  static tmVersionFileInfo: Texts = boot.fnVersionFileInfo ?? {};
  static tmVersionFile: Texts = {};
  static tmLoaderClearTextureIgnore: Readonly<Record<string, boolean>> = {};
  static isHDRes = boot.app_hd_res === 1;
  static isAppRunRealse = boot._app_run_type_ !== 'debug';

  /** Names of classes whose updates are switched off, and "all_update" for the whole city. */
  static closeFunctionCode: string[] = [];
  static isOpenSystemTime = false;
  /** Milliseconds by system, there since timing was first switched on. */
  static _tmSystemTime: TDic<number> | undefined;
  static isShowViewLog = false;
  static isGM = false;

  private static texts: Texts = {};
  /** Only developers hear of it; the Chinese edition translates no words. */
  private static tellsUntranslated = false;
  private static testing = false;
  private static failure: string | undefined;
  private static top: Sprite | undefined;

  constructor(queue: TaskQueue) {
    super();
    FW.isShowViewLog = boot._showViewLog_ === 1;
    FW.instance = this;
    this.assert(FW.parts.length, ' built without its singletons');
    for (const take of FW.parts) take(queue);
  }

  // ---- Texts ----

  static get tmLanguageTranslate(): Texts {
    return FW.texts;
  }
  static set tmLanguageTranslate(texts: Texts) {
    FW.texts = texts;
    FW.tellsUntranslated = boot.publishedVersion === undefined && Object.keys(texts).some(StringUtil.isCharHaveZH);
  }

  /**
   * Translation of a source text, or the text itself, with values in its places `{0}`, `{1}` and so on. Every text for the
   * player passes through here.
   */
  static G_W(text: string, ...values: readonly Value[]): string {
    const translated = own(FW.texts, text);
    if (translated === undefined && FW.tellsUntranslated && StringUtil.isCharHaveZH(text))
      complain(`"${text}" has no translation in data/texts`);
    return values.length ? StringUtil.format(translated ?? text, ...values) : (translated ?? text);
  }

  static getLanguageTranslate(text: string): string | undefined {
    return own(FW.tmLanguageTranslate, text);
  }

  /** Translation of a text that a server has sent, or the text itself. */
  static getLanguageTranslateServer(text: string): string {
    return own(FW.tmLanguageTranslateServer, text) ?? text;
  }

  // ---- Files ----

  /** Published name of a file, or the name itself. */
  static getFilePathFormat(name: string): string {
    return FW.findPublished(name) ?? name;
  }

  static findPublished(name: string): string | undefined {
    return own(FW.tmVersionFileInfo, name) ?? own(FW.tmVersionFile, name);
  }

  static getPathFromVersionFile(name: string): string | undefined {
    return own(FW.tmVersionFile, name);
  }

  static isFileExist(name: string): boolean {
    return Object.hasOwn(FW.tmVersionFile, name);
  }

  /** Whether an image loader keeps the texture of an address. */
  static isLoaderClearTextureIgnore(address: string): boolean {
    if (!address || SHARED_PICTURES.test(address.toLowerCase())) return true;
    const name = address.slice(address.lastIndexOf('/') + 1);
    return Object.hasOwn(FW.tmLoaderClearTextureIgnore, name);
  }

  // ---- Measuring and logging ----

  /** Measures how long something takes to load, under a key. */
  static setLoadTimeStart(key: string): void {
    if (key) boot.setLoadTimeStart?.(key);
    else logSink.write('error', 'setLoadTimeStart key null');
  }

  static setLoadTimeEnd(key: string): void {
    if (key) boot.setLoadTimeEnd?.(key);
    else logSink.write('error', 'setLoadTimeEnd key null');
  }

  static showStageLogText(text: string): void {
    if (!text) return;
    if (boot.gShowStageLog) boot.gShowStageLog(text);
    else if (BaseImpl.showLog) logSink.write('log', `${text} time=${Date.now() - (boot._startime_ ?? performance.timeOrigin)}`);
  }

  static startupLog(text: string): void {
    FW.instance?.startupLog(text);
  }

  /** Times that were taken before no longer count. */
  static clearSysRunTime(): void {
    FW._tmSystemTime = new TDic();
  }

  /** Adds to the time that a system has taken. Reports of mini-game hosts count in thousandths. */
  static saveSysRunTime(key: string, milliseconds: number): void {
    FW._tmSystemTime ??= new TDic();
    const time = EngineUtil.onMiniGame ? milliseconds * 1000 : milliseconds;
    FW._tmSystemTime.set(key, (FW._tmSystemTime.get(key) ?? 0) + time);
  }

  // ---- Switches ----

  /** Only on channels that allow it, or in the editor's app. */
  static get testMode(): boolean {
    return FW.testing && !!FW.SdkConfig && (FW.SdkConfig.getTestMode() || FW.SdkConfig.isEditAppType());
  }
  static set testMode(on: boolean) {
    FW.testing = on;
  }

  static get customTestMode(): boolean {
    return FW.testing;
  }

  /** The last network failure, for the start-up tracking: each can be read once. */
  static get errorLog(): string | undefined {
    const text = FW.failure;
    FW.failure = undefined;
    return text;
  }
  static set errorLog(text: string | undefined) {
    FW.failure = text;
  }

  // ---- Screen ----

  /** Hidden layer over the whole stage that takes the touches of a drag while it is shown. */
  static get topStage(): Sprite {
    if (!FW.top || FW.top.destroyed) {
      const top = new Sprite();
      const fit = (): void => top.setSize(stage.width, stage.height);
      top.label = 'topStage';
      top.visible = false;
      fit();
      stage.on('resize', top, fit);
      stage.addLayer(top, TOP_STAGE_ORDER);
      FW.top = top;
    }
    return FW.top;
  }

  /** Makes room for the notch of the phone at the top of a view, where the view has a spacer for it. */
  static adjustViewFullPhone(view: Component | undefined, extraHeight = 0): void {
    if (!view || !EngineUtil.isFullPhone || !EngineUtil.isNeedLiuHaiAdjust) return;
    const spacer = view.tm(NOTCH_SPACER);
    if (!spacer) return;
    const height = EngineUtil.liuhaiHeight + extraHeight;
    spacer.height = height;
    const stretching = height ? view.tm(STRETCHING_PART) : undefined;
    if (!stretching || stretching.getUserData(IS_SHORTENED)) return;
    stretching.height -= height;
    stretching.setUserData(IS_SHORTENED, true);
  }
}

FW.tmLanguageTranslate = boot._language_translate_ ?? {};

import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { Goto, Limit } from '../../ref/rows/screens';
import type { TaskCondition } from '../../ref/rows/tasks';
import { FUNCTIONS } from '../building/functions';
import { CtrlImpl } from '../CtrlImpl';
import { TO_BUILDING } from '../guide/sections';
import { pointAtWounded } from '../guide/wounded';
import { UIMainTask } from '../hud/task/UIMainTask';
import { checkLimit } from './limits';
import { VIEWS } from './views';

/** Separates the tips of a row, one for each of its limits. */
const BETWEEN_TIPS = '|';
/** Closes on every way, so that the player needn't be told that there is none. */
const TASKS = 'PanelTask';

/** The soldiers' stores open as one. */
const ONE_STORE: Readonly<Record<string, string>> = { cheku: 'junying', jichang: 'junying' };
/** Functions that must be open before a task leads into these buildings. */
const GUIDED: Readonly<Record<string, string>> = {
  keyanzhongxin: 'keyanzhongxin_guide',
  xiuligongchang: 'xiuligongchang_guide',
};

/** Where soldiers recover who don't lie in the city. */
const WORKS = 'xiuligongchang';

/** Key of tasks that count trained soldiers. Single barracks will do for a few. */
const TRAINING = 'soldier_product';
const FEW = 2;
/** The same for speed-ups, which are for soldiers in training. */
const SPEED_UPS = 'speed_up_use';

type Items = readonly TaskCondition[];

/** Leads players to where they can do something, by the keys of `RefGoto`. */
export class CtrlCondition extends CtrlImpl {
  static override readonly __cname: string = 'CtrlCondition';

  static get instance(): CtrlCondition {
    return only(CtrlCondition);
  }

  // ---- Whether something keeps the player from it ----

  /** True if so. Asked for a tip, it tells him what. */
  async checkLimit(key: string, showTip = false): Promise<boolean> {
    const row = Game.RefMgr.RefGoto.getData(key);
    return !row || this.checkLimitByCondition(row.condition, showTip, row.tips);
  }

  async checkLimitByCondition(limits: readonly Limit[] = [], showTip = false, tips = ''): Promise<boolean> {
    for (const [i, { type, params = {} }] of limits.entries()) {
      const verdict = await checkLimit(type, params, showTip);
      if (verdict === true) continue;
      const parts = tips.split(BETWEEN_TIPS);
      const tip = parts[i] ?? parts[0];
      if (showTip && verdict === false) {
        if (tip) Game.showTip(tip);
        else this.warn('没有配提示信息', type);
      }
      return true;
    }
    return false;
  }

  /** Whether the player may build one of a kind. */
  checkBuildOK(buildKey: string, showTip = false): boolean {
    const kind = Game.RefMgr.RefBaseBuildingTypeKey.getData(buildKey);
    return !!kind && Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(kind.condition, showTip);
  }

  /** Of a task, by what it asks for. */
  async isTaskLimit([item]: Items): Promise<boolean> {
    const { gotoGuildParam, gotoKey } = (item && Game.RefMgr.RefCondition.getData(item.type, false)) ?? {};
    return !gotoGuildParam && !!gotoKey && this.checkLimit(gotoKey);
  }

  // ---- Go buttons ----

  /** True if he is on his way: whoever has asked may close. */
  async onClickGotoKey(key: string): Promise<true | undefined> {
    if (await this.checkLimit(key, true)) return undefined;
    void this.gotoFunction(key);
    return true;
  }

  /** Leads there with all panels closed, by the class name of the one that has the button. */
  async onClickGo(panel: string | undefined, items: Items): Promise<void> {
    const [item, ...others] = items;
    const { gotoGuildParam, gotoKey, key, tips } = (item && Game.RefMgr.RefCondition.getData(item.type, false)) ?? {};
    if (!item || (!gotoGuildParam && !gotoKey)) {
      if (panel === TASKS) await FW.GamePanelMgr.removeAllGamePanel();
      else Game.showTip(tips || FW.G_W('暂无指引，敬请期待开放'));
      return;
    }
    if (!gotoGuildParam && (await this.checkLimit(gotoKey!, true))) return;
    await FW.GamePanelMgr.removeAllGamePanel();
    FW.GameUIMgr.getGameUI(UIMainTask)?.resetShowFinger();
    if (!panel) Game.CtrlMgr.CtrlMainCity.mainCity?.createBuilding?.removeMenu();
    if (!gotoGuildParam) return void this.gotoFunction(gotoKey!, item);
    if (key === TRAINING && item.number > FEW && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('yijianzhaomu')) {
      if (await Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity()) await Game.CtrlMgr.CtrlBuildingBuild.showTraining();
      return;
    }
    if (key === SPEED_UPS && Game.ModelMgr.ModelBaseBuilding.getProductSodlierIdList().length)
      return void Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(0);
    const isOfKind = gotoKey === 'buildingTypeOpen' && item.subType;
    const buildKey = isOfKind ? Game.RefMgr.RefBaseBuildingType.getData(item.subType)?.key : gotoGuildParam.buildKey;
    if (isOfKind && !buildKey) return this.warn('配置错了，没有subType', item);
    const { guildId, helpType } = gotoGuildParam;
    const isShort = guildId === TO_BUILDING && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('quick_panel');
    if (isShort && this.isOpenBuildFunction(buildKey!, items, helpType)) return;
    const isLed = await Game.CtrlMgr.CtrlGuide.leadInCity({ ...gotoGuildParam, buildKey, condition: item });
    if (!isLed && others.length) await this.onClickGo(panel, others);
  }

  // ---- Soldiers ----

  /** Whether anybody can fight. If not, the player is told so, and in the city also shown what to do. */
  checkArmy(): boolean {
    const isThere = Game.ModelMgr.ModelSoldier.isHaveSoldierCanBattle();
    if (!isThere && Game.onMainCity) void this.leadToSoldiers();
    return isThere;
  }

  /** To the wounded, or to the barracks when there are none. */
  async leadToSoldiers(): Promise<void> {
    const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
    await FW.GamePanelMgr.removeAllGamePanel();
    const isHurt = Game.ModelMgr.ModelSoldier.hasWounded();
    if (isHurt) {
      if (!(await CtrlMainCity.checkLoadSceneMainCity())) return;
      CtrlGuide.stopSection();
      CtrlGuide.removeCustomGuideCom();
      if (pointAtWounded() || this.isOpenBuildFunction(WORKS)) return;
    }
    await CtrlGuide.leadInCity({ guildId: TO_BUILDING, buildKey: isHurt ? WORKS : 'bingying' });
  }

  // ---- The ways themselves ----

  /** Whatever the limits say. A place that needs a building has that built, repaired or opened first. */
  async gotoFunction(key: string, item?: TaskCondition): Promise<void> {
    const row = Game.RefMgr.RefGoto.getData(key);
    if (!row || (await this.needsBuilding(row, item))) return;
    const [target, more] = row.param ?? [];
    if (target) await VIEWS[target.view]?.({ ...target, more, item });
  }

  private async needsBuilding({ condition, param }: Goto, item: TaskCondition | undefined): Promise<boolean> {
    const needed = condition?.find(({ params, type }) => type === 'buildingTypeOpen' && params)?.params;
    const { buildKey = '', guildId } = needed ?? {};
    if (!needed) return false;
    const { ModelBaseBuilding } = Game.ModelMgr;
    if (ModelBaseBuilding.isOpenBuild(buildKey)) {
      if (param?.length) return false;
      this.isOpenBuildFunction(buildKey, item && [item]);
      return true;
    }
    if (param?.length && !guildId && !ModelBaseBuilding.getCmdBaseBuildingByKey(buildKey)) return false;
    await FW.GamePanelMgr.removeAllGamePanel();
    await Game.CtrlMgr.CtrlGuide.leadInCity({ ...needed, guildId: guildId || TO_BUILDING });
    return true;
  }

  /** Opens what a building of the player is for. False if he has none, it is damaged, or there is nothing to open. */
  isOpenBuildFunction(key: string, items: Items = [], helpType = 0): boolean {
    const buildKey = ONE_STORE[key] ?? key;
    const { ModelBaseBuilding, ModelFunctionLimit } = Game.ModelMgr;
    const open = FUNCTIONS[buildKey];
    const limit = GUIDED[buildKey];
    if (!open || !ModelBaseBuilding.isOpenBuild(buildKey)) return false;
    if (limit && !ModelFunctionLimit.isFunctionLimitByKey(limit)) return false;
    const goal = helpType > 0 ? { gotoId: helpType, gotoHelp: 1 } : { gotoId: items[0]?.subType };
    open(ModelBaseBuilding.getCmdBaseBuildingByKey(buildKey)!.id, goal);
    return true;
  }
}

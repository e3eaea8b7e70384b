import { clock } from '../../../../../../engine';
import { only } from '../../../../../../framework/base/only';
import { GameCacheMgr } from '../../../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../../../framework/FW';
import { CmdBaseBuildingStatus } from '../../../../../../netProto/CmdInterface';
import type { ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { RefGame } from '../../../../../ref/RefGame';
import type { Item } from '../../../../../ref/rows/goods';
import { FUNCTIONS } from '../../../../building/functions';
import { EventCenterEventType } from '../../../../EventCenter';
import { askUnlessTold } from '../../../../tip/askUnlessTold';
import { MainCityNpcType } from '../../../com/ComMainCityNpc';
import { NpcAnimotionState } from '../../npc/looks';
import { askCancelTraining } from './askCancelTraining';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';
import { VISITS } from './visits';

declare module '../../../../EventCenter' {
  interface Payloads {
    /** The player uses a building of this kind; its id where he has it repaired. */
    [EventCenterEventType.selectBuilding]: [refId: number, id?: number];
  }
}

// Milliseconds
const DUST_TIME = 500;
const PRESENT_TIME = 360;

const OPEN_LIGHT = 'ui://zc_build_effect_baozang/com_baozang_02';

const { CmdBaseBuildingStatus_Damage: DAMAGED } = CmdBaseBuildingStatus;

/** Below the picture. */
const BELOW = -1;

/** Buildings whose repair the server has been asked for. */
class Asked {
  readonly ids = new Set<number>();
}

/** What the buttons of a building do. */
export class Actions {
  private openLight: ViewAt<typeof OPEN_LIGHT> | undefined;
  private isLightWanted = false;

  constructor(protected readonly sub: SubMainCityBuildBase) {}

  // ---- The sign ----

  /** Uses the building. False when it has asked the server in vain. */
  async clickTopHandle(): Promise<boolean> {
    const { handle, com } = this.sub;
    const goal = handle.removeBuildingCustiomGuide();
    Game.dispatchEvent(EventCenterEventType.selectBuilding, com.refId);
    const { type } = handle;
    if (!type) return true;
    this.sub.log(type.data.name);
    const { key } = type.data;
    if (VISITS[key]) return (await VISITS[key](this.sub)) ?? true;
    FUNCTIONS[key]?.(com.id, goal);
    return true;
  }

  clickSpeed(): void {
    void Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(this.sub.com.id);
  }

  // ---- Removing ----

  clickDelete(): void {
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('remove_building', true)) return;
    const { com, handle, system } = this.sub;
    if (handle.type?.isBaozang()) {
      system.menus.playBuildingRecycle(com);
      void this.doDelete();
      return;
    }
    const tip = handle.type ? FW.G_W('确定要删除此建筑吗?') : FW.G_W('确定要删除部队吗?');
    void askUnlessTold('remove', tip, () => this.doDelete(), { isDouble: false });
  }

  async doDelete(): Promise<boolean> {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const baseBuildingId = this.sub.com.id;
    const former = ModelBaseBuilding.tlCmdBaseDwellings;
    const isWorking = ModelBaseBuilding.tryDeleteWorkDwelling(baseBuildingId);
    const answer = await Game.AppNetwork.send('CmdBaseBuildingDestroyReqMsg', {
      baseBuildingId,
      ...(isWorking && { tlCmdBaseDwellings: ModelBaseBuilding.tlCmdBaseDwellings }),
    });
    if (!answer) {
      if (isWorking) ModelBaseBuilding.updateWorkDwelling(former);
      return false;
    }
    if (answer.cmdGoodsList) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (answer.CmdBaseCacheAppMsg) {
      GameCacheMgr.instance.parseCacheData(answer.CmdBaseCacheAppMsg);
      ModelBaseBuilding.updateCmdBaseOfCmdBaseDwellings();
    }
    return true;
  }

  /** In a cloud of dust. */
  async sweepAway(): Promise<void> {
    const { com, comBase } = this.sub;
    const dust = await FW.PackageMgr.getOrCreateCom('ui://effect_dust/com_dust');
    if (!dust) return;
    if (!this.sub.destroyed) {
      dust.setPivot(0.5, 0.5, true);
      dust.setXY(com.x, com.y);
      dust.toParent(comBase);
      await FW.Task.delay(DUST_TIME);
      if (!this.sub.destroyed) void this.doDelete();
    }
    if (!dust.destroyed) FW.PackageMgr.returnToPool2(dust);
  }

  // ---- Units ----

  collectionBuilding(): void {
    void this.sub.system.muster.collectionBuilding(this.sub.com.id);
  }

  async clickCompose(): Promise<void> {
    const { refId } = this.sub.com;
    const soldier = Game.RefMgr.RefSoldier.getData(refId, false);
    const plan = Game.ModelMgr.ModelSoldier.getRefIdCanHecheng(refId);
    if (soldier && plan)
      await (await Game.CtrlMgr.getCtrlSoldierStore())?.showPanelSoldierStoreHeCheng({ ...plan, soldType: soldier.type });
    else this.sub.warn(soldier ? '不能合成了' : '士兵数据异常');
  }

  /** Of the unit's own training. */
  onCancel(): void {
    void askCancelTraining(() => this.requestCancel());
  }

  private async requestCancel(): Promise<void> {
    const { com, ecs } = this.sub;
    const place = Game.ModelMgr.ModelBaseBuilding.getProductSodlierIdList().find(({ soldierId }) => soldierId === com.id);
    const request = { baseBuildingId: Number(place?.buildId ?? 0), soldierId: com.id };
    if (await Game.AppNetwork.send('CmdBaseBuildingCancelProductSoldierReqMsg', request)) ecs.switchToDefault();
  }

  async showPanelRepairFactory(soldierId?: number): Promise<void> {
    const works = await Game.CtrlMgr.getCtrlRepairFactory();
    if (!this.sub.destroyed) await works?.showPanelRepairFactory(soldierId);
  }

  // ---- Repairs ----

  /** Sends the witch to a damaged building. */
  onClickFix(): void {
    const { com, ecs, handle } = this.sub;
    const { type } = handle;
    if (!type) return;
    const [needed] = type.data.condition;
    if (needed && (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) < needed.number) {
      Game.showTip(FW.G_W('{0}级解锁{1}', needed.number, type.data.name));
      return;
    }
    const witch = ecs.npc?.getNpc(MainCityNpcType.witch);
    const isDead = witch?.npcState === NpcAnimotionState.die;
    if (isDead && Game.ModelMgr.ModelGuideHelp.isHaveWait) Game.ModelMgr.ModelGuideHelp.toHelp();
    if (!witch || isDead || witch.isFixBuilding || !canPayRepair()) return;
    witch.fixBuilding(com.id, () => this.startFix());
    handle.removeBuildingCustiomGuide();
    Game.dispatchEvent(EventCenterEventType.selectBuilding, com.refId, com.id);
    if (type.isZidongshougeji()) Game.ModelMgr.ModelBaseBuilding.resetBuildSgjLastNum();
  }

  /** She has arrived. The player may have left the city meanwhile. */
  private startFix(): void {
    const { com, destroyed, ecs, entity } = this.sub;
    const isSeen = !destroyed && ecs.isVisible() && entity.isVisible();
    if (!canPayRepair()) return ecs.npc?.getNpc(MainCityNpcType.witch)?.giveUp(com.id);
    if (isSeen) Game.ModelMgr.ModelSoldier.setSoldierFixProgressInfo(com.id);
    else this.showRepairEnd();
    Game.CtrlMgr.CtrlMusic.playSound('xuanzhonganniu');
  }

  /** She has done her work. The server has repaired units before. */
  showRepairEnd(): void {
    const { com, ecs, entity } = this.sub;
    if (entity.kind !== 'build' || only(Asked).ids.has(com.id)) return;
    if (Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(com.id)?.status !== DAMAGED) return;
    if (ecs.isVisible()) Game.CtrlMgr.CtrlPlayer.showPropertyChange('exp', { ...this.sub.getStagePos() });
    void this.requestFix();
  }

  /** Repairs a building, or opens a relic. */
  private async requestFix(): Promise<void> {
    const { com, ecs, system } = this.sub;
    const { ids } = only(Asked);
    if (ids.has(com.id)) return;
    ids.add(com.id);
    system.fixBulidNew(com.id);
    try {
      const answer = await Game.AppNetwork.send('CmdBaseFixBuilidingReqMsg', { baseBuildingId: com.id });
      // A repaired house goes to work
      if (answer) return Game.ModelMgr.ModelBaseBuilding.updateCmdBaseOfCmdBaseDwellings();
      // Nothing has risen that its next worker could show
      system.isHeChengBuild(com.id);
      ecs.npc?.getNpc(MainCityNpcType.witch)?.giveUp(com.id);
    } finally {
      ids.delete(com.id);
    }
  }

  // ---- Relics and presents ----

  /** That the player has. */
  get treasureKey(): Item | undefined {
    const key = Game.RefMgr.RefItemDaoJuKey.getData('item_baozangyaoshi', false);
    return key && Game.ModelMgr.ModelItem.getItemCountById(key.id) > 0 ? key : undefined;
  }

  async onClickBaozang(): Promise<void> {
    if (this.treasureKey) {
      this.removeBaozangOpenEff();
      await this.requestFix();
    } else (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangGetWayTips(this.sub.com.refId);
  }

  /** The light of a relic that can be opened. */
  async addBaozangOpenEff(): Promise<void> {
    if (this.openLight || this.isLightWanted) return;
    this.isLightWanted = true;
    const light = await FW.PackageMgr.getOrCreateCom(OPEN_LIGHT);
    if (!light) return;
    const { com, comBase, destroyed } = this.sub;
    if (destroyed || !this.isLightWanted) return FW.PackageMgr.returnToPool2(light);
    this.openLight = light;
    light.sortingOrder = BELOW;
    light.setXY(com.x, com.y);
    light.toParent(comBase);
  }

  removeBaozangOpenEff(): void {
    this.isLightWanted = false;
    if (this.openLight) FW.PackageMgr.returnToPool2(this.openLight);
    this.openLight = undefined;
  }

  /** Takes the present of a new era. */
  onGetPresent(): void {
    const face = this.sub.getPlayFace();
    if (!face) return;
    face.playGetPresentAni?.();
    clock.once(PRESENT_TIME, this, this.requestPresent);
  }

  private async requestPresent(): Promise<void> {
    if (this.sub.destroyed) return;
    const answer = await Game.AppNetwork.send('CmdBaseBuildingTimeChangeReqMsg', { baseBuildingId: this.sub.com.id });
    if (!answer) return;
    Game.showTip(FW.G_W('领取时代晋升礼物成功'));
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}

/** In gold. */
export const repairPrice = (): number => Game.RefMgr.RefGameConfig.setting('buildingFixGoldConsume') ?? 0;

const canPayRepair = (): boolean => Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(repairPrice(), RefGame.keyGold, true);

/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import type { PanelClass } from '../../framework/gsm/GamePanelMgr';
import { opens } from '../../framework/gsm/opens';
import type { CmdBaseEquip } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import type { SpeedUp } from '../../script/controller/ui/speedUp/SpeedUpPopup';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component } from '../../uikit';
import { lines } from './lines';
import { lists } from './lists';
import { PanelHeroEquipAttribute } from './PanelHeroEquipAttribute';
import type { ShownPiece } from './PanelHeroEquipAttribute';
import type { Wanted } from './PanelHeroEquipBase';
import { PanelHeroEquipMaterial } from './PanelHeroEquipMaterial';
import { PanelHeroEquipQianghua } from './PanelHeroEquipQianghua';
import { PanelHeroEquipQianghuaResult } from './PanelHeroEquipQianghuaResult';
import { PanelHeroEquipTupo } from './PanelHeroEquipTupo';
import { PanelHeroEquipTupoResult } from './PanelHeroEquipTupoResult';
import { PanelHeroEquipXilian } from './PanelHeroEquipXilian';
import { PanelHeroEquipZhizuo } from './PanelHeroEquipZhizuo';
import { PanelHeroEquipZhizuoResult } from './PanelHeroEquipZhizuoResult';
import { FORGE, Work } from './work';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlHeroEquip: CtrlHeroEquip;
  }
}

/** Items that make it shorter. */
const BELLOWS = ['item_5fenzhongduanzaojiasu', 'item_15fenzhongduanzaojiasu', 'item_60fenzhongduanzaojiasu'];
/** Milliseconds in which the forge is emptied once, however many ask for it. */
const ONCE = 500;

const WORK_PANELS = [PanelHeroEquipZhizuo, PanelHeroEquipTupo, PanelHeroEquipXilian, PanelHeroEquipQianghua];

const themes = { ...lines, ...lists };
type Themes = typeof themes;

/** The forge: what it makes for heroes to wear, and how that becomes better. */
export class CtrlHeroEquip extends CtrlImpl {
  static override readonly __cname: string = 'CtrlHeroEquip';

  static get instance(): CtrlHeroEquip {
    return only(CtrlHeroEquip);
  }

  /** Whether the hammer is seen before the player learns how enhancing has ended. */
  isShowPlay = true;
  /** When the forge was emptied last, by the engine's clock. */
  private collected = -Infinity;

  showPanelHeroEquipZhizuoResult = opens(PanelHeroEquipZhizuoResult);

  showPanelHeroEquipTupoResult = opens(PanelHeroEquipTupoResult);

  showPanelHeroEquipQianghuaResult = opens(PanelHeroEquipQianghuaResult);

  /** Where to find a material, beside its cell. */
  showPanelHeroEquipMaterial = opens(PanelHeroEquipMaterial);

  constructor() {
    super();
    Object.assign(this, themes);
  }

  // ---- Panels in which Berta works. One of them is open at a time ----

  async showPanelHeroEquipZhizuo(wanted?: Wanted): Promise<void> {
    if (!this.checkLimitOpenPanel()) await this.showWork(PanelHeroEquipZhizuo, wanted);
  }

  async showPanelHeroEquipTupo(wanted?: Wanted): Promise<void> {
    if (this.canWorkOnPieces()) await this.showWork(PanelHeroEquipTupo, wanted);
  }

  async showPanelHeroEquipXilian(wanted?: Wanted): Promise<void> {
    if (this.canWorkOnPieces()) await this.showWork(PanelHeroEquipXilian, wanted);
  }

  async showPanelHeroEquipQianghua(wanted?: Wanted): Promise<void> {
    if (this.canWorkOnPieces()) await this.showWork(PanelHeroEquipQianghua, wanted);
  }

  async hideAllPanelHeroEquip(): Promise<void> {
    for (const panel of WORK_PANELS) await FW.GamePanelMgr.removeGamePanelByClass(panel);
  }

  private async showWork(panel: PanelClass, wanted?: Wanted): Promise<void> {
    await this.hideAllPanelHeroEquip();
    await FW.GamePanelMgr.addGamePanel(panel, wanted);
  }

  /** True if the player has no forge that works, which he is told. */
  checkLimitOpenPanel(): boolean {
    const { ModelBaseBuilding, ModelPlayer } = Game.ModelMgr;
    if (ModelBaseBuilding.getCmdBaseBuildingOKByKey(FORGE)) return false;
    const condition = Game.RefMgr.RefBaseBuildingTypeKey.getData(FORGE)?.condition;
    if (ModelPlayer.isPropertyOKByTlRef(condition, true)) Game.showTip(FW.G_W('先建一座完好的锻造厂'));
    return true;
  }

  checkHaveEquipOpenPanel(): boolean {
    return Game.ModelMgr.ModelItem.getTlCmdEquip(false).length > 0;
  }

  private canWorkOnPieces(): boolean {
    if (this.checkLimitOpenPanel()) return false;
    const hasAny = this.checkHaveEquipOpenPanel();
    if (!hasAny) Game.showTip(FW.G_W('请先制作一件装备'));
    return hasAny;
  }

  // ---- What comes over them ----

  /** All about a piece, beside its cell. */
  async showPanelHeroEquipAttribute(cell: Component, params: ShownPiece): Promise<void> {
    const { x: minX, y: minY } = cell.localToGlobal();
    const target = { minX, minY, maxX: minX + cell.width * cell.scaleX, maxY: minY + cell.height * cell.scaleY };
    await FW.GamePanelMgr.removeGamePanelByClass(PanelHeroEquipAttribute);
    await FW.GamePanelMgr.addGamePanel(PanelHeroEquipAttribute, { ...target, params });
  }

  // ---- Work that takes time ----

  /** Takes what is finished. The server decides whether it is. */
  async sendTimeEndOK(): Promise<void> {
    const forge = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(FORGE);
    const job = this.job;
    if (!forge || !job || clock.now < this.collected + ONCE) return;
    this.collected = clock.now;
    if (await Game.AppNetwork.send('CmdEquipEndTimeReqMsg', { baseBuildingId: Number(forge.id) })) await this.showResult(job);
  }

  /** Of a piece that was to become better, `refId` is what it was before. */
  async showTimeEndOK(type: number, refId: number, id: number): Promise<void> {
    const data = Game.ModelMgr.ModelItem.getCmdEquip(id);
    if (type === Work.make) await this.showPanelHeroEquipZhizuoResult({ refId });
    else if (data) await this.showPanelHeroEquipTupoResult({ isSuc: data.refId !== refId, data });
    else this.error('没有找到新装备');
  }

  /** Offers to end it sooner. */
  showPanelSpeed(): void {
    const { ModelItem } = Game.ModelMgr;
    const { job } = this;
    if (!job) return;
    const allTime = ModelItem.getRefDataHeroEquipZhizuo(job.refId, job.type === Work.evolve)?.time ?? 0;
    const tlItemId = this.getHasCostItem();
    const what: SpeedUp = {
      allTime,
      tlItemId,
      passTime: () => allTime - this.left,
      getConsumeCallback: () => this.getCost(),
      requestSpeedUpCallback: (useItem, refId, count) => this.sendDoSpeedUp(useItem, refId, count),
    };
    if (tlItemId) void Game.CtrlMgr.CtrlUI.showPanelSpeedUpByItemBase(what);
    else void Game.CtrlMgr.CtrlUI.showPanelSpeedUpByDiamondBase(what);
  }

  /** All kinds of bellows, if the player has any. */
  getHasCostItem(): number[] | undefined {
    const ids = BELLOWS.flatMap((key) => Game.RefMgr.RefItemDaoJuKey.getData(key, false)?.id ?? []);
    return ids.some((id) => Game.ModelMgr.ModelItem.getItemCountById(id) > 0) ? ids : undefined;
  }

  /** Diamonds for all that is left. */
  getCost(): number {
    const { left } = this;
    const bought = Game.RefMgr.RefHeroEquipConfig.setting('cdSpeedDiamond', false) || 1;
    // The server's clock may be a second behind, and refuses too low a price
    return left > 0 ? Math.ceil((left + 1) / bought) : 0;
  }

  async sendDoSpeedUp(useItem: boolean, itemRefId?: number, itemNumber?: number): Promise<void> {
    if (useItem) return this.doSpeedUp({ itemRefId, itemNumber });
    const price = this.getCost();
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
    await Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否消耗{0}钻石立即完成？', price),
      rightCallback: () => this.pay(price),
    });
  }

  /** Time has passed while the player was asked: he pays no more than what is left costs by now. */
  private async pay(most: number): Promise<void> {
    const diamondNumber = Math.min(most, this.getCost());
    if (diamondNumber > 0) await this.doSpeedUp({ diamondNumber });
    else await this.sendTimeEndOK();
  }

  private async doSpeedUp(means: { itemRefId?: number; itemNumber?: number; diamondNumber?: number }): Promise<void> {
    const { job } = this;
    if (!job || !(await Game.AppNetwork.send('CmdEquipCdSpeedUpReqMsg', means))) return;
    Game.CtrlMgr.CtrlUI.hidePanelSpeedUpByItemBase();
    Game.CtrlMgr.CtrlUI.hidePanelSpeedUpByDiamondBase();
    if (!this.job) await this.showResult(job);
  }

  private get job(): CmdBaseEquip | undefined {
    return Game.ModelMgr.ModelItem.getHeroEquipIng();
  }

  /** Seconds. */
  private get left(): number {
    return Math.max(0, (this.job?.endTime ?? 0) - serverNow());
  }

  private showResult({ id, refId, type }: CmdBaseEquip): Promise<void> {
    return this.showTimeEndOK(type, refId, id);
  }
}

export interface CtrlHeroEquip extends Themes {}

import { clock } from '../../engine';
import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import type { CmdBaseEquip } from '../../netProto/messages';
import type { SpeedUp } from '../../script/controller/hud/speedUp/SpeedUpPopup';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { serverNow } from '../../script/utils/serverCalendar';
import { FORGE, Work } from './work';

/** Items that make it shorter. */
const BELLOWS = ['item_5fenzhongduanzaojiasu', 'item_15fenzhongduanzaojiasu', 'item_60fenzhongduanzaojiasu'];
/** Milliseconds in which the forge is emptied once, however many ask for it. */
const ONCE = 500;

/** The work that takes the forge some time: how it ends, and how it ends sooner. */
export class ForgeJob {
  /** When the forge was emptied last, by the engine's clock. */
  private collected = -Infinity;

  /** Takes what is finished. The server decides whether it is. */
  async sendTimeEndOK(): Promise<void> {
    const forge = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(FORGE);
    const job = this.current;
    if (!forge || !job || clock.now < this.collected + ONCE) return;
    this.collected = clock.now;
    if (await Game.AppNetwork.sendQuiet('CmdEquipEndTimeReqMsg', { baseBuildingId: Number(forge.id) }))
      await this.showResult(job);
  }

  /** Of a piece that was to become better, `refId` is what it was before. */
  private async showResult({ id, refId, type }: CmdBaseEquip): Promise<void> {
    const CtrlHeroEquip = Game.CtrlMgr.CtrlHeroEquip!;
    const data = Game.ModelMgr.ModelItem.getCmdEquip(id);
    if (type === Work.make) await CtrlHeroEquip.showPanelHeroEquipZhizuoResult({ refId });
    else if (data) await CtrlHeroEquip.showPanelHeroEquipTupoResult({ isSuc: data.refId !== refId, data });
    else logSink.write('error', 'ForgeJob', '没有找到新装备');
  }

  /** Offers to end it sooner. */
  showPanelSpeed(): void {
    const { ModelItem } = Game.ModelMgr;
    const { current: job } = this;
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
  private getHasCostItem(): number[] | undefined {
    const ids = BELLOWS.flatMap((key) => Game.RefMgr.RefItemDaoJuKey.getData(key, false)?.id ?? []);
    return ids.some((id) => Game.ModelMgr.ModelItem.getItemCountById(id) > 0) ? ids : undefined;
  }

  /** Diamonds for all that is left. */
  private getCost(): number {
    const { left } = this;
    const bought = Game.RefMgr.RefHeroEquipConfig.setting('cdSpeedDiamond', false) || 1;
    // The server's clock may be a second behind, and refuses too low a price
    return left > 0 ? Math.ceil((left + 1) / bought) : 0;
  }

  private async sendDoSpeedUp(useItem: boolean, itemRefId?: number, itemNumber?: number): Promise<void> {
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
    const { current: job } = this;
    if (!job || !(await Game.AppNetwork.send('CmdEquipCdSpeedUpReqMsg', means))) return;
    Game.CtrlMgr.CtrlUI.hidePanelSpeedUpByItemBase();
    Game.CtrlMgr.CtrlUI.hidePanelSpeedUpByDiamondBase();
    if (!this.current) await this.showResult(job);
  }

  private get current(): CmdBaseEquip | undefined {
    return Game.ModelMgr.ModelItem.getHeroEquipIng();
  }

  /** Seconds. */
  private get left(): number {
    return Math.max(0, (this.current?.endTime ?? 0) - serverNow());
  }
}

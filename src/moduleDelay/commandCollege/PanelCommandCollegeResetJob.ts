/*
 * Shows the price of a change of office beside the goods returned for talents, and calls back once
 * the player has confirmed and holds enough. The office and its price are looked up first, and the
 * panel closes by itself if either is missing. The price is kept, since the number held is
 * compared with it only on confirming.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import { returnsOf } from '../../script/ref/talentWorth';
import { lessonOf } from './talentViews';

export interface Change {
  /** The office that the player wants. */
  readonly type: number;
  /**
   * Runs after the panel has closed, and only if the player can pay; it is up to the caller to
   * send the request.
   */
  callback(): unknown;
}

/** Tells what another office costs, and what the player gets back for his talents. */
export class PanelCommandCollegeResetJob extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCommandCollegeResetJob';

  private change!: Change;
  private price!: Goods;

  getPoolUrl() {
    return 'ui://commandCollege/组件_指挥学院_重选职业' as const;
  }

  init(change: Change): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const job = Game.RefMgr.RefConductJob.getData(change.type);
    // An office that follows another has a price of its own; a preJob of 0 marks a first one.
    const key = job?.preJob ? 'jobSecondChangeConsume' : 'jobFirstChangeConsume';
    const [price] = Game.RefMgr.RefConductConfig.setting(key) ?? [];
    if (!job || !price) {
      this.warn(job ? `refConductConfig error:${key}` : `refConductJob null:${change.type}`);
      // Panels open and close one after the other
      return void this.closePanel();
    }
    this.change = change;
    this.price = price;
    com.tm('list').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(this.getReturns(job.preJob ? job.id : undefined));
    com.tm('按钮_确定', 'icon').url = Game.RefMgr.RefGoods.getRef(price.refId)?.icon ?? '';
    com.tm('按钮_确定', '文本_需要数量').text = price.number;
    com.tm('按钮_确定').setClick(this, this.confirm);
    this.showHeld();
  }

  /**
   * The player may come back from a panel where he got more of the goods; on first opening, init
   * has shown the number already.
   */
  override becomeTop(opened: boolean): void {
    if (!opened) this.showHeld();
  }

  private get held(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.price.refId);
  }

  private showHeld(): void {
    this.com.tm('文本_拥有').fill({ num: this.held });
  }

  /** For the talents of one office, or for all. */
  private getReturns(job: number | undefined): Goods[] {
    const { ModelCommandCollege } = Game.ModelMgr;
    const { RefConductTalent, RefItemDaoJuKey } = Game.RefMgr;
    // Without a job every talent stays in. A talent with no level in progress keeps an undefined
    // left.
    const learned = ModelCommandCollege.getTlCmdConductTalent()
      .filter(({ refId }) => job === undefined || RefConductTalent.getData(refId)?.job === job)
      .map((talent) => ({ ...talent, left: ModelCommandCollege.getTalentLevelUpInfoByCmd(talent)?.time }));
    const lamp = RefItemDaoJuKey.getData('item_5fenzhongzhiyetianfujiasu');
    // The seconds that one such item is worth; if the item or its effect is missing, no item for
    // time is passed on.
    const seconds = lamp?.effect?.[0]?.number;
    return returnsOf(learned, lessonOf, seconds ? { refId: lamp.id, number: seconds } : undefined);
  }

  private async confirm(): Promise<void> {
    const { change, held, price } = this;
    // Holding exactly the price is enough. If not, the panel stays open under the one that tells
    // where to get more.
    if (held < price.number) {
      void Game.CtrlMgr.CtrlCommon.showPanelGetWay({ key: price.refId });
      return Game.showTip(FW.G_W('{0}不足', Game.RefMgr.RefGoods.getRef(price.refId)?.name ?? ''));
    }
    await this.closePanel();
    await change.callback();
  }
}

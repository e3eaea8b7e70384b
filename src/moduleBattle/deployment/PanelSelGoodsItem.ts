/*
 * Lists the traps the player owns and gives the one he takes, or undefined for none, to the
 * caller's callback. A tap on a row changes selected; both buttons lead to answer, which closes
 * the panel before it calls back. With nothing to list, the panel closes by itself and the
 * callback isn't called.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import type { TrapChoice } from './Traps';

interface Trap {
  readonly refId: number;
  /** That are still to be had. */
  readonly number: number;
}

/** Has the player choose a trap. */
export class PanelSelGoodsItem extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSelGoodsItem';
  override isIgnoreCloseToBecomeTopOther = true;

  private choice!: TrapChoice;
  private selected: Trap | undefined;

  getPoolUrl() {
    return 'ui://battle/组件_出征_陷阱列表' as const;
  }

  init(choice: TrapChoice): void {
    const { com } = this;
    const { tlRefId, tlRefIdSel } = choice;
    this.choice = choice;
    const traps = tlRefId.flatMap((refId) => {
      const owned = Game.ModelMgr.ModelItem.getItemCountById(refId);
      // Traps already chosen are taken off: 3 owned and 2 in tlRefIdSel leave 1. A trap with 0
      // left stays in the list, while one that isn't owned is left out.
      return owned > 0 ? [{ refId, number: owned - tlRefIdSel.filter((id) => id === refId).length }] : [];
    });
    // Prefers a trap that can be taken. If all are used up the first is marked nonetheless, and
    // take refuses it.
    this.selected = traps.find(({ number }) => number > 0) ?? traps[0];
    com.tm('list').initVirtualList(this, this.itemRenderer, this.onClickItem)(traps);
    com.tm('文本_描述').text = this.description;
    com.tm('按钮_1').setClick(this, this.take);
    com.tm('按钮_2').setClick(this, this.answer, [undefined]);
    if (traps.length) return;
    Game.showTip(FW.G_W('没有可选的道具'));
    void this.closePanel();
  }

  private get description(): string {
    return (this.selected && Game.RefMgr.RefGoods.getRef(this.selected.refId)?.desc) ?? '';
  }

  private itemRenderer(_index: number, item: ViewAt<'ui://battle/组件_出征_陷阱'>, trap: Trap): void {
    item.tm('组件_通用_物品').updateByRefId(trap.refId, trap.number || '0');
    item.tm('组件_通用_物品').touchable = false;
    // Compared by identity, which works because selected is one of the very objects in the list.
    item.tmc('选择框').isOn = trap === this.selected;
  }

  private onClickItem(_item: object, _index: number, trap: Trap): void {
    this.selected = trap;
    this.com.tm('文本_描述').text = this.description;
    this.com.tm('list').refreshVirtualList();
  }

  private async take(): Promise<void> {
    const { number = 0, refId } = this.selected ?? {};
    if (number > 0) await this.answer(refId);
    else Game.showTip(FW.G_W('当前选的道具数量不足'));
  }

  private async answer(refId: number | undefined): Promise<void> {
    if (this.isDestroyed()) return;
    await this.closePanel();
    this.choice.callback(refId);
  }
}

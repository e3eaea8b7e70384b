/*
 * Adds a choice of items to the popup that finishes something for diamonds. A tap on an item
 * suggests an amount, the selector reports its count to `setNum`, and that count is what `onUse`
 * sends. The diamond button, the countdown and the closing stay with the base class.
 */
import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { CmdItem } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { SpeedUpPopup } from './SpeedUpPopup';
import type { SpeedUp } from './SpeedUpPopup';

/** Offers items that save time, too. */
export class PanelSpeedUpByItemBase extends SpeedUpPopup {
  static override readonly __cname: string = 'PanelSpeedUpByItemBase';

  private chosen: CmdItem | undefined;
  private count = 0;

  getPoolUrl() {
    return 'ui://speedUp/组件_加速弹窗_道具加速' as const;
  }

  override init(what: SpeedUp): void {
    super.init(what);
    const { com } = this;
    const { ModelItem } = Game.ModelMgr;
    // Keeps the order of the ids. An item the player has no record of becomes an empty array,
    // which `flatMap` drops, and used-up stacks are filtered out.
    const items = (what.tlItemId ?? []).flatMap((id) => ModelItem.getCmdItem(id) ?? []).filter(({ number }) => number > 0);
    com.tm('按钮_使用').setClick(this, this.onUse);
    // Set before `updateSelItem`, so that a count reported while the selector is filled isn't
    // missed.
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.setNum(count) });
    // Chosen before the list is drawn, as `renderItem` compares each row with it.
    this.chosen = items[0];
    com.tm('list').initVirtualList(this, this.renderItem, this.clickItem)(items);
    this.updateSelItem();
  }

  /** As many as it takes, if the player has them. */
  private updateSelItem(): void {
    const { chosen, left } = this;
    const owned = chosen?.number ?? 0;
    // Rounded up, so the last item may save more than is left: 700 seconds take 3 items of 300. A
    // player who owns 2 is offered 2.
    const needed = chosen ? Math.ceil(left / secondsOf(chosen)) : 0;
    this.com.tm('组件_数量选择').initData(Math.min(owned, needed), owned);
  }

  private setNum(count: number): void {
    this.count = count;
    this.com.tm('文本_加速时间').text = TimeUtil.timeSec2HMSStr(this.chosen ? secondsOf(this.chosen) * count : 0);
  }

  private renderItem(_index: number, row: ViewAt<'ui://speedUp/组件_加速弹窗_道具'>, item: CmdItem): void {
    row.tm('组件_通用_物品').updateByCmdX(item);
    row.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(item.refId)?.name ?? '';
    row.tmc('是否选中').isOn = item === this.chosen;
  }

  private clickItem(_row: object, _index: number, item: CmdItem): void {
    this.chosen = item;
    this.com.tm('list').updateShowItem();
    this.updateSelItem();
  }

  private onUse(): void {
    const { chosen, count } = this;
    if (chosen && count) this.request(true, chosen.refId, count);
    else Game.showTip(FW.G_W('选择的数量需要大于0'));
  }
}

const secondsOf = ({ refId }: CmdItem): number => Game.RefMgr.RefItemDaoJu.getData(refId)?.effect?.[0]?.number ?? 0;

import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Item } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';

/** Offers the league one item for another. */
export class PanelGemMineChange extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGemMineChange';

  private offered: Item | undefined;
  private wanted: Item | undefined;
  /** The player chooses what he gives, else what he wants. */
  private isOffering = true;
  private showItems!: ShowRows<Item>;

  getPoolUrl() {
    return 'ui://gemMine/组件_宝石矿场_请求交换' as const;
  }

  init(): void {
    const { com } = this;
    this.showItems = com.tm('list').initVirtualList(this, this.renderItem, this.onClickItem);
    com.tm('按钮_确定').setClick(this, this.request);
    com.tm('物品_提供').setClick(this, this.choose, [true]);
    com.tm('物品_需求').setClick(this, this.choose, [false]);
    this.updateView();
  }

  private updateView(): void {
    const { com, isOffering, offered, wanted } = this;
    const type = Game.RefMgr.RefItemExchangeType.getData('exchange_mine')?.id;
    com.tmc('状态').selectedPage = isOffering ? '提供' : '需求';
    com.tm('按钮_确定').tmc('变灰').isOn = !offered || !wanted;
    this.showSide('物品_提供', offered, isOffering);
    this.showSide('物品_需求', wanted, !isOffering);
    const items = Game.RefMgr.RefItemDaoJu.getTlRef().map(({ data }) => data);
    this.showItems(items.filter(({ exchangeType }) => type !== undefined && exchangeType === type));
  }

  private showSide(name: '物品_提供' | '物品_需求', item: Item | undefined, isActive: boolean): void {
    const side = this.com.tm(name);
    side.tmc('选中').isOn = isActive;
    side.tmc('物品').isOn = !!item;
    if (item) side.tm('组件_通用_物品').updateByRefId(item.id);
  }

  private choose(isOffering: boolean): void {
    if (isOffering === this.isOffering) return;
    this.isOffering = isOffering;
    this.updateView();
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, item: Item): void {
    const isOffered = item === this.offered;
    cell.updateByRefId(item.id);
    cell.setCount(this.isOffering ? Game.ModelMgr.ModelItem.getItemCountById(item.id) : 1);
    cell.notShowTips = true;
    cell.tm('装载器_背景').greyed = isOffered;
    cell.touchable = !isOffered;
  }

  private onClickItem(_cell: object, _index: number, item: Item): void {
    if (item === this.offered) return;
    if (!this.isOffering) this.wanted = item;
    else if (Game.ModelMgr.ModelItem.getItemCountById(item.id) > 0) {
      this.offered = item;
      if (item === this.wanted) this.wanted = undefined;
    } else Game.showTip(FW.G_W('道具不足'));
    this.updateView();
  }

  private async request(): Promise<void> {
    const { offered, wanted } = this;
    if (!offered) return Game.showTip(FW.G_W('请选择提供道具'));
    if (!wanted) return Game.showTip(FW.G_W('请选择需要道具'));
    const request = { exchangeRefId: offered.id, beExchangeRefId: wanted.id };
    if (!(await Game.AppNetwork.send('CmdExchangeReqMsg', request))) return;
    Game.showTip(FW.G_W('交换请求已发送到联盟聊天'));
    await this.closePanel();
    (await Game.CtrlMgr.getCtrlGemMine())?.updateExchangeBtnPanelGemMineCompose();
  }
}

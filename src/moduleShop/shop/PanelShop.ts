import { TabParam } from '../../framework/gsm/TabParam';
import { PanelFullTab } from '../../script/controller/common/PanelFullTab';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import { chosenAmong, countOf, shopButtons } from './shopTabs';
import type { ShopButton } from './shopTabs';

interface Wish {
  readonly selectClassName?: string | undefined;
  /** False: its tabs change silently, too. */
  readonly needOpenSound?: boolean;
}

/** So many tabs stand side by side. */
const IN_VIEW = 4;

export class PanelShop extends PanelFullTab {
  static override readonly __cname: string = 'PanelShop';

  override isShowDiamond = true;

  private buttons: readonly ShopButton[] = [];
  private selected: ShopButton | undefined;
  private needOpenSound = true;

  override async initAsync(): Promise<void> {
    this.buttons = await shopButtons();
  }

  override init({ needOpenSound = true, selectClassName }: Wish = {}): void {
    const { CtrlRedDot, CtrlTip } = Game.CtrlMgr;
    Game.AppSdk.sendAdjustEvent('Click_Store');
    this.needOpenSound = needOpenSound;
    this.addTabMgr(this.buttons.map((button) => new TabParam(button._class, button.name, button)));
    const { list } = this;
    list.setOn('scroll', this, this.showArrows);
    list.initVirtualList(this, this.renderButton, (_item, _index, { name }) => this.swithToShop(name))(this.buttons);
    CtrlRedDot.eventProxy.addListener(RedDotType.RDShopAll, this, this.refreshList);
    this.setTitleHelpClick(() => CtrlTip.showPanelShowHelpByKey('chaozhishangcheng'));
    this.swithToShop(selectClassName);
  }

  /** The tab's sound is all that is heard of it. */
  override playOpenMusic(): void {}

  /** One that isn't there gives way to the first one. */
  swithToShop(name?: string): void {
    const button = chosenAmong(this.buttons, name);
    if (!button) return;
    this.selected = button;
    this.refreshList();
    // The arrows lie over the tabs at both ends
    const index = this.buttons.indexOf(button);
    for (const shown of [index + 1, index - 1, index]) this.list.scrollToView(shown);
    this.showArrows();
    void this.swithTo(button.name, { needOpenSound: this.needOpenSound });
  }

  refreshList(): void {
    this.list.refreshVirtualList();
  }

  private get list() {
    return this.com.tm('通用_弹窗_分页', 'list');
  }

  private renderButton(_index: number, item: ViewAt<'ui://common/按钮_通用_活动分页'>, button: ShopButton): void {
    const { icon, name = '' } = button.row ?? {};
    const count = countOf(button);
    item.tmc('状态').selectedPage = button === this.selected ? '选中' : '未选中';
    item.tm('icon').url = icon ? RefGame.resPath + icon : '';
    item.text = name;
    item.tmc('红点').isOn = count > 0;
    if (count > 0) item.tm('组件_红点').text = String(count);
  }

  /** They tell that there are more tabs. */
  private showArrows(): void {
    const bar = this.com.tm('通用_弹窗_分页');
    const pane = this.list.scrollPane!;
    const hasMore = this.buttons.length > IN_VIEW;
    bar.tmc('左箭头').selectedPage = hasMore && !pane.atLeft ? '显示' : '隐藏';
    bar.tmc('右箭头').selectedPage = hasMore && !pane.atRight ? '显示' : '隐藏';
  }
}

/*
 * Has the player pick one thing: an item, a soldier or a type of soldiers. `init` sets the words
 * and then offers either the three types or a list of goods. Both ways store the pick through
 * `keep`, where 0 means nothing chosen, and `onSure` hands it to the caller's `callback`. What the
 * number means therefore depends on `useType`, and the panel closes only if the callback answers
 * true.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { UseSelectItemType } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';

/** Lets the player choose what he gets of a box. */
export interface BoxChoice {
  /** The box. */
  readonly id: number;
  /**
   * Decides the words, where the choices come from and whether `callback` gets the id of goods or
   * the number of a type.
   */
  readonly useType: UseSelectItemType;
  /** Of the row with the words for a choice of items. */
  readonly itemKey?: string;
  /** In place of what the box offers. */
  readonly tlItemId?: readonly number[];
  /**
   * The amount shown on each of the goods, 1 if left out. It isn't passed to `callback`, so the
   * caller must keep it himself.
   */
  readonly useNum?: number;
  /** Takes what he has chosen, goods or a type of soldiers, and answers whether that has worked. */
  callback(chosen: number): Promise<boolean>;
}

/**
 * Buttons and the number each one hands to `callback`. None may be 0, since that stands for no
 * choice.
 */
const TYPES = { 按钮_陆军: 1, 按钮_器械: 2, 按钮_空军: 3 } as const;
type TypeName = keyof typeof TYPES;

export class PanelBagSelectItem extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBagSelectItem';

  private choice!: BoxChoice;
  private chosen = 0;
  private showGoods!: ShowRows<number>;

  getPoolUrl() {
    return 'ui://bag/组件_选择道具' as const;
  }

  init(choice: BoxChoice): void {
    const { com } = this;
    const isByType = choice.useType === UseSelectItemType.select_soldierType;
    this.choice = choice;
    this.showGoods = com.tm('list').initVirtualList(this, this.renderItem, this.onSelectItem);
    com.tmc('兵种').isOn = isByType;
    com.tm('按钮_确定').setClick(this, this.onSure);
    this.keep(0);
    const [title, text] = this.words();
    this.setTitle(title);
    com.tm('文本_提示').text = text;
    if (isByType) this.offerTypes();
    else void this.offerGoods();
  }

  private words(): readonly [title: string, text: string] {
    const { itemKey = '', useType } = this.choice;
    if (useType === UseSelectItemType.select_soldier) return [FW.G_W('选择士兵'), FW.G_W('选择您要领取的士兵')];
    if (useType === UseSelectItemType.select_soldierType) return [FW.G_W('选择装备'), FW.G_W('选择您要领取的装备')];
    // Where no row is found, title and text stay blank.
    const { desc = '', title = '' } = Game.RefMgr.RefSelectItemBag.getData(itemKey, false) ?? {};
    return [title, desc];
  }

  // ---- Goods ----

  private async offerGoods(): Promise<void> {
    // Clears the list first, as the goods may have to come from the server.
    this.showGoods([]);
    // An empty list from the caller still counts as given; only a missing one has `content` look.
    this.showGoods(this.choice.tlItemId ?? (await this.content()));
  }

  private async content(): Promise<readonly number[]> {
    const { id: boxRefId, useType } = this.choice;
    if (useType === UseSelectItemType.select_soldier) {
      const answer = await Game.AppNetwork.send('CmdItemUseSoldierBoxInfoReqMsg', { boxRefId }, this);
      return answer?.tlSoldierRefId ?? [];
    }
    // Gathers the ids of all options into one list, and options without any drop out: 11, nothing
    // and 13 give [11, 13]. The server is asked only if the table yields none.
    const shown = Game.RefMgr.RefItem.getData(boxRefId)?.optionalBox?.flatMap(({ showRefId }) => showRefId ?? []);
    if (shown?.length) return shown;
    return (await Game.AppNetwork.send('CmdItemOptionalBoxInfoReqMsg', { boxRefId }, this))?.tlRefId ?? [];
  }

  private renderItem(_index: number, cell: ViewAt<'ui://bag/组件_选择道具_物品'>, refId: number): void {
    const goods = cell.tm('组件_通用_物品');
    goods.updateByRefId(refId, this.choice.useNum ?? 1);
    goods.notShowTips = true;
    cell.tm('组件_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    cell.tmc('选择框').isOn = refId === this.chosen;
  }

  private onSelectItem(_cell: object, _index: number, refId: number): void {
    // Must come before the refresh, because `renderItem` compares each id with `chosen` to mark
    // the right cell.
    this.keep(refId);
    this.com.tm('list').refreshVirtualList();
  }

  // ---- Types of soldiers ----

  private offerTypes(): void {
    const { RefGoods, RefItem } = Game.RefMgr;
    // All three buttons get the frame of the box's own quality.
    const frame = RefGoods.getQualityIcon(RefItem.getData(this.choice.id)?.quality) ?? '';
    for (const name of Object.keys(TYPES) as TypeName[]) {
      const button = this.com.tm(name);
      button.tm('装载器_背景').url = frame;
      button.setClick(this, this.onSelectSoldierType, [TYPES[name]]);
    }
    // No button has the number 0, so this unmarks all of them.
    this.onSelectSoldierType(0);
  }

  private onSelectSoldierType(type: number): void {
    this.keep(type);
    // Sets every button, not just the one clicked, so the mark of the former choice goes out.
    for (const name of Object.keys(TYPES) as TypeName[]) this.com.tm(name).tmc('选中').isOn = TYPES[name] === type;
  }

  private keep(chosen: number): void {
    this.chosen = chosen;
    // Changes only the look of the button. A click still reaches `onSure`, which then asks the
    // player to choose.
    this.com.tm('按钮_确定').tmc('变灰').isOn = !chosen;
  }

  private async onSure(): Promise<void> {
    if (!this.chosen) return Game.showTip(FW.G_W('请选择您要领取的道具'));
    // After a false answer the panel stays open with the choice kept, so he can confirm again or
    // pick something else.
    if (await this.choice.callback(this.chosen)) await this.closePanel();
  }
}

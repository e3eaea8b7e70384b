import { FW } from '../../../framework/FW';
import type { Component, ShapeAt, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import type { RefActivityData } from '../../model/activity/RefActivityData';
import { amountsIn } from '../../ref/odds';
import type { GoodsList, ItemContent, RandomGoods } from '../../ref/rows/goods';
import { showBoxChances, tellGoods } from '../common/chances';
import type { Chance } from '../common/chances';
import type { HubButton } from './hubButtons';
import { TabActivityPacks } from './TabActivityPacks';
import type { ActivityPack } from './TabActivityPacks';

/** All pages with `boxContents` and `boxOffers` are alike to code. */
type Whole = ShapeAt<'ui://activityTypeGift/组件_活动类型_礼包'>['children'];
type OfferButton = Whole['按钮_购买1'];
type Page = Component<{
  children: Pick<Whole, '文本_必得' | '列表_必得' | '按钮_概率' | 'list' | (typeof BUTTONS)[number]>;
  controllers: object;
  moves: never;
}>;

type GoodsCell = ViewAt<'ui://common/组件_通用_物品'>;
type Amounts = readonly [least: number, most: number];

const BUTTONS = ['按钮_购买1', '按钮_购买2', '按钮_购买3'] as const;

/** The least and the most that there may be. */
export function amountsOf(goods: RandomGoods): Amounts {
  const amounts = amountsIn(goods).flatMap(({ least, most }) => [least, most]);
  return [Math.min(...amounts), Math.max(...amounts)];
}

/** Goods with as many as there may be. */
export function showAmounts(cell: GoodsCell, refId: number, [least, most]: Amounts): void {
  cell.updateByRefId(refId, least);
  if (least < most) cell.setCount(`${least}-${most}`, false);
}

/** Base of pages that sell boxes in up to three sizes, and show what is in them. */
export abstract class TabBoxes extends TabActivityPacks {
  static override readonly __cname: string = 'TabBoxes';

  /** Of the packs that it sells; without one it sells all. */
  protected readonly packType: number | undefined = 2;

  /** The first ones; the table may have others. */
  protected readonly packCount: number = BUTTONS.length;

  private isFilled = false;

  override init(button: HubButton): void {
    super.init(button);
    for (const name of [...BUTTONS, '按钮_概率'] as const) (this.com as Page).tm(name).visible = false;
  }

  /** What it sells doesn't change while it is open. */
  override async updateView(): Promise<void> {
    const tables = this.isFilled ? undefined : await this.loadTables();
    if (!tables || this.isDestroyed()) return;
    this.isFilled = true;
    const all = tables.getData<ActivityPack>(this.packTable) ?? [];
    const packs = (this.packType === undefined ? all : all.filter(({ type }) => type === this.packType)).slice(0, this.packCount);
    this.showMore(tables);
    this.showBoxes(packs[0]?.rewards ?? []);
    for (const [i, name] of BUTTONS.entries()) if (packs[i]) this.showOffer((this.com as Page).tm(name), packs[i]);
  }

  protected loadTables(): Promise<RefActivityData | undefined> {
    return Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.packTable]);
  }

  /** What else the page tells of them. */
  protected abstract showMore(tables: RefActivityData): void;

  /** Of what its boxes lead to. */
  protected moreChances(): readonly Chance[] {
    return [];
  }

  private showBoxes(boxes: GoodsList): void {
    const com = this.com as Page;
    const { RefItemTreasure, RefItemTreasurePro } = Game.RefMgr;
    const sure = boxes.flatMap(({ refId }) => RefItemTreasure.getData(refId)?.fixedReward ?? []);
    const others = boxes.flatMap(({ refId }) => RefItemTreasurePro.get(refId, false) ?? []).map(({ data }) => data);
    com.tm('文本_必得').text = this.tellSure(sure);
    com.tm('列表_必得').initVirtualList(this, this.renderSure)(sure);
    com.tm('list').initVirtualList(this, this.renderOther)(others);
    com.tm('按钮_概率').visible = !!boxes.length;
    com.tm('按钮_概率').setClick(this, () => void showBoxChances(boxes, this.moreChances()));
  }

  /** What whoever opens a box surely gets. */
  protected tellSure(sure: readonly RandomGoods[]): string {
    return FW.G_W('必然获得：') + sure.map((goods) => tellGoods(goods.refId, ...amountsOf(goods))).join(', ');
  }

  private renderSure(_index: number, cell: GoodsCell, goods: RandomGoods): void {
    showAmounts(cell, goods.refId, amountsOf(goods));
  }

  private renderOther(_index: number, cell: GoodsCell, { randomNum, refId }: ItemContent): void {
    showAmounts(cell, refId, randomNum);
  }

  private showOffer(button: OfferButton, pack: ActivityPack): void {
    const [boxes] = pack.rewards;
    if (!boxes || !this.productOf(pack)) return;
    button.visible = true;
    button.text = FW.G_W('购买{0}个', boxes.number);
    button.tm('文本_需要数量').text = this.priceOf(pack);
    button.setClick(this, this.buy, [pack]);
  }
}

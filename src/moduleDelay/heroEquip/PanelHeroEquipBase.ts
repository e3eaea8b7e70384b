import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { FW } from '../../framework/FW';
import type { CmdEquip } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { GoodsType, typeOf } from '../../script/ref/goodsTypes';
import { RefGame } from '../../script/ref/RefGame';
import type { HeroEquip } from '../../script/ref/rows/equipment';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ShowRows, ViewAt } from '../../uikit';
import { FORGE } from './work';

/** A piece, or just a place for which to have one. */
export interface Wanted {
  readonly id?: number;
  readonly refId?: number;
  /** Where it is worn. */
  readonly type?: number;
}

/** Where a piece is worn. */
interface Place {
  readonly type: number;
}

const ICONS: Readonly<Record<number, string>> = {
  1: 'img_icon_wuqi.png',
  2: 'img_icon_xiongkai.png',
  3: 'img_icon_huwang.png',
  4: 'img_icon_toukui.png',
  5: 'img_icon_shenbing.png',
};

type Make = 'ui://heroEquip/组件_英雄装备_制作';
type Address = Make | `ui://heroEquip/组件_英雄装备_${'突破' | '强化' | '洗炼'}`;

/** Base of the forge's panels: the player chooses a piece, and sees what it takes. `E` is one of his own, or a row to make. */
export abstract class PanelHeroEquipBase<E extends CmdEquip | HeroEquip = CmdEquip> extends PanelFullBase {
  static override readonly __cname: string = 'PanelHeroEquipBase';

  protected chosen: E | undefined;
  private type = 1;
  private costs: GoodsList = [];
  /** What the player has come for. */
  private wanted: Wanted = {};
  private showTypes!: ShowRows<Place>;
  private showEntries!: ShowRows<E>;
  private showCostRows!: ShowRows<Goods>;

  abstract override getPoolUrl(): Address;
  /** Those that are worn in a place. */
  protected abstract entriesOf(type: number): readonly E[];
  /** Another one is chosen, or the same has changed. */
  protected abstract showChosen(): void;

  init(wanted: Wanted = {}): void {
    const { back } = this;
    this.wanted = wanted;
    this.setTitleHelpClick(() => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(FORGE));
    back.tmc('特效').selectedPage = 'no';
    back.tm('组件_通用_物品').notShowTips = true;
    back.tm('组件_通用_物品').setClick(this, this.explain);
    back.tm('按钮_无物品').setClick(this, () => Game.showTip(FW.G_W('无此类型装备')));
    this.showTypes = back.tm('分页列表').initVirtualList(this, this.renderType, this.tapType);
    this.showEntries = back
      .tm('列表_物品')
      .initVirtualList(this, this.renderEntry, this.tapEntry)
      .keyedBy(({ id }) => id);
    this.showCostRows = back
      .tm('列表_消耗')
      .initVirtualList(this, this.renderCost, this.tapCost)
      .keyedBy(({ refId }) => refId);
    const { id, refId, type } = this.urgent ?? wanted;
    this.show((refId && Game.RefMgr.RefHeroEquip.getData(refId, false)?.type) || type || 1, id);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.refresh();
  }

  /** What the player should see first, whatever he has come for. */
  protected get urgent(): Wanted | undefined {
    return undefined;
  }

  protected get back() {
    return (this.com as unknown as ViewAt<Make>).tm('组件_背景');
  }

  /** Nobody has made it yet. */
  protected get isPlan(): boolean {
    return false;
  }

  /** The same piece as it is now. */
  protected refresh(): void {
    if (!this.isDestroyed()) this.show(this.type, this.chosen?.id);
  }

  /** The hammer comes down on the piece. */
  protected strike(done: () => void): void {
    const { back } = this;
    back.tmc('特效').selectedPage = '锤击';
    back
      .tm('特效_锤击')
      .getTransition('t0')
      .play(() => {
        back.tmc('特效').selectedPage = 'no';
        done();
      });
  }

  protected get isStriking(): boolean {
    return this.back.tm('特效_锤击').getTransition('t0').playing;
  }

  // ---- Pieces ----

  private show(type: number, id?: number): void {
    const entries = this.entriesOf(type);
    const index = Math.max(
      0,
      entries.findIndex((entry) => entry.id === id),
    );
    this.type = type;
    this.chosen = entries[index];
    this.showTypes(Game.RefMgr.RefHeroEquipType.getTlRef().map(({ data }) => data));
    this.showEntries(entries);
    this.back.tm('列表_物品').scrollToView(index);
    this.showPiece();
  }

  private showPiece(): void {
    const { back, chosen } = this;
    back.tmc('有物品').isOn = !!chosen;
    if (chosen) {
      // Who wears it stands in the list
      back.tm('组件_通用_物品').updateHeroEquip({ ...chosen, heroId: 0 });
      Game.CtrlMgr.CtrlCommon.loadHeroEquipName(back.tm('组件_名字'), chosen);
    }
    this.showChosen();
  }

  private renderType(_index: number, tab: ViewAt<'ui://heroEquip/组件_英雄装备_部位'>, place: Place): void {
    tab.tm('icon').url = RefGame.urlOf(ICONS[place.type]);
    tab.tmc('状态').isOn = place.type === this.type;
  }

  private tapType(_tab: object, _index: number, { type }: Place): void {
    this.playSwithSound();
    this.show(type, (this.urgent ?? this.wanted).id);
  }

  private renderEntry(_index: number, item: ViewAt<'ui://heroEquip/组件_英雄装备_物品'>, entry: E): void {
    const frame = item.tm('组件_通用_物品_选择框');
    const { id, refId = id }: Wanted & { id: number } = entry;
    frame.tm('组件_通用_物品').updateHeroEquip(entry);
    frame.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    frame.tmc('选择框').isOn = id === this.chosen?.id;
  }

  private tapEntry(_item: object, _index: number, entry: E): void {
    this.chosen = entry;
    this.back.tm('列表_物品').updateShowItem();
    this.showPiece();
  }

  private explain(): void {
    const { back, chosen: data, isPlan } = this;
    if (data) void Game.CtrlMgr.CtrlHeroEquip!.showPanelHeroEquipAttribute(back.tm('组件_通用_物品'), { data, isHave: !isPlan });
  }

  // ---- What it takes ----

  protected showCosts(costs: GoodsList = []): void {
    this.costs = costs;
    this.back.tmc('消耗').isOn = !!costs.length;
    this.showCostRows(costs);
  }

  /** Of which the player hasn't enough. */
  protected get lacking(): GoodsList {
    return this.costs.flatMap(({ number, refId }) => {
      const missing = number - Game.ModelMgr.ModelItem.getCountByRefId(refId);
      return missing > 0 ? [{ refId, number: missing }] : [];
    });
  }

  /** Otherwise he is told. */
  protected checkCostOK(): boolean {
    const [first] = this.lacking;
    if (!first) return true;
    void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(first.refId);
    Game.showTip(FW.G_W('材料不足'));
    return false;
  }

  private renderCost(_index: number, item: ViewAt<'ui://heroEquip/组件_英雄装备_消耗'>, { number, refId }: Goods): void {
    const owned = Game.ModelMgr.ModelItem.getCountByRefId(refId);
    item.tm('组件_通用_物品').updateByRefId(refId);
    item.tm('文本_数值1').text = BigNumberUtil.shotNumber(owned);
    item.tm('文本_数值2').fill({ num: BigNumberUtil.shotNumber(number) });
    item.tmc('不足').isOn = owned < number;
  }

  private tapCost(item: ViewAt<'ui://heroEquip/组件_英雄装备_消耗'>, _index: number, { number, refId }: Goods): void {
    if (typeOf(refId) === GoodsType.property) {
      const missing = this.lacking.find((each) => each.refId === refId)?.number;
      void Game.CtrlMgr.CtrlCommon.showPanelPropertyGetWay({ id: refId, needCount: missing ?? number });
      return;
    }
    const { x, y } = item.localToGlobal();
    const target = { minX: x, minY: y, maxX: x + item.width, maxY: y + item.height };
    void Game.CtrlMgr.CtrlHeroEquip!.showPanelHeroEquipMaterial({ ...target, refId });
  }
}

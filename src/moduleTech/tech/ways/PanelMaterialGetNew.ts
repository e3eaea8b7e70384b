/*
 * Lists the ways to get an item that research lacks and acts on the one the player picks. init
 * keeps the shortfall and prepares an empty list; becomeTop calls updateView, which closes the
 * panel if enough is held by now, and otherwise asks the server and fills the list. waysFor
 * chooses the rows and their order, lookOf gives each its texts, and go carries it out. pack and
 * isBeastThere must be set before the rows are shown, since drawing reads them.
 */
import { FW } from '../../../framework/FW';
import { CacheSubEnum } from '../../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { sells, showDelivery } from '../../../script/controller/common/purchases';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { veiled } from '../../../script/controller/loading/veiled';
import { Game } from '../../../script/Game';
import { MassType } from '../../../script/model/ModelBaseMass';
import { RefGame } from '../../../script/ref/RefGame';
import type { Goods } from '../../../script/ref/rows/goods';
import type { TechGift } from '../../../script/ref/rows/payment';
import type { ShowRows, ViewAt } from '../../../uikit';
import { nextOf } from '../centre/standing';
import { buyShortfall, offerFor, priceOf } from './shortfall';
import type { Shortfall } from './shortfall';

const CHEST = 'item_kejibaoxiang';
/** What all research takes; other items are for a kind of it. */
const UNIVERSAL = 'item_tongyongyanfaxinpian';

/** Groups of packs by the key of what they hold. */
const GROUPS: Readonly<Record<string, number>> = {
  [UNIVERSAL]: 1,
  item_minjuyanfaxinpian: 2,
  item_lujunyanfaxinpian: 3,
  item_kongjunyanfaxinpian: 4,
  item_qixieyanfaxinpian: 5,
};

/** Levels of the player from which beasts come before plots, and are recommended. */
const BEASTS_FIRST = 10;
const BEASTS_BEST = 20;
/** Diamonds that are spent without a question. */
const UNASKED = 200;

type Row = 'ui://tech/组件_道具数量不足新_行';
/**
 * Each name is at once the key of its row, the page of the row's controller and the case in lookOf
 * and go, so a new way has to be added in all of these.
 */
type Way = '科技' | '礼包' | '篇章' | '野怪' | '巨兽' | '地块' | '商店';

/**
 * What a row shows. icon is a bare file name, which renderWay completes with folder and extension.
 */
interface Look {
  readonly icon: string;
  readonly words: string;
  readonly note: string;
  readonly step: string;
}

/** Tells where to get what research lacks, and leads there. */
export class PanelMaterialGetNew extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMaterialGetNew';

  private lack!: Shortfall;
  /**
   * The first pack for this item that hasn't been bought, or undefined. waysFor, lookOf, renderWay
   * and onClickBuy all rely on it.
   */
  private pack: TechGift | undefined;
  private isBeastThere = false;
  private showWays!: ShowRows<Way>;
  private buyPack!: ReturnType<typeof sells<TechGift>>;

  getPoolUrl() {
    return 'ui://tech/组件_道具数量不足新' as const;
  }

  init(lack: Shortfall): void {
    this.lack = lack;
    this.showWays = this.com
      .tm('list')
      .initVirtualList(this, this.renderWay)
      .keyedBy((way) => way);
    // Nothing is listed until updateView has its answers.
    this.showWays([]);
    this.buyPack = sells<TechGift>(this, {
      sold: (_, result) => {
        void showDelivery(result);
        void this.closePanel();
      },
    });
    // What was bought is read anew when the day changes. Where nothing is sold, packs don't appear
    // and the listener isn't needed.
    if (Game.AppSdk.isShowPayBtn()) Game.addListener(EventCenterEventType.theNextDay, this, this.updateView);
  }

  override becomeTop(): void {
    void this.updateView();
  }

  private get held(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.lack.id);
  }

  private async updateView(): Promise<void> {
    const { com, held, lack } = this;
    const { id, numNeed, techRefId } = lack;
    // Checked on each update, so the panel closes by itself once chests or another panel have
    // brought enough: with 50 needed, 49 keep it open and 50 close it.
    if (held >= numNeed) return void this.closePanel();
    com.tm('组件_通用_物品').updateByRefId(id);
    com.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(id)?.name ?? '';
    com.tm('文本_科技').text = `${Game.RefMgr.RefTech.getData(techRefId)?.name ?? ''}: ${nextOf(techRefId)?.desc ?? ''}`;
    com.tm('文本_数量').fill({ number: held, need: numNeed });
    const isSold = Game.AppSdk.isShowPayBtn();
    // Without selling the request is spared, and waysFor leaves the packs out.
    const bought = isSold ? await this.boughtPacks() : [];
    const answer = await Game.AppNetwork.sendQuiet('CmdItemTipsInfoReqMsg', {}, this);
    // If the answer fails or the panel is closed during the wait, the list stays as it was; the
    // texts above are already up to date.
    if (!answer || this.isDestroyed()) return;
    const { ModelLeague } = Game.ModelMgr;
    // Beasts are recommended when all three hold: the server's answer has one, the player is in a
    // league, and his level is at least 20.
    this.isBeastThere = answer.primitiveMonster && ModelLeague.isHaveLeague() && this.level >= BEASTS_BEST;
    // Packs are offered one at a time, in the order of their group. With all of them bought the
    // row disappears.
    this.pack = this.packsOf(id).find((pack) => !bought.includes(pack.id));
    this.showWays(this.waysFor(isSold));
  }

  private get level(): number {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;
  }

  private async boughtPacks(): Promise<readonly number[]> {
    const gifts = await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdRechargeTechGiftEnum, true);
    return gifts?.getValues()[0]?.techGiftIds ?? [];
  }

  private keyOf(id: number): string {
    return Game.RefMgr.RefItemDaoJu.getData(id, false)?.key ?? '';
  }

  private packsOf(id: number): readonly TechGift[] {
    // Group numbers start at 1, so the test below treats a missing group as none. An item outside
    // GROUPS has no packs.
    const group = GROUPS[this.keyOf(id)];
    return group ? (Game.RefMgr.RefRechargeTechGiftList.get({ group }, false) ?? []).map(({ data }) => data) : [];
  }

  /**
   * Chests lead the list if the player has some and end it if not. The universal item has neither
   * chests nor plots, but may have the chapter tasks.
   */
  private waysFor(isSold: boolean): Way[] {
    const { id } = this.lack;
    const isUniversal = this.keyOf(id) === UNIVERSAL;
    // At level 9 the middle of the list runs monsters, plots, beasts; from level 10 it runs
    // monsters, beasts, plots.
    const isEarly = this.level < BEASTS_FIRST;
    const chest: Way[] = isUniversal ? [] : ['科技'];
    const plot: Way[] = isUniversal ? [] : ['地块'];
    return [
      ...(this.chests ? chest : []),
      ...(isSold && this.pack ? ['礼包' as const] : []),
      ...(isUniversal && Game.ModelMgr.ModelTask.getSortTimeTask().length ? ['篇章' as const] : []),
      '野怪',
      ...(isEarly ? [...plot, '巨兽' as const] : ['巨兽' as const, ...plot]),
      ...(isSold && offerFor(id) ? ['商店' as const] : []),
      ...(this.chests ? [] : chest),
    ];
  }

  // ---- Ways ----

  private get chestId(): number {
    // 0 when the key has no row.
    return Game.RefMgr.RefItemDaoJuKey.getData(CHEST, false)?.id ?? 0;
  }

  private get chests(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.chestId);
  }

  private lookOf(way: Way): Look {
    const isMember = Game.ModelMgr.ModelLeague.isHaveLeague();
    switch (way) {
      case '科技':
        return { icon: 'chestIron', words: FW.G_W('科技宝箱'), note: FW.G_W('拥有{0}个', this.chests), step: FW.G_W('使用') };
      case '礼包': {
        // The defaults keep the texts whole if pack is undefined.
        const { currentPrice = '', name = '', payChannelKey = 0 } = this.pack ?? {};
        const step = FW.G_W('￥{0}', Game.RefMgr.RefPayChannel.getData(payChannelKey)?.rmb ?? '');
        return { icon: 'gift', words: name, note: FW.G_W('原价￥{0}', currentPrice), step };
      }
      case '篇章':
        return { icon: 'tasks', words: FW.G_W('时代篇章'), note: FW.G_W('完成篇章任务'), step: FW.G_W('前往') };
      case '野怪':
        return { icon: 'attack', words: FW.G_W('击败野怪'), note: FW.G_W('它们身上有图纸'), step: FW.G_W('搜索') };
      case '巨兽': {
        // The label follows membership, and onMultiple checks it again on the click.
        const step = isMember ? FW.G_W('参与集结') : FW.G_W('加入联盟');
        return { icon: 'rally', words: FW.G_W('集结巨兽'), note: FW.G_W('和盟友一起出击'), step };
      }
      case '地块':
        return { icon: 'location', words: FW.G_W('攻打地块'), note: FW.G_W('开拓下一块土地'), step: FW.G_W('前往') };
      case '商店': {
        const step = FW.G_W('购买');
        return { icon: 'shop', words: FW.G_W('钻石购买'), note: FW.G_W('花费{0}钻石', priceOf(this.lack)), step };
      }
    }
  }

  private renderWay(_index: number, item: ViewAt<Row>, way: Way): void {
    const { icon, note, step, words } = this.lookOf(way);
    const { extraReward = [], rewards = [] } = this.pack ?? {};
    // Exactly one row is recommended, as waysFor includes both monsters and beasts in each case.
    const isBest = way === (this.isBeastThere ? '巨兽' : '野怪');
    item.tmc('状态').selectedPage = way;
    item.tmc('推荐').isOn = isBest;
    item.tm('icon').url = `${RefGame.resPath}icons/${icon}.png`;
    item.tm('title').text = words;
    item.tm('desc').text = note;
    item.tm('按钮_前往').text = step;
    // The way is passed as an argument, so go doesn't depend on the position of the row.
    item.tm('按钮_前往').setClick(this, this.go, [way]);
    // The contents of a pack fill a list inside its row, regular rewards first and extra ones
    // after them.
    if (way === '礼包') item.tm('列表_奖励').initVirtualList(this, this.renderGoods)([...rewards, ...extraReward]);
  }

  private renderGoods(_index: number, item: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    item.updateByRefId(refId, number);
  }

  private go(way: Way): unknown {
    switch (way) {
      case '科技':
        return this.onUseItem();
      case '礼包':
        return this.onClickBuy();
      case '篇章':
        return this.leaveFor('shidaipianzhang');
      case '野怪':
        return this.onToSearch();
      case '巨兽':
        return this.onMultiple();
      case '地块':
        return this.onClickMass();
      case '商店':
        return this.onBuy();
    }
  }

  private async onUseItem(): Promise<void> {
    const { chestId, chests } = this;
    // The row stays at the end of the list even with no chests, so a click can arrive here with 0.
    if (!chests) return Game.showTip(FW.G_W('道具不足'));
    // Opens all chests at once. updateView afterwards closes the panel if that was enough, or else
    // moves the row to the end.
    await Game.CtrlMgr.CtrlUtil.doUseItem(chestId, chests);
    await this.updateView();
  }

  private onClickBuy(): void {
    const { pack } = this;
    const product = pack && Game.RefMgr.RefPayChannel.getData(pack.payChannelKey);
    // Without a pack or its pay channel the click does nothing. Closing is left to the sold
    // callback from init.
    if (product) void this.buyPack(pack, { fromType: 'rechargeTechGift', id: pack.id, contentId: 0 }, product, pack.name);
  }

  private async leaveFor(gotoKey: string): Promise<void> {
    // The panel stays open if the way there is barred.
    if (await Game.CtrlMgr.CtrlCondition.onClickGotoKey(gotoKey)) await this.closePanel();
  }

  private async onToSearch(): Promise<void> {
    const { id } = this.lack;
    if (Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) await searchFor(id);
  }

  private async onMultiple(): Promise<void> {
    // The league is checked before the condition of the building, so a player without one is
    // stopped there and doesn't get the tip about his level.
    if (!Game.ModelMgr.ModelLeague.checkIsEnterLeague()) return;
    const { condition = [] } = Game.RefMgr.RefBaseBuildingTypeKey.getData('zanzhengdating') ?? {};
    if (!Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(condition)) return Game.showTip(FW.G_W('角色10级才可攻打巨兽'));
    await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleEnter();
  }

  private async onClickMass(): Promise<void> {
    // Compared with undefined, so an id of 0 would still count as open ground.
    if (Game.ModelMgr.ModelBaseMass.getNextOpenMassId(MassType.ground_force) === undefined)
      return Game.showTip(FW.G_W('没有可攻打地块'));
    // Closes this panel too, before the player is taken to the ground.
    await FW.GamePanelMgr.removeAllGamePanel();
    await Game.CtrlMgr.CtrlCondition.onClickGotoKey('openMass');
  }

  private async onBuy(): Promise<void> {
    // Whole offers are counted: 50 needed and 15 held leave 35, which takes 4 offers of 10. At 30
    // diamonds each that makes 120, bought without a question; 7 offers would make 210 and ask
    // first.
    const price = priceOf(this.lack);
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    const buy = async (): Promise<void> => {
      // buyShortfall counts what is missing anew, so items gained while the question was open
      // aren't bought again. The panel closes only if the purchase worked.
      if (await buyShortfall(this, this.lack)) await this.closePanel();
    };
    if (price <= UNASKED) return buy();
    const tip = FW.G_W('是否消耗{0}钻石购买?', price);
    await Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: () => void buy() });
  }
}

/** Looks on the map for monsters that have it. Whatever is open closes there. */
export async function searchFor(id: number): Promise<void> {
  await veiled('ui_onClickWorld', async () => {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    // The move to the world can fail. Then the open panels stay and no search begins.
    if (!Game.onWorld) return;
    // The clouds part by themselves
    await FW.GamePanelMgr.removeAllGamePanelEx(['PanelMainWorldChange']);
    await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(id, { autoGo: true });
  });
}

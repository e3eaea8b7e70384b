/*
 * Shows four ways to more gold, one to a row, and starts each from its button. Opening the panel
 * wires the buttons and asks the server for the figures of the day; each answer is kept and the
 * rows are drawn from it, so before the first answer nothing is drawn. The player's gold, his
 * boxes and the videos he has watched are read afresh at each drawing, while the figures of the
 * day change only with an answer of the server. A purchase is limited by those figures and updates
 * them, and it can close the panel once the player has what he needs.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../../framework/utils/BigNumberUtil';
import { CmdBaseBuildingStatus } from '../../../../netProto/CmdInterface';
import type { CmdPlayerGoldInfoRspMsg } from '../../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { earnByVideo, VideoAdType } from '../../../sdk/videos';
import { ITEM_TYPE } from '../../CtrlUtil';
import { EventCenterEventType } from '../../EventCenter';
import { harvester } from '../../getCoinsAuto/harvester';

/**
 * One id draws the item of the row, counts the boxes in the bag and tells the bag what to show, so
 * all three stay in step.
 */
const GOLD_BOX = 500_106;
/** Minutes of the dwellings' work that a video brings. */
const MINUTES = 40;
const INDENT = '&nbsp;&nbsp;&nbsp;';

interface Need {
  readonly needOpenSound: boolean;
  /**
   * The total he wants to own, not the part that is lacking: buy compares it with all of his gold.
   * Without it the panel stays open after a purchase.
   */
  readonly needCount?: Amount;
}

/** Ways to more gold: a video, a purchase, taxes ahead of time, and gold boxes. */
export class PanelGetGolds extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetGolds';

  /**
   * Set by init, which has to run before playOpenMusic and buy read it.
   */
  private need!: Need;
  /** Nothing until the server has told it. */
  private today: CmdPlayerGoldInfoRspMsg | undefined;

  getPoolUrl() {
    return 'ui://main/组件_主UI_我要金币' as const;
  }

  init(need: Need): void {
    const { com } = this;
    this.need = need;
    com.tmc('广告').isOn = Game.AppSdk.isOpenAd;
    com.tm('按钮_帮助').setClick(this, this.explain);
    com.tm('btn_gm', '按钮_前往').setClick(this, this.buy);
    com.tm('btn_mf', '按钮_前往').setClick(this, this.watch);
    com.tm('btn_yq', '按钮_前往').setClick(this, this.collectTaxes);
    com.tm('btn_dj', '按钮_前往').setClick(this, this.openBag);
    Game.CtrlMgr.CtrlUI.showAddDeskTipsInAndroidWxGame();
    // The counts belong to one day. Without asking again at its change, yesterday's purchases
    // would still count against the new limit.
    Game.addListener(EventCenterEventType.theNextDay, this, this.ask);
    void this.ask();
  }

  private async ask(): Promise<void> {
    const today = await Game.AppNetwork.sendQuiet('CmdPlayerGoldInfoReqMsg', {}, this);
    // Without an answer the last figures stay. If there were none, buy asks again.
    if (today) this.setToday(today);
  }

  override release(): void {
    // Undoes what init has shown.
    Game.CtrlMgr.CtrlUI.hideAddDeskTipsInAndroidWxGame();
  }

  override becomeTop(): void {
    // Gold, boxes and videos may have changed under another panel. They are read again here
    // without a request to the server.
    this.show();
  }

  override playOpenMusic(): void {
    if (this.need.needOpenSound) super.playOpenMusic();
  }

  private setToday(today: CmdPlayerGoldInfoRspMsg): void {
    this.today = today;
    this.show();
  }

  // ---- What it shows ----

  private show(): void {
    const { com, today } = this;
    if (!today) return;
    com.tm('文本_金币总量').text = BigNumberUtil.shotNumber(this.gold);
    com.tm('文本_每分钟获取').text = BigNumberUtil.shotNumber(today.goldProductPerMin);
    this.showPurchase(today);
    this.showVideo(today);
    this.showTaxes(today);
    const boxes = com.tm('btn_dj');
    boxes.tm('组件_通用_物品').updateByRefId(GOLD_BOX);
    boxes.tm('文本_次数').text = FW.G_W('背包中：{0}', this.boxes);
  }

  private showPurchase({ buyGoldTimes }: CmdPlayerGoldInfoRspMsg): void {
    const row = this.com.tm('btn_gm');
    const { goods, id, priceValue } = this.offer;
    const level = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1;
    // What the offer contains can depend on the player's level. Without a row for this id and
    // level, the goods of the offer itself are shown.
    const [content] = Game.RefMgr.RefShopDiamondLevel.getData({ id, level })?.goods ?? goods;
    row.tm('组件_通用_物品').updateByRefId(content!.refId, content!.number);
    row.tm('按钮_前往', '文本_需要数量').text = String(priceValue);
    row.tm('文本_次数').text = ofToday(buyGoldTimes, this.mostPurchases);
  }

  private showVideo({ goldProductPerMin }: CmdPlayerGoldInfoRspMsg): void {
    const row = this.com.tm('btn_mf');
    const { most, watched } = this.videos;
    const { id } = Game.RefMgr.RefPlayerPropertyKey.getData(RefGame.keyGold)!;
    // A production of 50 a minute is shown as 50 * 40 = 2000 gold.
    row.tm('组件_通用_物品').updateByRefId(id, BigNumberUtil.multipliedBy(goldProductPerMin, MINUTES));
    row.tm('文本_次数').text = most > 0 ? ofToday(watched, most) : '';
  }

  private showTaxes({ freeTimesLimit, shakedTimes, shakeLimit }: CmdPlayerGoldInfoRspMsg): void {
    const row = this.com.tm('btn_yq');
    // A limit of 0 counts as not given, and the setting is used in its place.
    const free = freeTimesLimit || (Game.RefMgr.RefGameConfig.setting('moneyTreeFreeTimes') ?? 0);
    // With 3 free times, the ones after 0, 1 and 2 collections are free, and the next is not.
    const isFree = canCollect() && shakedTimes < free;
    const [picture] = Game.RefMgr.RefBaseBuildingTypeKey.getData('yaoqianshu')?.icon2 ?? [];
    row.tm('icon').url = RefGame.urlOf(picture);
    row.tmc('免费').isOn = isFree;
    row.tm('文本_次数').text = canCollect() ? ofToday(shakedTimes, shakeLimit) : FW.G_W('功能未开启');
  }

  // ---- What it knows ----

  private get gold(): Amount {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gold ?? 0;
  }

  private get boxes(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(GOLD_BOX);
  }

  private get offer() {
    return Game.RefMgr.RefShopDiamondKey.getData('shop_gold')!;
  }

  private get mostPurchases(): number {
    // Effects of the player raise the limit of the offer: 10 from the offer and 2 from effects
    // allow 12 purchases.
    return this.offer.limitNumber + Game.ModelMgr.ModelSystemEffectSub.getEffectNumber('shop_buy_gold_times');
  }

  /**
   * Missing data counts as 0. For most this means no limit: showVideo then leaves the count empty,
   * and watch doesn't stop the player.
   */
  private get videos(): { readonly watched: number; readonly most: number } {
    return {
      watched: GameCacheMgr.instance.get('CmdAdvert')?.useRewardGold ?? 0,
      most: Game.RefMgr.RefAdvertType.getData('reward_gold')?.times[0]?.[0] ?? 0,
    };
  }

  // ---- Its ways ----

  private async buy(): Promise<void> {
    // An answer that was lost is asked for again
    if (!this.today) return this.ask();
    const { goods, id, priceType, priceValue: price } = this.offer;
    // With 10 allowed and 2 bought today, 8 are left, which is the most that the purchase panel is
    // given.
    const maxTimes = this.mostPurchases - this.today.buyGoldTimes;
    if (maxTimes <= 0) {
      Game.showTip(FW.G_W('今日购买次数已用完'));
      return;
    }
    // Handed to the purchase panel as a callback that takes the number to buy. It does the buying,
    // so this panel sees the answer and can update itself.
    const succeed = async (number: number): Promise<void> => {
      const answer = await Game.AppNetwork.send('CmdShopDiamondBuyReqMsg', { refId: id, number }, this);
      if (!answer) return;
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
      // Today's figures are read after the answer, so any that arrived meanwhile are kept and only
      // the number of purchases is replaced. They can't be absent here, as buy has checked them
      // and nothing clears them.
      this.setToday({ ...this.today!, buyGoldTimes: answer.cmdShopGoods.buyTimes });
      const { needCount } = this.need;
      // A panel opened for 2000 closes when a purchase takes the player from 1000 to 2000 or more,
      // and stays open below that.
      if (needCount && BigNumberUtil.isGreaterThanOrEqualTo(this.gold, needCount)) void this.closePanel();
    };
    const shop = await Game.CtrlMgr.getCtrlShopl();
    await shop?.showPanelBuyItem({ isGold: true, refId: goods[0]!.refId, price, priceType, maxTimes, succeed });
  }

  private async watch(): Promise<void> {
    const { most, watched } = this.videos;
    if (most > 0 && watched >= most) {
      Game.showTip(FW.G_W('今日免费次数已用完'));
      return;
    }
    const floats = (): void => Game.CtrlMgr.CtrlPlayer.showPropertyChange(RefGame.keyGold);
    // The panel may have been closed during the video, so it is drawn only if it still exists. The
    // number watched comes from the cache, so the figures of the day needn't change.
    const take = (): void => {
      if (!this.isDestroyed()) this.show();
    };
    await earnByVideo(VideoAdType.videoAdType_wyjb, 'CmdPlayerGoldWatchAdReqMsg', {}, take, floats);
  }

  private async collectTaxes(): Promise<void> {
    // The same condition makes showTaxes say that the function isn't open, so a tap on such a row
    // does nothing.
    if (!canCollect()) return;
    // This closes the present panel too. It has to come before the tax centre opens, or that would
    // be removed with the rest; the quick collection comes last, after the centre it belongs to.
    await FW.GamePanelMgr.removeAllGamePanel();
    await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter();
    await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenterQuickCollection();
  }

  private async openBag(): Promise<void> {
    if (this.boxes) await (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(ITEM_TYPE.SPECIAL_ITEM, GOLD_BOX);
    else Game.showTip(FW.G_W('道具数量不足'));
  }

  private explain(): void {
    const rule = FW.G_W('民居等级越高，数量越多，税收越高');
    const most = Game.RefMgr.RefGameConfig.setting('validHouseBuild') ?? 0;
    const limit = FW.G_W('额外注意：最大有效的工作民居为[color=#cc3300]{0}[/color]个', most);
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      title: FW.G_W('友情提示'),
      isRich: true,
      tip: `${INDENT}${rule}<br><br><br>${INDENT}${limit}`,
    });
  }
}

/** Taxes are collected where the harvester stands. */
function canCollect(): boolean {
  // Looked up at each call, so the row and the button follow a harvester that is built or damaged
  // while the panel is open.
  const building = harvester();
  return !!building && building.status !== CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;
}

/**
 * A count of 2 and a limit of 10 give "今日 2/10".
 */
const ofToday = (count: number, most: number): string => FW.G_W('今日 {0}/{1}', count, most);

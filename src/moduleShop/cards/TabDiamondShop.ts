/*
 * Fills the diamond shop with one list of three cards, the packs on sale and, where adverts are
 * available, a free offer for a video. Entering loads the recharge data first and then asks the
 * server what was bought; `updateView` builds the entries from that answer and the tables. It runs
 * again after a payment or a watched advert. While the tab is open a loop redraws the rows each
 * second for the video's countdown, and leaving ends both the loop and the subscriptions.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdCardWeekly } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { PanelFreediamond } from '../../script/controller/hud/money/PanelFreediamond';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { PayChannel } from '../../script/ref/rows/payment';
import { serverNow } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShapeAt, ShowRows, ViewAt } from '../../uikit';

type Cell = ViewAt<'ui://shop/组件_商品'>;
type Parts = ShapeAt<'ui://shop/组件_商品'>['children'];
type CardView = Parts['组件_卡'];
type PackView = Parts['组件_钻石'];

/** A card, by the key of the way to it. */
interface Card {
  readonly key: string;
  readonly name: string;
  readonly icon: string;
  readonly isBought: boolean;
  /** Percent of what it needs. */
  readonly progress?: number;
}

/**
 * The three kinds are told apart by which field is present, so an entry must not carry two of
 * them.
 */
type Entry = { readonly card: Card } | { readonly pack: PayChannel } | { readonly isVideo: true };

/**
 * Identifies a row across updates. There is at most one video entry, so a fixed word is enough.
 */
const keyOf = (entry: Entry): unknown => ('card' in entry ? entry.card.key : 'pack' in entry ? entry.pack.key : 'video');

/** `show` of packs that the shop has. */
const SHOWN = 1;

/** Diamonds for money and for videos, and the ways to cards. */
export class TabDiamondShop extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabDiamondShop';

  /** Packs that the player has bought, by their keys. */
  private bought: readonly string[] = [];
  /**
   * Null until the first answer, which makes the week card count as not bought.
   */
  private weekCard: CmdCardWeekly | null = null;
  private showEntries!: ShowRows<Entry>;

  getPoolUrl() {
    return 'ui://shop/组件_商店_钻石商城' as const;
  }

  init(): void {
    this.showEntries = this.com.tm('list').initVirtualList(this, this.renderEntry).keyedBy(keyOf);
  }

  override enter(): void {
    Game.AppSdk.sendPatch();
    NetSocket.msgEventProxy.addListener('CmdAdvertAddTimesRspMsg', this, this.updateView);
    void this.start();
  }

  override exit(): void {
    // Takes away whatever this tab has subscribed to, including the payment listener that `start`
    // may or may not have reached.
    NetSocket.msgEventProxy.removeCallerListener(this);
    this.stopLoop();
  }

  private async start(): Promise<void> {
    const failure = await Game.ModelMgr.ModelRecharge.loadRecharge();
    // It may have been left meanwhile
    if (!this.isEnter) return;
    if (failure) return Game.showTip(failure);
    // Added after the check above. A tab that was left during loading would otherwise subscribe
    // after `exit` has cleaned up.
    NetSocket.msgEventProxy.addListener('CmdPayResultBroMsg', this, this.updateView);
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdRechargePayChannelReqMsg', {}, this);
    // Without an answer the list stays as it was. The tab may also have been left during the
    // request, and the loop must not start then.
    if (!answer || !this.isEnter) return;
    this.bought = answer.tlIds;
    this.weekCard = answer.cmdCardWeekly;
    const packs = Game.RefMgr.RefPayChannel.getTlRef()
      .map(({ data }) => data)
      .filter(({ key, show }) => show === SHOWN && Game.ModelMgr.ModelRecharge.getRechargeObj(key));
    // `cards` reads `weekCard`, so this has to come after the answer is stored.
    const entries: Entry[] = this.cards.map((card) => ({ card }));
    // From the smallest pack to the largest; one without diamonds counts as 0.
    for (const pack of sortBy(packs, ({ diamond = 0 }) => [diamond])) entries.push({ pack });
    const hasVideos = Game.AppSdk.isOpenAd;
    if (hasVideos) entries.push({ isVideo: true });
    this.showEntries(entries);
    // The pause between videos runs down
    if (hasVideos) this.startLoop(1000);
  }

  override updateLoop(): void {
    // Draws the rows again without asking the server, which is enough for the countdown to move.
    this.com.tm('list').refreshVirtualList();
  }

  private get cards(): Card[] {
    const { ModelRecharge } = Game.ModelMgr;
    const { rechargeAccumNum = 0 } = ModelRecharge.getCmdRecharge() ?? {};
    // A missing limit becomes 0, and the progress below is then 0 instead of a division by zero.
    // With a limit of 200 and 30 paid, it is 15 percent.
    const payLimit = Game.RefMgr.RefRechargePermanentGift.setting('payLimit') ?? 0;
    return [
      {
        key: 'weekCard',
        name: FW.G_W('周卡'),
        icon: 'icons/monthlyCard.png',
        isBought: !!this.weekCard?.cardWeeklyEndTime && serverNow() <= this.weekCard.cardWeeklyEndTime,
      },
      { key: 'monthCard', name: FW.G_W('月卡'), icon: 'icons/calendar.png', isBought: ModelRecharge.getHaveMonthCard() },
      {
        key: 'foreverCard',
        name: FW.G_W('永久至尊卡'),
        icon: 'icons/vip.png',
        isBought: ModelRecharge.isPermanentActive(),
        progress: payLimit ? Math.floor((100 * rechargeAccumNum) / payLimit) : 0,
      },
    ];
  }

  private renderEntry(_index: number, cell: Cell, entry: Entry): void {
    cell.tmc('类型').selectedPage = 'card' in entry ? '卡' : '钻石';
    if ('card' in entry) showCard(cell.tm('组件_卡'), entry.card);
    else if ('pack' in entry) this.showPack(cell.tm('组件_钻石'), entry.pack);
    else showVideo(cell.tm('组件_钻石'));
  }

  private showPack(view: PackView, { diamond = 0, extraDiamond = 0, key, path, rmb }: PayChannel): void {
    const isFirst = !this.bought.includes(String(key));
    // The first purchase doubles the pack, later ones add the smaller extra. With 60 diamonds and
    // an extra of 10, the first brings 120 and the next 70.
    const more = isFirst ? diamond : extraDiamond;
    // Packs and the video share this view, so both ways of filling it set these switches, or a
    // reused row would keep those of the other kind.
    view.tmc('免费').isOn = false;
    view.tmc('倒计时').isOn = false;
    view.tmc('双倍').isOn = isFirst;
    view.tmc('赠送').isOn = more > 0;
    view.tm('icon').url = RefGame.urlOf(path);
    view.tm('组件_钻石').text = diamond;
    view.tm('组件_赠送').fill({ count: more });
    view.tm('按钮_购买').text = FW.G_W('￥{0}', rmb);
    view.tm('按钮_购买').setClick(null, () => Game.AppSdk.pay(key, undefined, FW.G_W('充值活动{0}元宝', diamond + more)));
  }
}

function showCard(view: CardView, { icon, isBought, key, name, progress }: Card): void {
  // A card without `progress` has no bar to fill, so it shows as not bought. A progress of 0 still
  // shows the bar, hence the comparison with undefined.
  view.tmc('状态').selectedPage = isBought ? '激活' : progress === undefined ? '未购买' : '进度';
  view.tm('icon').url = RefGame.urlOf(icon);
  view.tm('文本_名字').text = name;
  view.tm('文本_进度').text = `${progress ?? 0}%`;
  view.tm('组件_进度').max = 100;
  view.tm('组件_进度').value = progress ?? 0;
  view.tm('按钮_购买').setClick(null, () => Game.CtrlMgr.CtrlCondition.onClickGotoKey(key));
}

function showVideo(view: PackView): void {
  const offer = Game.RefMgr.RefAdvertType.getData('reward_diamond');
  const most = offer?.times[0]?.[0] ?? 0;
  const watched = GameCacheMgr.instance.get('CmdAdvert')?.useRewardDiamond ?? 0;
  // A negative number of times means no limit. A missing offer counts as 0 times, so nothing is
  // left to watch.
  const hasMore = most < 0 || watched < most;
  const { leftTime } = PanelFreediamond;
  view.tmc('免费').isOn = true;
  view.tmc('双倍').isOn = false;
  view.tmc('赠送').isOn = false;
  // The pause is shown only while there is another video to wait for.
  view.tmc('倒计时').isOn = hasMore && leftTime > 0;
  view.tm('icon').url = `${RefGame.resPath}icons/diamond.png`;
  view.tm('组件_钻石免费').text = offer?.reward[0]?.number ?? 0;
  view.tm('文本_观看视频').text = most < 0 ? '' : FW.G_W('观看视频 ({0}/{1})', watched, most);
  view.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(leftTime);
  // `hasMore` is the value from this drawing, while the pause is asked about at the tap. During a
  // pause the tap does nothing.
  view.tm('按钮_视频').setClick(null, () => {
    if (!hasMore) Game.showTip(FW.G_W('今日次数已用完'));
    else if (!PanelFreediamond.isPausing()) void Game.CtrlMgr.CtrlUI.showPanelFreediamond();
  });
}

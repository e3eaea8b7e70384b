/*
 * Lets the player spend tickets to raise a gift box, and take it once its waiting time is over.
 * `updateView` fetches the box and the tables, works out `readyTime`, draws the page and starts
 * the countdown. `improve` and `take` send a request and hand the answer to `show`, which keeps it
 * as `box`; the next level, the price and the tickets owned are worked out anew from `box` and
 * `levels` whenever they are read. Changes of items and badges redraw just their own part of the
 * page.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdActivityTime, CmdActivityWelfareInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { ActivitySetting } from '../../model/activity/RefActivityData';
import { RefGame } from '../../ref/RefGame';
import { countdown } from '../../utils/countdown';
import { DAY, serverNow } from '../../utils/serverCalendar';
import { RedDotType } from '../redDot/RedDotType';
import type { BoxLevel } from './giftBox';
import type { HubButton } from './hubButtons';
import { PanelGiftBoxReward } from './PanelGiftBoxReward';
import { PanelGiftBoxTask } from './PanelGiftBoxTask';
import { TabActivityBase } from './TabActivityBase';

/**
 * These make the names of the page's buttons, so they must match the buttons there and not the
 * rows of the table.
 */
const LEVELS = [1, 2, 3, 4, 5] as const;
const BOXES = 'welfareBox';
const CONFIG = 'welfareConfig';

/** A gift box that grows level by level with the tickets that tasks bring, until the player may take it. */
export class TabGiftBox extends TabActivityBase {
  static override readonly __cname: string = 'TabGiftBox';

  private levels: readonly BoxLevel[] = [];
  /**
   * Stands in until the first answer, and is then replaced as a whole by `show`.
   */
  private box: CmdActivityWelfareInfoRspMsg = { boxNum: 0, level: 1, curProgress: 0 };
  /** When it can be taken, in seconds; 0 until that is known. */
  private readyTime = 0;

  private readonly showContent = opens(PanelGiftBoxReward);
  private readonly showTasks = opens(PanelGiftBoxTask);

  getPoolUrl() {
    return 'ui://activityGiftBox/组件_活动_福利礼盒' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const { activityId } = this;
    // The check sits inside each click, because the activity can end while the page is open.
    com.tm('按钮_通用_问号').setClick(this, () => this.whileLive(() => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('fulilihe')));
    com.tm('按钮_获取礼盒').setClick(this, () => this.whileLive(() => this.showTasks({ activityId })));
    com.tm('按钮_领取礼盒').setClick(this, () => this.whileLive(() => this.take()));
    com.tm('按钮_升级礼盒').setClick(this, () => this.whileLive(() => this.improve()));
    for (const level of LEVELS) com.tm(`按钮_礼盒${level}`).setClick(this, this.look, [level]);
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.showTickets);
    for (const badge of [RedDotType.RDChildrenDayAll, RedDotType.RDActivityAll2])
      Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadge);
  }

  override async updateView(): Promise<void> {
    const { activityId } = this;
    const [told, tables] = await Promise.all([
      Game.AppNetwork.sendQuiet('CmdActivityWelfareInfoReqMsg', { activityId }, this),
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, [BOXES, CONFIG]),
    ]);
    // If either the box or the tables fail to come, the page stays as it was.
    if (!told || !tables || this.isDestroyed()) return;
    // The first row holds the number of days to wait; without it the box is ready from the start
    // of the activity.
    const days = Number(tables.getData<ActivitySetting>(CONFIG)?.[0]?.value ?? 0);
    this.levels = tables.getData<BoxLevel>(BOXES) ?? [];
    // With a value of 7, the box can be taken seven days after the start.
    this.readyTime = (this.getActivityCmd()?.cmdActivityTime.startTime ?? 0) + days * DAY;
    // Comes after `levels` is set, since `show` finds the image, the next level and the price
    // there.
    this.show(told);
    countdown(this, { until: () => this.readyTime, tick: this.showTime });
  }

  /** What is sold here may end earlier. */
  protected override showPeriod(time: CmdActivityTime): void {
    super.showPeriod({ ...time, endTime: this.endTime ?? time.endTime });
  }

  private whileLive(action: () => unknown): void {
    if (this.isOver) Game.showTip(FW.G_W('活动已结束'));
    else action();
  }

  // ---- What the page shows ----

  /** That to which the next step leads; nothing at the highest one. */
  private get next(): BoxLevel | undefined {
    return this.levels.find(({ level }) => level === this.box.level + 1);
  }

  private get price() {
    // At the highest level there is no next row, so the last one still tells which ticket to count
    // and show. Undefined until the levels are loaded.
    return (this.next ?? this.levels.at(-1))?.perTimeConsume[0];
  }

  private get owned(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.price?.refId ?? 0);
  }

  private show(box: CmdActivityWelfareInfoRspMsg): void {
    const { com } = this;
    // Must be set before the next line, as both getters there start from `this.box.level`.
    this.box = box;
    const { next, price } = this;
    const image = this.levels.find(({ level }) => level === box.level)?.img;
    com.tmc('宝箱等级').select(`${box.level}级`);
    com.tm('组件_礼盒', 'icon').url = RefGame.urlOf(image);
    com.tm('文本_数量').fill({ count: box.boxNum });
    this.showTickets();
    com.tm('文本_升级').visible = !!next;
    // Counts steps, not tickets: with 10 steps needed and 3 made it says 7, and each step costs
    // `price.number` tickets.
    if (next) com.tm('文本_升级').fill({ count: next.consumeTimes - box.curProgress, level: next.level });
    com.tm('按钮_升级礼盒').tmc('变灰').isOn = !next;
    if (price) {
      com.tm('组件_通用_物品').updateByRefId(price.refId);
      com.tm('按钮_升级礼盒', '组件_通用_资源').updateByRefId(price.refId);
      com.tm('按钮_升级礼盒', '文本_需要数量').text = price.number;
    }
    this.showBadge();
  }

  private showTickets(): void {
    this.com.tm('文本_祝福券').fill({ count: this.owned });
  }

  private showBadge(): void {
    // Reads the number from the activity itself, so it doesn't matter which of the two badges has
    // changed.
    this.com.tmc('礼盒任务红点').selectedPage = this.getActivityCmd()?.remindNumber ? '显示' : '隐藏';
  }

  private showTime(seconds: number): void {
    this.com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr2(seconds) });
    // Zero seconds left means that the box can be taken, as in `take`, which lets the very second
    // of `readyTime` pass.
    this.com.tmc('是否领取').isOn = !seconds;
  }

  private look(level: number): void {
    const row = this.levels.find((each) => each.level === level);
    // There is no row before the tables have come, and then `untilLoaded` is called instead of
    // opening the panel.
    this.whileLive(() => (row ? this.showContent({ refId: row.boxId, boxIcon: row.img }) : this.untilLoaded()));
  }

  // ---- What the player does ----

  private async improve(): Promise<void> {
    const { activityId, price } = this;
    // Without a price there are no levels yet, so the checks below would have nothing to go by.
    if (!price) return void this.untilLoaded();
    // Until then it may not count yet
    if (this.box.boxNum <= 0 && serverNow() >= this.readyTime) return Game.showTip(FW.G_W('没有可领取的礼盒'));
    if (!this.next) return Game.showTip(FW.G_W('礼盒已经满级'));
    // With 8 tickets and a step that costs 10, this offers the ticket for sale and sends no
    // request.
    if (price.number > this.owned) return this.buy(price.refId);
    const answer = await Game.AppNetwork.send('CmdActivityWelfareLevelUpReqMsg', { activityId }, this);
    if (!answer || this.isDestroyed()) return;
    // Compared before `show`, which overwrites `this.box` and would make both levels equal.
    const hasGrown = answer.level > this.box.level;
    this.show(answer);
    this.com.tm('组件_礼盒').getTransition('t1').play();
    Game.CtrlMgr.CtrlMusic.playSound(hasGrown ? 'tupochenggong' : 'wupinshiyong');
  }

  private async buy(ticket: number): Promise<void> {
    (await Game.CtrlMgr.getCtrlShopl())?.showPanelBuyItemDoBuyByRefId(ticket);
  }

  private async take(): Promise<void> {
    const { activityId } = this;
    // Time is checked first, so a player who comes early with no box is told about the time.
    if (serverNow() < this.readyTime) return Game.showTip(FW.G_W('领取时间未到'));
    if (this.box.boxNum <= 0) return Game.showTip(FW.G_W('没有可领取的礼盒'));
    const answer = await Game.AppNetwork.send('CmdActivityWelfareBoxGetReqMsg', { activityId });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    // The rewards above are shown even if the page has gone; drawing the box again needs the page.
    if (!this.isDestroyed()) this.show(answer);
  }
}

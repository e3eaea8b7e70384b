/*
 * Runs the page on which prayers bring, raise or replace a ball. ask loads the tables once and the
 * ball from the server, and show draws it; prices, rewards and windows are all worked out from
 * these two. Prayers and claims pass through start, which holds them back until the ball is known
 * and nothing is playing. buy and tryFree then ask the player, and prayNow sends the request,
 * plays the movements and ends in show. Rewards are claimed in another window, whose answer
 * reaches this page through a socket listener.
 */
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { askUnlessTold } from '../../script/controller/tip/askUnlessTold';
import { Game } from '../../script/Game';
import type { ActivitySetting } from '../../script/model/activity/RefActivityData';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import { TabDraw } from '../draws/TabDraw';
import { pageOf } from './balls';
import type { Ball, BallChance, BallRow } from './balls';

const STARS = [1, 2, 3] as const;
/** Milliseconds between two stars that light up. */
const BETWEEN_STARS = 180;

interface Tables {
  readonly balls: readonly BallRow[];
  readonly chances: readonly BallChance[];
  /** Of the first prayer of a round, and of the next ones by the stars of the ball. */
  readonly price: Goods;
  readonly raisePrices: readonly number[];
  /** Of so many prayers in a row one raises the ball. */
  readonly raiseTries: number;
  /** That a single one does, of 1. */
  readonly raiseChance: number | undefined;
  /** For a ball that has no rewards of its own. */
  readonly otherwise: GoodsList;
}

/**
 * Prayers bring a ball of light, whose colour and stars tell what it is worth. Paid ones raise it; a free one may end the round
 * with another ball.
 */
export class TabActivityStarPray extends TabDraw {
  static override readonly __cname: string = 'TabActivityStarPray';

  override _explainKey = 'xinghuiqifu';

  private tables: Tables | undefined;
  private ball: Ball | undefined;
  /**
   * When off, only the gathering of lights is left out; the movement of the ball itself and the
   * stars still play.
   */
  private isAnimated = true;

  getPoolUrl() {
    return 'ui://activityStarPray/组件_活动_星辰祈福' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    // The price is read at the tap and not when the page is set up. tables is there by then, since
    // start insists on a ball and ask sets the tables before it.
    com.tm('按钮_开始').setClick(this, () => this.start(() => this.buy(this.tables!.price.number)));
    com.tm('按钮_高级').setClick(this, () => this.start(() => this.buy(this.raisePrice)));
    com.tm('按钮_免费').setClick(this, () => this.start(() => this.tryFree()));
    com.tm('按钮_领取').setClick(this, () => this.start(() => this.showClaim()));
    com.tm('按钮_商店').setClick(this, this.showShop);
    com.tm('按钮_预览').setClick(this, this.showRewards);
    com.tm('按钮_通用_问号2').setClick(this, this.showChances);
    com.tm('按钮_通用_勾选').setClick(this, this.toggleAnimation);
    com.tm('按钮_通用_勾选').tmc('勾选').selectedPage = '不勾选';
    this.com.tm('组件_星辰祈福_表现', '球').tmc('颜色').selectedPage = '无';
    // The window in which it is claimed has asked
    NetSocket.msgEventProxy.addListener('CmdActivityStarPrayRewardRspMsg', this, (ball) => this.play(() => this.show(ball, 0)));
  }

  /** A window that closes has changed nothing here, and the one for rewards would open again. */
  override becomeTop(): void {}

  protected isOpen(): boolean {
    return this.checkIsOpen();
  }

  protected override leave(): void {
    Game.showTip(FW.G_W('活动已结束'));
    super.leave();
  }

  protected showPlaying(isPlaying: boolean): void {
    this.com.tmc('表现中').isOn = isPlaying;
  }

  // ---- What the server tells ----

  protected async ask(): Promise<void> {
    const { activityId } = this;
    // The tables are kept after the first time, so later calls ask only for the ball.
    const [tables, ball] = await Promise.all([
      this.tables ?? this.loadTables(),
      Game.AppNetwork.sendQuiet('CmdActivityStarPrayInfoReqMsg', { activityId }, this),
    ]);
    if (this.isDestroyed()) return;
    this.tables = tables;
    // If either is missing nothing is drawn. As long as there has been no ball, the next tap on a
    // prayer makes start load again.
    if (tables && ball) await this.show(ball, 0);
  }

  private async loadTables(): Promise<Tables | undefined> {
    const names = ['starPray', 'starPrayConfig', 'starPrayWeight'];
    const data = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, names);
    // Without data this is an empty map, which leaves price undefined below.
    const settings = new Map(data?.getData<ActivitySetting>('starPrayConfig')?.map(({ key, value }) => [key, value]));
    const [price] = (settings.get('firstPrayConsume') ?? []) as GoodsList;
    // Without a first price no cost could be shown. The tables then count as not loaded, and the
    // next ask tries again.
    if (!data || !price) return undefined;
    return {
      balls: data.getData<BallRow>('starPray') ?? [],
      chances: data.getData<BallChance>('starPrayWeight') ?? [],
      price,
      raisePrices: settings.get('advancePrayConsume') as number[],
      raiseTries: settings.get('advancePrayMaxTimes') as number,
      raiseChance: settings.get('advancePrayChance') as number | undefined,
      otherwise: settings.get('guaranteeReward') as GoodsList,
    };
  }

  private get row(): BallRow | undefined {
    // Colour and star must both match. There is no row before the first prayer, nor for a ball
    // that the table does not list.
    return this.tables?.balls.find(({ color, star }) => color === this.ball?.color && star === this.ball.star);
  }

  private get rewards(): GoodsList {
    const { row } = this;
    // First rewards have to stand in front, as PanelStarPrayReward tells the two kinds apart by
    // their position.
    return row ? [...row.firstReward, ...(row.secondReward ?? [])] : (this.tables?.otherwise ?? []);
  }

  private get raisePrice(): number {
    // Prices are listed by star: a ball with 2 stars uses index 1. Without a ball the first price
    // is taken, and a star outside the list gives 0.
    return this.tables!.raisePrices[(this.ball?.star ?? 1) - 1] ?? 0;
  }

  /** So many of its stars are lit already. */
  private async show(ball: Ball, lit: number): Promise<void> {
    // Set before anything is drawn, as raisePrice and rewards below read it.
    this.ball = ball;
    const { com, tables } = this;
    const { advanceFailTimes, color, mustReward, star } = ball;
    // No colour is the state before a round has brought a ball, and mustReward the one in which
    // only the claim is left.
    com.tmc('状态').selectedPage = !color ? '开始' : mustReward ? '空' : '进行中';
    com.tmc('奖励').selectedPage = color ? 'yes' : 'no';
    com.tm('组件_星辰祈福_表现', '球').tmc('颜色').selectedPage = pageOf(color);
    this.showPrice('按钮_开始', tables!.price.number);
    this.showPrice('按钮_高级', this.raisePrice);
    // Tries left until a raise is certain: with raiseTries at 10 and 3 failures it shows 7.
    com.tm('文本_成功次数').fill({ num: tables!.raiseTries - advanceFailTimes });
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, color ? this.rewards : []);
    // Awaited so that the reward window opens only after the last star. It stays closed if the
    // player has left the page by then.
    await this.lightStars(star, lit);
    // The round is over
    if (color && mustReward && this.isEnter && !this.isDestroyed()) void this.showClaim();
  }

  private showPrice(name: '按钮_开始' | '按钮_高级', price: number): void {
    const button = this.com.tm(name);
    button.tm('组件_通用_资源').updateByRefId(this.tables!.price.refId);
    button.tm('文本_需要数量').text = price;
  }

  private async lightStars(count: number, lit: number): Promise<void> {
    const prayer = this.com.tm('组件_星辰祈福_表现');
    // Stars that were lit stay on without a movement, and the others go dark first. From 1 star to
    // 3, star 1 stays and the loop below lights 2 and 3; from 3 to 1, only star 1 stays and the
    // loop has nothing to do.
    for (const n of STARS) prayer.tm(`星${n}`).tmc('亮').isOn = n <= Math.min(count, lit);
    for (const n of STARS.slice(lit, count)) {
      prayer.tm(`星${n}`).getTransition('t0').play();
      Game.CtrlMgr.CtrlMusic.playSound('dianliang');
      await FW.Task.delay(BETWEEN_STARS);
      // The page can be closed during the delay, and the remaining stars would then have nowhere
      // to light up.
      if (this.isDestroyed()) return;
    }
  }

  // ---- Prayers ----

  /** Before the server has told of the ball nobody knows what a prayer costs. */
  private start(step: () => unknown): void {
    // This tap only loads. The step is not run afterwards, so the player taps again with the price
    // in view.
    if (!this.ball) void this.untilLoaded();
    else if (this.isPlaying) Game.showTip(FW.G_W('正在祈福中，请稍后'));
    else step();
  }

  private buy(price: number): void {
    // Too little of the currency ends it here, before the question is put.
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKById(price, this.tables!.price.refId, true)) return;
    askToSpend(TabActivityStarPray.__cname, FW.G_W('是否消耗{0}钻石进行祈福？', price), () => this.pray(true), price);
  }

  private tryFree(): void {
    const tip = FW.G_W('免费祈福获得不同颜色星辉后，星级会降低且结束本轮祈福活动，是否确定继续？');
    void askUnlessTold('prayForFree', tip, () => this.pray(false), { isDouble: false });
  }

  private async pray(isAdvance: boolean): Promise<void> {
    // The question may be answered when the page is already gone. play keeps other steps out until
    // the prayer has ended.
    if (!this.isDestroyed()) await this.play(() => this.prayNow(isAdvance));
  }

  private async prayNow(isAdvance: boolean): Promise<void> {
    // The old ball is kept for comparison, as show replaces it only at the end.
    const { activityId, ball: before } = this;
    const ball = await Game.AppNetwork.send('CmdActivityStarPrayReqMsg', { activityId, isAdvance }, this);
    // Nothing has moved yet, so a refused prayer leaves the page as it was.
    if (!ball || this.isDestroyed()) return;
    const isSameColor = before?.color === ball.color;
    const isSame = isSameColor && before?.star === ball.star;
    await this.gather();
    if (this.isDestroyed()) return;
    // For another colour the old stars go out before the ball changes, and show lights all the new
    // ones. With the same colour they stay, so that a step from 2 stars to 3 lights only the
    // third.
    if (!isSameColor) await this.lightStars(0, 0);
    this.com.tm('组件_星辰祈福_表现', '球').tmc('颜色').selectedPage = pageOf(ball.color);
    // A ball that has changed neither colour nor star gets a movement of its own.
    await this.move(isSame ? 't2' : 't1');
    if (!this.isDestroyed()) await this.show(ball, isSameColor ? (before?.star ?? 0) : 0);
  }

  /** Lights come together for the next ball. */
  private async gather(): Promise<void> {
    Game.CtrlMgr.CtrlMusic.playSound(this.isAnimated ? 'zhuzigundong' : 'zhuzichuxian');
    if (this.isAnimated) await this.move('t0');
  }

  /** Ends in time also when the player has left the page, where nothing moves. */
  private async move(name: 't0' | 't1' | 't2'): Promise<void> {
    const move = this.com.tm('组件_星辰祈福_表现').getTransition(name);
    move.play();
    // Waits for the length of the movement and not for a signal that it has ended.
    await FW.Task.delay(move.length);
  }

  private toggleAnimation(): void {
    this.isAnimated = !this.isAnimated;
    // The tick means that the animation is skipped, so it is the reverse of isAnimated.
    this.com.tm('按钮_通用_勾选').tmc('勾选').selectedPage = this.isAnimated ? '不勾选' : '勾选';
  }

  // ---- Windows ----

  private async showClaim(): Promise<void> {
    // Without a row for the ball, ref is undefined and the rewards are the fallback ones; the
    // window then asks for no limits.
    const { activityId, rewards: tlReward, row: ref } = this;
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelStarPrayReward({ activityId, tlReward, ref });
  }

  private async showShop(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivity())?.showPanelStarPrayShop(this.button);
  }

  private async showRewards(): Promise<void> {
    const { activityId } = this;
    // This window and the one for chances need only the tables, not the ball. They do not pass
    // through start and so open during a prayer too.
    if (!this.tables && !(await this.untilLoaded())) return;
    const { tables } = this;
    if (tables) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelStarPrayShow({ activityId, tlRefData: tables.balls });
  }

  private async showChances(): Promise<void> {
    if (!this.tables && !(await this.untilLoaded())) return;
    // Read again after the wait, which may have ended without tables.
    const { tables } = this;
    if (tables) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelStarPrayGailv(tables);
  }
}

/*
 * Shows ten prizes and draws them for diamonds or, at times, for nothing. A tap on a paid button
 * goes through the checks and the question in `buy`, while the free one goes straight to `draw`;
 * both end in `drawNow`, which asks the server, shows the new state, runs the light and opens the
 * reward panel. The prizes have to be read before the first draw, because the server answers with
 * ids that are looked up among them. Counts and the time of the free draw come from the server,
 * and a countdown renews the texts.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { LuckyTreasureConfig } from '../../script/ref/rows/activities';
import type { Goods } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { prizeLight } from '../draws/prizeLight';
import { TabDraw } from '../draws/TabDraw';

const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

interface Prize {
  readonly id: number;
  readonly weight: number;
  readonly goods: Goods;
  readonly name: string;
}

/**
 * Only keys that begin with one of these three words are accepted, which keeps the result a
 * number. A setting that is absent counts as 0.
 */
const setting = (key: keyof LuckyTreasureConfig & `${'consume' | 'draw' | 'guarantee'}${string}`): number =>
  Game.RefMgr.RefLuckyTreasureConfig.setting(key) ?? 0;

/** Draws for diamonds, of which one is free now and then. A light runs over all prizes to the one that was won. */
export class TabLuckyTreasure extends TabDraw {
  static override readonly __cname: string = 'TabLuckyTreasure';

  private prizes: readonly Prize[] = [];
  /**
   * The slot is looked up when the light asks for it, so this field needs no finished page.
   */
  private readonly light = prizeLight(PLACES.length, (place) => this.slot(place));
  private drawTimes = 0;
  /** In seconds; 0 without a free draw. */
  private nextFree = 0;

  getPoolUrl() {
    return 'ui://activityLuckyTreasure/组件_活动_幸运夺宝' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const { timeEnd, timeStart } = Game.ModelMgr.ModelLuckyTreasure.getTimeStartEnd();
    // The model tells milliseconds, whereas the period and the countdown take seconds.
    this.showPeriod({ startTime: timeStart / 1000, endTime: timeEnd / 1000 });
    this.showPrizes();
    com.tm('组件_进度').max = setting('guaranteeTimes');
    com.tm('按钮_通用_问号').setClick(this, this.showChances);
    com.tm('按钮_免费').setClick(this, () => this.draw(0));
    for (const [count, key] of [
      [1, 'consumePerTime'],
      [10, 'consumeTenTimes'],
    ] as const) {
      const paid = com.tm(`按钮_${count}`);
      const price = setting(key);
      paid.tm('组件_通用_资源').updateByKey(RefGame.keyDiamond);
      paid.tm('文本_需要数量').text = price;
      paid.setClick(this, () => this.buy(count, price));
    }
    countdown(this, { until: () => timeEnd / 1000, tick: this.showTimes });
  }

  /** What was won is the player's already. */
  override exit(): void {
    this.light.stop();
  }

  protected isOpen(): boolean {
    return Game.ModelMgr.ModelLuckyTreasure.checkIsOpen();
  }

  protected showPlaying(isPlaying: boolean): void {
    this.com.tmc('表现中').isOn = isPlaying;
  }

  protected async ask(): Promise<void> {
    const state = await Game.AppNetwork.sendQuiet('CmdLuckyTreasureInfoReqMsg', {}, this);
    if (!state || this.isDestroyed()) return;
    // An index of 0, or none, lights the first place.
    this.light.light(state.lastIndex || 1);
    this.showState(state);
  }

  private slot(place: number) {
    return this.com.tm(`组件_幸运夺宝_项${place as (typeof PLACES)[number]}`);
  }

  private showPrizes(): void {
    const { RefGoods, RefLuckyTreasure } = Game.RefMgr;
    this.prizes = RefLuckyTreasure.getTlRef().map(({ data: { goodsName, id, reward, weight } }) => {
      // A prize is shown and handed out by the first of its goods alone.
      const goods = reward[0]!;
      return { id, weight, goods, name: goodsName ?? RefGoods.getRef(goods.refId)?.name ?? '' };
    });
    for (const { goods, id, name } of this.prizes) {
      // The view has slots for ids 1 to 10. An id beyond them ends the loop, so later prizes
      // aren't filled in either, though all stay in `prizes`.
      if (!PLACES.some((place) => place === id)) {
        this.error(`There is no place ${id} for a prize`);
        break;
      }
      const content = this.slot(id).tm('内容');
      content.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
      content.tm('文本_名字').text = name;
    }
    const promised = this.prizes.find(({ id }) => id === setting('guaranteeRewardId'));
    if (promised) this.com.tm('文本_额外奖励').text = `${promised.name} x${promised.goods.number}`;
  }

  private async showChances(): Promise<void> {
    const chances = this.prizes.map(({ goods, name, weight }) => ({
      goodsName: `${name} x${goods.number}`,
      proabaility: weight,
    }));
    await (await Game.CtrlMgr.getCtrlHero())?.showPanelProbability(chances);
  }

  private get left(): number {
    // Never below 0, even if the limit is lower than the draws already made.
    return Math.max(0, setting('drawLimitTimes') - this.drawTimes);
  }

  private showState({ drawTimes, nextFreeTime }: { readonly drawTimes: number; readonly nextFreeTime?: number }): void {
    const { com } = this;
    Object.assign(this, { drawTimes, nextFree: nextFreeTime ?? 0 });
    com.tm('文本_可夺宝次数').fill({ count: this.left });
    com.tmc('没有次数').isOn = !this.left;
    // Progress starts over with each guarantee: if it comes every 10 draws, 23 draws show 3.
    com.tm('组件_进度').value = drawTimes % setting('guaranteeTimes');
    this.showTimes();
  }

  private showTimes(): void {
    const { com } = this;
    const now = serverNow();
    const { timeEnd } = Game.ModelMgr.ModelLuckyTreasure.getTimeStartEnd();
    // Without draws left, a free one doesn't count. A time in the past still does: it means that
    // the free draw is ready.
    const hasFree = this.left > 0 && this.nextFree > 0;
    // At 1000 with a free draw due at 1060 this is 60, and the button stays hidden; from 1060 on
    // it is 0 and the button appears.
    const wait = Math.max(0, this.nextFree - now);
    com.tm('文本_活动倒计时').text = TimeUtil.timeSec2HMSStr(Math.max(0, Math.floor(timeEnd / 1000) - now));
    com.tm('文本_免费倒计时').text = hasFree ? TimeUtil.timeSec2HMSStr(wait) : '';
    com.tmc('没有免费').isOn = !hasFree;
    com.tmc('免费').isOn = hasFree && !wait;
  }

  private buy(count: 1 | 10, price: number): void {
    if (this.isPlaying) return;
    // Ten draws need ten left: with 5 left the player gets the tip, and neither the price check
    // nor the question follows.
    if (this.left < count) Game.showTip(FW.G_W('今日夺宝次数不足'));
    else if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true))
      askToSpend(this.className, FW.G_W('确认花费{0}钻石夺宝{1}次吗？', price, count), () => this.draw(count), price);
  }

  private async draw(count: 0 | 1 | 10): Promise<void> {
    // The question may be answered after the page has gone; then nothing is sent or spent.
    if (!this.isDestroyed()) await this.play(() => this.drawNow(count));
  }

  /**
   * A `count` of 0 stands for the free draw.
   */
  private async drawNow(count: 0 | 1 | 10): Promise<void> {
    const isTenTimes = count === 10;
    const answer = await Game.AppNetwork.send('CmdLuckyTreasureDrawReqMsg', { isTenTimes, isFree: !count });
    // After a refusal the page keeps its state, and no panel opens.
    if (!answer) return;
    // The page may have been destroyed during the request. The reward panel below opens
    // nevertheless.
    if (!this.isDestroyed()) {
      this.showState(answer);
      // Whoever has left the page meanwhile only learns what he has won
      if (!isTenTimes && answer.lastIndex && this.isEnter) await this.light.run(answer.lastIndex);
    }
    // Ids without a prize drop out, and repeated ones stay: [3, 3] gives the goods of prize 3
    // twice.
    const won = answer.tlRewardIds.flatMap((won) => this.prizes.find(({ id }) => id === won)?.goods ?? []);
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(won);
  }
}

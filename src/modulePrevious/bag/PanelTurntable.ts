import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import { Spin } from './Spin';

const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
/** Frames between two ticks of the wheel. */
const TICK = 2;

interface Wheel {
  readonly boxRefId: number;
  /** Runs whenever boxes have been opened. */
  readonly callback?: (() => unknown) | undefined;
}

/** A box whose prize a wheel tells. */
export class PanelTurntable extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTurntable';

  private wheel!: Wheel;
  /** What stands on the wheel, and what may come besides. */
  private prizes: readonly Goods[] = [];
  private readonly spin = new Spin();
  private place: number | undefined;
  /** Won, and not shown yet. */
  private rewards: GoodsList | undefined;

  getPoolUrl() {
    return 'ui://bagTurntable/组件_转盘_主' as const;
  }

  init(wheel: Wheel): void {
    const view = this.com.tm('组件_转盘');
    this.wheel = wheel;
    view.tm('按钮_1次').setClick(this, this.onTurntable, [1]);
    view.tm('按钮_10次').setClick(this, this.onTurntable, [10]);
    this.updateBoxItems();
    this.updateTimes();
    clock.frameLoop(TICK, this, this.loop);
  }

  /** What was won is the player's already: he sees it also if he doesn't wait for the wheel. */
  override release(): void {
    clock.clear(this, this.loop);
    this.showRewards();
  }

  private updateBoxItems(): void {
    const rows = Game.RefMgr.RefItemTreasurePro.get(this.wheel.boxRefId, false) ?? [];
    this.prizes = rows.map(({ data }) => ({ refId: data.refId, number: data.randomNum[0] }));
    for (const place of PLACES) {
      const slot = this.com.tm('组件_转盘', `组件_物品${place}`);
      const prize = this.prizes[place - 1];
      slot.tmc('选中').isOn = false;
      if (prize) slot.tm('组件_通用_物品').updateByRefId(prize.refId, prize.number);
      else slot.tm('组件_通用_物品').resetItem();
    }
  }

  private get held(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.wheel.boxRefId);
  }

  private updateTimes(): void {
    this.com.tm('文本_剩余宝箱').fill({ count: this.held });
  }

  private async onTurntable(num: number): Promise<void> {
    const { boxRefId: refId, callback } = this.wheel;
    if (this.spin.isRunning) return;
    if (this.held < num) return Game.showTip(FW.G_W('宝箱不足，无法开启'));
    const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num });
    if (!answer) return;
    this.rewards = answer.cmdGoodsList?.tlCmdGoods;
    const place = this.placeOf(this.rewards ?? [], num);
    if (place && !this.isDestroyed()) this.spin.start(place);
    else this.showRewards();
    callback?.();
    if (!this.isDestroyed()) this.updateTimes();
  }

  /** Of one of the rewards, if possible of one that stands on the wheel only once. Amounts of several draws are sums. */
  private placeOf(rewards: GoodsList, num: number): number | undefined {
    const { prizes } = this;
    const single = rewards.filter(({ refId }) => prizes.filter((prize) => prize.refId === refId).length === 1);
    const candidates = single.length ? single : rewards;
    const chosen = candidates[Math.floor(Math.random() * candidates.length)];
    const found = prizes.findIndex(({ number, refId }) => refId === chosen?.refId && (num > 1 || number === chosen.number));
    return found >= 0 && found < PLACES.length ? found + 1 : undefined;
  }

  private loop(): void {
    const step = this.spin.tick();
    if (step === 'end') this.showRewards();
    else if (step) this.light(step);
  }

  private light(place: number): void {
    const slotOf = (at: number) => this.com.tm('组件_转盘', `组件_物品${at}` as '组件_物品1');
    if (this.place) slotOf(this.place).tmc('选中').isOn = false;
    slotOf(place).tmc('选中').isOn = true;
    this.place = place;
  }

  private showRewards(): void {
    const { rewards } = this;
    this.rewards = undefined;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(rewards);
  }
}

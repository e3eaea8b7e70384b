import { PresentPanel } from '../../script/controller/tip/rewards/PresentPanel';
import type { Received } from '../../script/controller/tip/rewards/Received';
import { countUp } from '../../script/controller/hud/gains/runUp';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import type { Battle, BattleParam } from '../battle/Battle';
import { leave } from './leave';

/** Tells how a fight has ended. Whoever closes it leaves the fight. */
export abstract class ResultPanel extends PresentPanel {
  static override readonly __cname: string = 'ResultPanel';

  protected battle!: Battle;
  protected readonly sound: string = 'zhandoushengli';

  init(battle: Battle): void {
    this.battle = battle;
    this.show(battle.otherParam ?? {});
  }

  protected abstract show(param: BattleParam): void;

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound(this.sound);
  }

  protected showSpoils(goods: readonly Received[] = []): void {
    const com = this.com as ViewAt<'ui://battleFinish/gcom_battle_win'>;
    com.tmc('奖励').isOn = !!goods.length;
    this.unwrap(goods);
  }

  /** Why it has ended so. Only fights for land tell it. */
  protected showPower(power: BattleParam['power']): void {
    const com = this.com as ViewAt<'ui://battleFinish/gcom_battle_fail'>;
    com.tmc('战力').isOn = !!power;
    if (power) com.tm('文本_战力').fill(power);
  }

  protected override renderItem(index: number, item: ViewAt<'ui://common/组件_获得物品'>, goods: Received): void {
    super.renderItem(index, item, goods);
    const cell = item.tm('组件_通用_物品');
    if (!goods.numberStr) countUp(this, 0, goods.number, (now) => cell.setCount(now));
  }

  override async closePanel(): Promise<void> {
    if (!leave(this.battle)) return;
    this.onLeave();
    await super.closePanel();
  }

  /** The fight stays. */
  protected closeOnly(): Promise<void> {
    return super.closePanel();
  }

  /** The player goes back to where he was. */
  protected onLeave(): void {}
}

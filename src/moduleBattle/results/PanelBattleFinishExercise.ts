import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { Received } from '../../script/controller/tip/rewards/Received';
import type { BattleParam } from '../battle/Battle';
import { ResultPanel } from './ResultPanel';

/** An exercise counts by the damage: nobody loses it. */
export class PanelBattleFinishExercise extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishExercise';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_finish演习' as const;
  }

  protected show({ curDamage, tlCmdGoods = [] }: BattleParam): void {
    const { com } = this;
    const damage = curDamage || '0';
    const isPaid = tlCmdGoods.length > 0 && !BigNumberUtil.isEqualTo(damage, 0);
    com.tm('文本_伤害').text = BigNumberUtil.shotNumber(damage);
    for (const name of ['特效', '奖励'] as const) com.tmc(name).isOn = isPaid;
    com.tm('按钮_确定').setClick(this, this.closePanel);
    this.appear();
    if (isPaid)
      com
        .tm('组件_宝箱特效')
        .getTransition('t0')
        .play(() => this.openChest(tlCmdGoods));
  }

  private openChest(goods: readonly Received[]): void {
    if (this.isDestroyed()) return;
    this.com.tmc('特效').selectedPage = '无';
    this.showGoods(goods);
  }
}

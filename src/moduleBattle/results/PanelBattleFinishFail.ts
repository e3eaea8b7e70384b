import type { BattleParam } from '../battle/Battle';
import { showHints } from './hints';
import { ResultPanel } from './ResultPanel';

/** Tells what the fight has brought nevertheless, or else how the player becomes stronger. */
export class PanelBattleFinishFail extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishFail';

  protected override readonly sound = 'zhandoushibai';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_fail' as const;
  }

  protected show({ battleType, power, tlCmdGoods }: BattleParam): void {
    this.showPower(power);
    this.showSpoils(tlCmdGoods);
    showHints(this, this.com.tm('list_hint'), tlCmdGoods?.length ? undefined : (battleType ?? 'default'));
  }
}

import type { BattleParam } from '../battle/Battle';
import { ResultPanel } from './ResultPanel';

export class PanelBattleFinishWin extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishWin';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_win' as const;
  }

  protected show({ tlCmdGoods }: BattleParam): void {
    this.showSpoils(tlCmdGoods);
  }
}

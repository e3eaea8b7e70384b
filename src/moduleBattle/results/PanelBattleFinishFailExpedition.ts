import type { BattleParam } from '../battle/Battle';
import { offerFights } from './expedition';
import { showHints } from './hints';
import { ResultPanel } from './ResultPanel';

export class PanelBattleFinishFailExpedition extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishFailExpedition';

  protected override readonly sound = 'zhandoushibai';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_fail_远征' as const;
  }

  protected show(param: BattleParam): void {
    const { com } = this;
    offerFights(this, [com.tm('按钮_挑战'), com.tm('按钮_重播')], param);
    showHints(this, com.tm('list_hint'), 'expedition');
    this.appear();
  }
}

import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { localTimes } from '../../script/controller/tip/help/localTimes';
import { Game } from '../../script/Game';

/** The rules of the fight against the boss. */
export class PanelWorldBossDescription extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldBossDescription';

  getPoolUrl() {
    return 'ui://worldBoss/组件_世界boss_说明_主界面' as const;
  }

  init(): void {
    this.com.tm('文本_描述').text = localTimes(Game.RefMgr.RefHelp.getData('shijieBoss')?.text ?? '');
    this.com.tm('按钮_确定').setClick(this, () => void this.closePanel());
  }
}

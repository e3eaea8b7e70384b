import { FW } from '../framework/FW';
import { PresentPanel } from '../script/controller/tip/rewards/PresentPanel';
import type { Received } from '../script/controller/tip/rewards/Received';
import { Game } from '../script/Game';

interface Win {
  readonly chapterId: number;
  /** Nothing for a chapter that was finished before. */
  readonly goods: readonly Received[] | undefined;
  leave(): unknown;
}

export class PanelNewGameFinishWin extends PresentPanel {
  static override readonly __cname: string = 'PanelNewGameFinishWin';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_win_小游戏' as const;
  }

  init({ chapterId, goods = [], leave }: Win): void {
    const { com } = this;
    com.tm('文本_名字').text = FW.G_W('到达{0}', FW.G_W('秘境 {0}', chapterId));
    com.tmc('奖励').isOn = !!goods.length;
    com.tm('按钮_确定').setClick(this, this.closePanel);
    this.setCloseCallback(leave);
    this.unwrap(goods);
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('zhandoushengli');
  }
}

import { FW } from '../framework/FW';
import { AppGamePanelUsePool } from '../script/base/AppGamePanelUsePool';
import { Game } from '../script/Game';
import type { Danger } from './pieces/Role';

interface Defeat {
  readonly danger: Danger;
  again(): unknown;
  leave(): unknown;
}

/** What has happened, and what helps against it. */
const REASONS: Readonly<Record<Danger, readonly [reason: string, advice: string]>> = {
  monster: ['狼扑倒了他', '先用落石赶走它'],
  trap: ['他掉进了尖刺', '先让石板盖住缺口'],
  fire: ['火烧到了他', '先用水灭火'],
  water: ['水冲走了他', '等他离开再放水'],
  rock: ['落石砸中了他', '别让石头落到他头上'],
};

export class PanelNewGameFinishFail extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelNewGameFinishFail';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_fail_小游戏' as const;
  }

  init({ danger, again, leave }: Defeat): void {
    const { com } = this;
    const [reason, advice] = REASONS[danger];
    com.tm('文本_原因').text = FW.G_W(reason);
    com.tm('文本_提示').text = FW.G_W(advice);
    com.tm('按钮_挑战').setClick(this, this.end, [again]);
    com.tm('按钮_ 退出').setClick(this, this.end, [leave]);
    com.getTransition('t0').play();
  }

  private end(then: () => unknown): void {
    this.setCloseCallback(then);
    void this.closePanel();
  }

  /** Its figure moves by itself. */
  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('zhandoushibai');
  }
}

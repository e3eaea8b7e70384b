import { tween } from '../../../engine';
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { RefToolTip } from '../../ref/RefToolTip';

// Milliseconds until the bar begins to fill, and for which it does
const DELAY = 300;
const FILLING = 1000;

export interface NewLevel {
  readonly level: number;
}

/** Celebrates the player's new level. */
export class PanelPlayerlLevelUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerlLevelUp';

  getPoolUrl() {
    return 'ui://levelUp/组件_升级提示' as const;
  }

  init({ level }: NewLevel): void {
    const { com } = this;
    com.tmc('位置').selectedPage = '0';
    com.tm('特效2').visible = false;
    com.tm('文本_提示').text = FW.G_W('tip：{0}', RefToolTip.getRandomTips() ?? '');
    com.tm('特效', 'number').text = level;
    com.tm('特效').getTransition('t0').play();
    const bar = com.tm('进度条');
    bar.value = 0;
    tween(bar, { value: bar.max }, FILLING, { delay: DELAY, ease: 'strongOut', done: () => this.shine() });
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }

  private shine(): void {
    if (this.isDestroyed()) return;
    const stars = this.com.tm('特效2');
    stars.visible = true;
    stars.getTransition('t0').play();
  }

  override release(): void {
    this.com.tm('特效').getTransition('t0').stop();
  }
}

import { clock, guarded } from '../../../engine';
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { CLOUDS_CLOSE } from './hud';

/** Frames in which what has come is drawn first: they take so long that the clouds would be gone with the next one. */
const FIRST_LOOK = 3;

/** Clouds that cover all there is while one scene takes the place of another. */
export class PanelMainWorldChange extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMainWorldChange';
  override hasBackground = false;

  isParting = false;
  private waiting: (() => unknown)[] = [];

  getPoolUrl() {
    return 'ui://worldCityChangeAni/组件_主城世界_切换动画' as const;
  }

  init(): void {
    this.com.toFull().toCenterParent(FW.GameSceneMgr.cloudTipRoot);
    Game.stopMusicBg();
  }

  override release(): void {
    this.tell();
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('qiehuanchangjing');
  }

  override playCloseMusic(): void {}

  /** Completes once nothing can be seen any more. */
  async playClose(): Promise<void> {
    this.isParting = false;
    clock.clear(this, this.part);
    // The player may tap again while they part
    this.com.touchable = true;
    this.com.getTransition('t1').stop();
    this.com.getTransition('t0').play();
    await FW.Task.delay(CLOUDS_CLOSE);
  }

  /** Shows what has come meanwhile, and then tells whoever waits for it. */
  playOpen(callback?: () => unknown): void {
    if (callback) this.waiting.push(callback);
    if (this.destroying) this.tell();
    else if (!this.isParting) {
      this.isParting = true;
      this.com.touchable = false;
      clock.frameOnce(FIRST_LOOK, this, this.part);
    }
  }

  private part(): void {
    this.com.getTransition('t1').play(() => {
      this.tell();
      void this.closePanel();
    });
  }

  private tell(): void {
    for (const callback of this.waiting.splice(0)) guarded(callback, null);
  }
}

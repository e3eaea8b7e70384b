/*
 * Plays fireworks with their sound over the map while the HUD is hidden, then fades out and hands
 * over to a panel with the goods. Two timers drive it: after 6000 ms the HUD returns and the fade
 * begins, after 7000 ms the reward panel is asked for and this one closes. Closing early goes
 * through release, which clears both timers, the fade and the sound.
 */
import { clock, tween } from '../../../engine';
import type { Tween } from '../../../engine';
import type { CmdGoodsList } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { Component } from '../../../uikit';

const SOUND = 'yanhua';
// Milliseconds
const SHOW = 6000;
const FADE = 1000;

export interface Fireworks {
  readonly cmdGoodsList?: CmdGoodsList | null | undefined;
}

/** Fireworks over the whole map, which leave something behind. */
export class PanelSpringFestivalFirewordsEff extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSpringFestivalFirewordsEff';

  private fading: Tween | undefined;
  private isHudHidden = false;

  getPoolUrl() {
    return 'ui://effect_huodong_xinnian/组件_世界_燃放烟花' as const;
  }

  init({ cmdGoodsList }: Fireworks): void {
    const { CtrlMusic, CtrlTip, CtrlUI } = Game.CtrlMgr;
    // A pooled view may come back with the alpha that its last fade left.
    this.com.alpha = 1;
    this.com.getTransition('t0').play();
    CtrlUI.setEmptyUI();
    this.isHudHidden = true;
    CtrlMusic.playSound(SOUND);
    clock.once(SHOW, this, () => {
      this.showHud();
      const view: Component = this.com;
      this.fading = tween(view, { alpha: 0.5 }, FADE);
    });
    clock.once(SHOW + FADE, this, () => {
      void CtrlTip.showPanelShowReward(cmdGoodsList?.tlCmdGoods);
      void this.closePanel();
    });
  }

  override release(): void {
    clock.clearAll(this);
    this.fading?.stop();
    this.com.getTransition('t0').stop();
    Game.CtrlMgr.CtrlMusic.stopSound(SOUND);
    this.showHud();
  }

  private showHud(): void {
    // The flag lets this act once for each opening, though the timer and release both call it.
    if (this.isHudHidden && Game.onWorld) void Game.CtrlMgr.CtrlUI.setWorldUI();
    this.isHudHidden = false;
  }
}

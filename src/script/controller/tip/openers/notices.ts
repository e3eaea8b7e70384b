import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { later } from '../../../later';
import { PanelBeforeLoginTip } from '../PanelBeforeLoginTip';
import type { BeforeLoginTip } from '../PanelBeforeLoginTip';

/** What the operator tells, and what keeps players out. */
export const openers = {
  async showPanelBeforeLoginTip(param: BeforeLoginTip): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBeforeLoginTip, param);
  },

  /** The operator's newest notice; without one, a toast may say so. Answers whether there was one. */
  async showPanelNotice(
    playSound: boolean,
    tipIfNone?: string,
    afterLogin = false,
    options?: { type: number },
  ): Promise<boolean> {
    const isShown = await later.notice.showPanelNotice(playSound, afterLogin, options);
    if (!isShown) void Game.CtrlMgr.CtrlTip.showTip(tipIfNone);
    return isShown;
  },
};

type Notices = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Notices {}
}

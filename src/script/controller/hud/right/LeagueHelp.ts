/*
 * Shows the help button while the red dot counts somebody, and sends a single request for all of
 * them when it is tapped. `update` follows the red dot in both directions, while `help` hides the
 * button itself after an answer.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { stopListening } from '../../../../framework/event/listening';
import { Game } from '../../../Game';
import { RedDotType } from '../../redDot/RedDotType';
import { showBadge, waiting } from '../badges';

/** Helps all who wait for it in the player's league, and is there only while somebody does. */
export class LeagueHelp {
  destroyed = false;

  constructor(private readonly com: ViewAt<'ui://main/组件_主UI_右UI'>) {
    com.tm('按钮_帮助').setClick(this, this.help);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDLeagueHelp, this, this.update);
    // The listener hears of later changes, so the present number is read once here.
    this.update();
  }

  destroy(): void {
    this.destroyed = true;
    stopListening(this);
  }

  private update(): void {
    const number = waiting(RedDotType.RDLeagueHelp);
    showBadge(this.com.tm('按钮_帮助'), number);
    this.com.tmc('帮助提示').isOn = !!number;
  }

  private async help(): Promise<void> {
    const helped = await Game.AppNetwork.send('CmdLeagueHelpOtherReqMsg', {}, this);
    if (!helped || this.destroyed) return;
    Game.showTip(FW.G_W(helped.helpTimes > 0 ? '帮助成功' : '暂时没有需要帮助的盟友'));
    // Hides the button even when nobody was helped; the next `update` shows it again if somebody
    // waits.
    this.com.tmc('帮助提示').select('否');
  }
}

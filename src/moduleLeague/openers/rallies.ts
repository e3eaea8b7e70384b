import { FW } from '../../framework/FW';
import { PanelLeagueBattleJoin } from '../rallies/PanelLeagueBattleJoin';
import type { ShownRally } from '../rallies/PanelLeagueBattleJoin';

export const openers = {
  /** One of the player's league. */
  async showPanelLeagueBattleJoin(rally: ShownRally): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelLeagueBattleJoin, rally);
  },
};

type Rallies = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Rallies {}
}

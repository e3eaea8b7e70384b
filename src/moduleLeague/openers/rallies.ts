/*
 * Opens the panel of a single rally, and declares that opener as a method of the league
 * controller.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelLeagueBattleJoin } from '../rallies/PanelLeagueBattleJoin';

export const openers = {
  /** One of the player's league. */
  showPanelLeagueBattleJoin: opens(PanelLeagueBattleJoin),
};

type Rallies = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Rallies {}
}

/*
 * Builds the opener for the ranking panel and merges its type into CtrlActivity, where the race
 * tab calls it.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelActivityNewServerFightRank } from './PanelActivityNewServerFightRank';

export const openers = {
  showPanelActivityNewServerFightRank: opens(PanelActivityNewServerFightRank),
};

type NewServerRace = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends NewServerRace {}
}

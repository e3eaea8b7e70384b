import { opens } from '../../framework/gsm/opens';
import { Game } from '../../script/Game';
import { PanelLeagueBattleAutoJoin } from './PanelLeagueBattleAutoJoin';
import { PanelLeagueBattleEnter } from './PanelLeagueBattleEnter';
import { PanelLeagueBattleJoin } from './PanelLeagueBattleJoin';
import { PanelLeagueBattleRecords } from './PanelLeagueBattleRecords';

const showList = opens(PanelLeagueBattleEnter);

export const openers = {
  /** All rallies of the player's league. Whoever has none is led to one first. */
  showPanelLeagueBattleEnter: async () => (Game.ModelMgr.ModelLeague.checkIsEnterLeague() ? showList() : undefined),
  /** One of them. */
  showPanelLeagueBattleJoin: opens(PanelLeagueBattleJoin),
  showPanelLeagueBattleRecords: opens(PanelLeagueBattleRecords),
  showPanelLeagueBattleAutoJoin: opens(PanelLeagueBattleAutoJoin),
};

type Rallies = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Rallies {}
}

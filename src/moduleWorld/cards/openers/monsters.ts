import { FW } from '../../../framework/FW';
import { PanelWorldFight24Info } from '../monsters/PanelWorldFight24Info';
import { PanelWorldJungleInfo } from '../monsters/PanelWorldJungleInfo';
import { PanelWorldRefugee } from '../monsters/PanelWorldRefugee';
import type { Tapped } from '../tapped';

export const openers = {
  /** Of a monster that one army can beat. */
  showPanelWorldJungleInfo: (tapped: Tapped) => FW.GamePanelMgr.addGamePanel(PanelWorldJungleInfo, tapped),

  /** Of a behemoth, for which a league gathers. */
  showPanelWorldFight24Info: (tapped: Tapped) => FW.GamePanelMgr.addGamePanel(PanelWorldFight24Info, tapped),

  /** Of a camp of travellers, for which a league gathers as well. */
  showPanelWorldRefugee: (tapped: Tapped) => FW.GamePanelMgr.addGamePanel(PanelWorldRefugee, tapped),
};

type Monsters = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Monsters {}
}

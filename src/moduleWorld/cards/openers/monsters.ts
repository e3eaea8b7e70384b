import { opens } from '../../../framework/gsm/opens';
import { PanelWorldFight24Info } from '../monsters/PanelWorldFight24Info';
import { PanelWorldJungleInfo } from '../monsters/PanelWorldJungleInfo';
import { PanelWorldRefugee } from '../monsters/PanelWorldRefugee';

export const openers = {
  /** Of a monster that one army can beat. */
  showPanelWorldJungleInfo: opens(PanelWorldJungleInfo),

  /** Of a behemoth, for which a league gathers. */
  showPanelWorldFight24Info: opens(PanelWorldFight24Info),

  /** Of a camp of travellers, for which a league gathers as well. */
  showPanelWorldRefugee: opens(PanelWorldRefugee),
};

type Monsters = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Monsters {}
}

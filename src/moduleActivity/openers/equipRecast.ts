import { opens } from '../../framework/gsm/opens';
import { PanelActivityEquipRecast } from '../equipRecast/PanelActivityEquipRecast';
import { PanelActivityEquipRecastSelect } from '../equipRecast/PanelActivityEquipRecastSelect';
import { PanelEquipRecastSelectNum } from '../equipRecast/PanelEquipRecastSelectNum';

export const openers = {
  showPanelActivityEquipRecast: opens(PanelActivityEquipRecast),
  showPanelActivityEquipRecastSelect: opens(PanelActivityEquipRecastSelect),
  showPanelEquipRecastSelectNum: opens(PanelEquipRecastSelectNum),
};

type Recasting = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Recasting {}
}

/*
 * Makes an opening method for each of the three recasting panels and merges their types into
 * CtrlActivity, so that callers can use them on that controller.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelActivityEquipRecast } from './PanelActivityEquipRecast';
import { PanelActivityEquipRecastSelect } from './PanelActivityEquipRecastSelect';
import { PanelEquipRecastSelectNum } from './PanelEquipRecastSelectNum';

export const openers = {
  showPanelActivityEquipRecast: opens(PanelActivityEquipRecast),
  showPanelActivityEquipRecastSelect: opens(PanelActivityEquipRecastSelect),
  showPanelEquipRecastSelectNum: opens(PanelEquipRecastSelectNum),
};

type Recasting = typeof openers;

/**
 * This adds the types only; the functions themselves are the values in openers.
 */
declare module '../CtrlActivity' {
  interface CtrlActivity extends Recasting {}
}

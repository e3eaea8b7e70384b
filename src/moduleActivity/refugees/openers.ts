/*
 * Makes the opener of the ruin list and adds its type to CtrlActivity.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelRefugeeList } from './PanelRefugeeList';

export const openers = { showPanelRefugeeList: opens(PanelRefugeeList) };

type Refugees = typeof openers;

/**
 * This adds types only; nothing happens here at run time.
 */
declare module '../CtrlActivity' {
  interface CtrlActivity extends Refugees {}
}

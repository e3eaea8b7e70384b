import { opens } from '../../framework/gsm/opens';
import { PanelActivityOpenTime } from './PanelActivityOpenTime';

export const openers = {
  /** Players vote for the time of a battle, or the king chooses it. */
  showPanelActivityOpenTime: opens(PanelActivityOpenTime),
};

type Capital = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Capital {}
}

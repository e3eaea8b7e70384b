import { FW } from '../../../../framework/FW';
import { PanelTip } from '../PanelTip';
import type { TipQuestion } from '../PanelTip';

/** Boxes that ask, or that want to be read. */
export const openers = {
  async showPanelTip<P>(question: TipQuestion<P>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTip, question);
  },
};

type Boxes = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Boxes {}
}

import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelTip } from '../boxes/PanelTip';
import type { TipQuestion } from '../boxes/PanelTip';
import { PanelTip2 } from '../boxes/PanelTip2';
import type { PricedQuestion } from '../boxes/PanelTip2';
import { PanelTip2Rich } from '../boxes/PanelTip2Rich';
import type { RichQuestion } from '../boxes/PanelTip2Rich';
import { PanelTip3 } from '../boxes/PanelTip3';
import type { SpendQuestion } from '../boxes/PanelTip3';
import { PanelTip4 } from '../boxes/PanelTip4';
import { PanelTipBuyDiamond } from '../boxes/PanelTipBuyDiamond';
import { PanelTipTest } from '../boxes/PanelTipTest';

/**
 * Boxes that ask, or that want to be read. One of a kind is open at a time: who asks while it is gets no answer. They complete
 * once they are open.
 */
export const openers = {
  /** False while the player answers a question that he doesn't want to be asked again. */
  ShowTip: true,

  async showPanelTip<P, L>(question: TipQuestion<P, L>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTip, question);
  },

  showFramePanelTip: opens(PanelTip, (tip: string) => ({ tip })),

  async showPanelTipTest<P, L>(question: TipQuestion<P, L>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTipTest, question);
  },

  hidePanelTip: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelTip),

  /** With a price on its buttons. */
  async showPanelTip2<P, L>(question: PricedQuestion<P, L>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTip2, question);
  },

  /** In two texts with markup. */
  async showPanelTip2RichParam<P, L>(question: RichQuestion<P, L>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTip2Rich, question);
  },

  /** Agrees at once for a player who doesn't want to be asked again. */
  async showPanelTip3(question: SpendQuestion): Promise<void> {
    const { isCheck, callback, callbackCaller } = question;
    if (isCheck) callback?.call(callbackCaller, true);
    else await FW.GamePanelMgr.addGamePanel(PanelTip3, question);
  },

  /** Taps beside it don't close it. */
  showPanelTip4: opens(PanelTip4),

  showPanelTipBuyDiamond: opens(PanelTipBuyDiamond),

  hidePanelTipBuyDiamond: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelTipBuyDiamond),
};

type Boxes = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Boxes {}
}

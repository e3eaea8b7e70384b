import { FW } from '../../../../framework/FW';
import * as flights from '../gains/flights';
import * as floating from '../gains/floating';
import { PanelPropertyAni } from '../gains/PanelPropertyAni';
import type { Burst } from '../gains/PanelPropertyAni';

/** What the player sees of what he wins or loses. */
export const openers = {
  ...flights,
  ...floating,

  async showPanelPropertyAni(burst: Burst): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelPropertyAni, burst);
  },
};

type Gains = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Gains {}
}

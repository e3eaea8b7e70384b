import { Game } from '../../../script/Game';
import type { Tapped } from '../tapped';

export const openers = {
  /** A fort of the war between servers. */
  async showPanelCrossServiceWorldInfo({ worldItem }: Tapped): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceWorldInfo(worldItem);
  },
};

type Forts = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Forts {}
}

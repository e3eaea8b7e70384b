import { opens } from '../../framework/gsm/opens';
import type { Component } from '../../uikit';
import { PanelCommanderRank } from './PanelCommanderRank';
import { PanelCommanderResTips } from './PanelCommanderResTips';

export const openers = {
  showCommanderRankPanel: opens(PanelCommanderRank),
  /** Beside the button that was tapped. */
  showCommanderResTipsPanel: opens(PanelCommanderResTips, (button: Component, words: string) => {
    const { x, y } = button.localToGlobal();
    return { minX: x, minY: y, maxX: x + button.width, maxY: y + button.height, words };
  }),
};

type DailyRaces = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends DailyRaces {}
}

/*
 * Makes both dragon panels available as methods of the activity controller. The declaration at the
 * end adds their types, so callers get checked arguments.
 */
import { opens } from '../../framework/gsm/opens';
import type { GoodsList } from '../../script/ref/rows/goods';
import { PanelMagicDragBoxReward } from './PanelMagicDragBoxReward';
import { PanelMagicDragonRank } from './PanelMagicDragonRank';

export const openers = {
  showPanelMagicDragonRank: opens(PanelMagicDragonRank),
  showPanelMagicDragBoxReward: opens(PanelMagicDragBoxReward, (ref: { readonly reward: GoodsList }) => ({ ref })),
};

type Dragon = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Dragon {}
}

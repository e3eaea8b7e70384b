import { opens } from '../../framework/gsm/opens';
import type { GoodsList } from '../../script/ref/rows/goods';
import { PanelMagicDragBoxReward } from '../magicDragon/PanelMagicDragBoxReward';
import { PanelMagicDragonRank } from '../magicDragon/PanelMagicDragonRank';

export const openers = {
  showPanelMagicDragonRank: opens(PanelMagicDragonRank),
  showPanelMagicDragBoxReward: opens(PanelMagicDragBoxReward, (ref: { readonly reward: GoodsList }) => ({ ref })),
};

type Dragon = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Dragon {}
}

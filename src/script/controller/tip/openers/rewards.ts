/*
 * Opens the windows that show goods, by handing a panel class and the data for its `init` to the
 * panel manager. Openers made by `opens` with a function first pack their arguments into that
 * data. The declaration at the end gives `CtrlTip` the type of the whole object.
 */
import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelUseItemNow } from '../../common/PanelUseItemNow';
import type { GoodsList } from '../../../ref/rows/goods';
import { PanelGoodsReward2 } from '../rewards/PanelGoodsReward2';
import { PanelShow } from '../rewards/PanelShow';
import type { GoodsToShow } from '../rewards/PanelShow';
import { PanelShowBagFragmentCompose } from '../rewards/PanelShowBagFragmentCompose';
import { PanelShowReward } from '../rewards/PanelShowReward';
import type { RewardExtras } from '../rewards/PanelShowReward';
import { PanelShowRewardMiddleTips } from '../rewards/PanelShowRewardMiddleTips';
import { PanelShowRewardOnlyRead } from '../rewards/PanelShowRewardOnlyRead';
import type { Received } from '../rewards/Received';

/** What the player has got, or may get. */
export const openers = {
  /** Sorts the goods, what is best last. While another reward is open, these aren't shown. */
  async showPanelShowReward(goods: readonly Received[] | undefined, data?: RewardExtras): Promise<PanelShowReward | undefined> {
    // Without goods no panel opens and `data.callback` isn't run from here. `PanelShowReward`
    // builds on that: after an empty box it runs the callback itself, and its call to this method
    // does nothing.
    return goods?.length ? FW.GamePanelMgr.addGamePanel(PanelShowReward, { tlCmdGoods: goods, data }) : undefined;
  },

  /** The same without what else follows from goods. */
  async showPanelShowRewardOnlyRead(
    goods: readonly Received[] | undefined,
    callBack?: () => unknown,
    caller?: object,
  ): Promise<PanelShowRewardOnlyRead | undefined> {
    // With no panel to close, `callBack` isn't run for an empty list.
    return goods?.length
      ? FW.GamePanelMgr.addGamePanel(PanelShowRewardOnlyRead, { tlCmdGoods: goods, callBack, caller })
      : undefined;
  },

  // `P` ties the callback's parameter to `callBackParam`; the panel itself handles both as
  // `unknown`.
  async showPanelShow<P>(shown: GoodsToShow<P>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelShow, shown);
  },

  showPanelShowRewardMiddleTips: opens(PanelShowRewardMiddleTips, (rewards: GoodsList, desc: string = '') => ({ rewards, desc })),

  showPanelGoodsReward: opens(PanelGoodsReward2, (ref: GoodsList, title?: string) => ({ ref, title })),

  showPanelShowBagFragmentCompose: opens(PanelShowBagFragmentCompose),

  showPanelUseItemNow: opens(PanelUseItemNow),
};

type Rewards = typeof openers;

/**
 * The type follows the object, so an opener added above needs no second declaration.
 */
declare module '../CtrlTip' {
  interface CtrlTip extends Rewards {}
}

/*
 * Shows two goods, the one given up and the one received for it, and fills their names into one
 * hint. It only displays what the caller passes in and sends no request.
 */
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { Goods } from '../../../ref/rows/goods';

export interface Exchange {
  readonly consume: Goods;
  readonly reward: Goods;
}

/** Tells what the player has got instead of something that he has already. */
export class PanelExChangeTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExChangeTips';

  getPoolUrl() {
    return 'ui://main/组件_主UI_转换提示' as const;
  }

  init({ consume, reward }: Exchange): void {
    const { com } = this;
    // A refId without a row gives an empty name, and the panel opens all the same.
    const nameOf = ({ refId }: Goods): string => Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    com.tm('组件_通用_物品1').updateByRefId(consume.refId, consume.number);
    com.tm('组件_通用_物品2').updateByRefId(reward.refId, reward.number);
    com.tm('文本_提示').fill({ consume: nameOf(consume), reward: nameOf(reward) });
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}

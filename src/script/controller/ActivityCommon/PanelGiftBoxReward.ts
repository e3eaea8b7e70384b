import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { RandomGoods } from '../../ref/rows/goods';
import type { Received } from '../tip/rewards/Received';

interface Box {
  readonly refId: number;
  readonly boxIcon: string;
}

/** Of what may come in several amounts, the most is told. */
function mostOf({ randomNum, randomNumMap, refId }: RandomGoods): Received[] {
  if (randomNum) return [{ refId, number: randomNum[1] }];
  return randomNumMap ? [{ refId, number: 0 }] : [];
}

/** What is in a gift box: some of it for certain, and one of several things besides. */
export class PanelGiftBoxReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGiftBoxReward';

  getPoolUrl() {
    return 'ui://activityGiftBox/组件_活动_福利礼盒_奖励预览' as const;
  }

  init({ boxIcon, refId: box }: Box): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const { RefItemTreasure, RefItemTreasurePro } = Game.RefMgr;
    const certain = RefItemTreasure.getData(box)?.fixedReward ?? [];
    const possible = RefItemTreasurePro.get(box, false) ?? [];
    com.tm('icon').url = RefGame.urlOf(boxIcon);
    com.tm('list1').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(certain.flatMap(mostOf));
    com.tm('list2').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(
      possible.map(({ data: { randomNum, refId } }) => ({ refId, number: randomNum[0] === randomNum[1] ? randomNum[0] : 0 })),
    );
  }
}

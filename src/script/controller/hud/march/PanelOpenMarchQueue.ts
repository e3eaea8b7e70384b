import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { QUEUE_TECH } from '../../../model/ModelMarch';
import type { Effect } from '../../../ref/rows/effects';
import { MarchQueueTipsType } from '../hud';

interface Offer {
  readonly words: string;
  /** Leads to where the player gets it. */
  go(): unknown;
}

const offers: Readonly<Record<MarchQueueTipsType, Offer>> = {
  [MarchQueueTipsType.TECH]: {
    words: '科研中心等级升至{0}级，马上额外增加一支行军队列',
    go: async () => (await Game.CtrlMgr.getCtrlTech())?.showPanelTech(),
  },
  [MarchQueueTipsType.MONTH_CARD]: {
    words: '现在购买月卡，马上额外增加一支出征队列',
    go: () => Game.CtrlMgr.CtrlCondition.onClickGotoKey('monthCard'),
  },
  [MarchQueueTipsType.TASK_TOKEN]: {
    words: '现在购买王者令牌，马上额外增加一支出征队列',
    go: () => Game.CtrlMgr.CtrlCondition.onClickGotoKey('ornament_1050005'),
  },
};

/** Where the tables don't tell. */
const USUAL_LEVEL = 25;

/** Level of the research centre that brings one. */
function researchLevel(): number {
  const count = (effects: readonly Effect[] = []): number =>
    Game.ModelMgr.ModelSystemEffectSub.getEffectNumberByEffect('march_queue_times_inc', effects);
  const levels = Game.RefMgr.RefTechLevelList.get({ id: QUEUE_TECH });
  return levels?.find(({ data }) => count(data.effect))?.data.level ?? USUAL_LEVEL;
}

/** Tells how the player can have one more march, and leads there. */
export class PanelOpenMarchQueue extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelOpenMarchQueue';

  getPoolUrl() {
    return 'ui://main/组件_主UI_开启行军队列' as const;
  }

  init(type: MarchQueueTipsType): void {
    const { words, go } = offers[type];
    this.com.tm('文本_内容').text = FW.G_W(words, researchLevel());
    this.com.tm('按钮_去看看').setClick(this, () => {
      void go();
      void this.closePanel();
    });
  }
}

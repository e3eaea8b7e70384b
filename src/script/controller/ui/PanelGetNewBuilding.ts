/*
 * Fills a pooled panel with picture, name, level and description of a building, along with its
 * yield at this level and the gain over the level below. An id without a building type leaves the
 * panel unfilled.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';

export interface NewBuilding {
  readonly refId: number;
  readonly level: number;
}

/** Presents a building whose level is reached for the first time. */
export class PanelGetNewBuilding extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetNewBuilding';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁新建筑' as const;
  }

  init({ refId, level }: NewBuilding): void {
    const { com } = this;
    const { RefBaseBuildingLevel, RefBaseBuildingType } = Game.RefMgr;
    const type = RefBaseBuildingType.get(refId);
    if (!type) return;
    // A level without a row yields 0, so the first level's gain is its whole yield if no row lies
    // below it.
    const yieldOf = (of: number): number => RefBaseBuildingLevel.getData({ id: refId, level: of })?.totalProduct ?? 0;
    com.tm('装载器_图').url = RefGame.resPath + (Game.RefMgr.getBuildingZhuChengImage(refId, level) ?? '');
    com.tm('文本_名字').text = type.data.name;
    com.tm('文本_等级').fill({ level });
    com.tm('文本_描述').text = type.data.desc;
    com.tmc('属性').select(type.isMinju() ? '是' : '否');
    com.tm('文本_属性').text = BigNumberUtil.shotNumber(yieldOf(level));
    // Subtracts before shortening: yields of 500 now and 380 before give a gain of 120.
    com.tm('文本_属性增加').text = `+${BigNumberUtil.shotNumber(yieldOf(level) - yieldOf(level - 1))}`;
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}

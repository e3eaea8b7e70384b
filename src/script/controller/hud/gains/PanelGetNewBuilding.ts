import { EngineUtil } from '../../../../framework/EngineUtil';
import { Game } from '../../../Game';
import { GainPanel } from './GainPanel';
import { runUp } from './runUp';

export interface NewBuilding {
  readonly refId: number;
  /** Nothing where the kind itself is new. */
  readonly level?: number;
}

/** Presents a building whose level is reached for the first time. */
export class PanelGetNewBuilding extends GainPanel {
  static override readonly __cname: string = 'PanelGetNewBuilding';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁新建筑' as const;
  }

  init({ refId, level }: NewBuilding): void {
    const { com } = this;
    com.tm('按钮_关闭1').setClick(this, this.closePanel);
    com.tmc('分享').isOn = EngineUtil.onQQOrWxGame;
    this.offerSharing(com.tm('按钮_赠送好友'));
    const { RefBaseBuildingLevel, RefBaseBuildingType } = Game.RefMgr;
    const type = RefBaseBuildingType.get(refId);
    if (!type) return;
    com.tm('组件_通用_建筑').updateByRefId(refId, level);
    com.tm('文本_名字').text = type.data.name;
    com.tm('文本_描述').text = type.data.desc;
    com.tmc('等级').isOn = !!level;
    com.tmc('属性').isOn = !!(level && type.isMinju());
    if (!level) return;
    com.tm('文本_等级').fill({ level });
    const yieldOf = (of: number): number => RefBaseBuildingLevel.getData({ id: refId, level: of })?.product?.[0]?.number ?? 0;
    if (type.isMinju()) runUp(this, com.tm('文本_属性'), com.tm('文本_属性增加'), yieldOf(level - 1), yieldOf(level));
  }
}

/** Presents a kind of building that the player can build from now on. */
export class PanelOpenNewBuilding extends PanelGetNewBuilding {
  static override readonly __cname: string = 'PanelOpenNewBuilding';
}

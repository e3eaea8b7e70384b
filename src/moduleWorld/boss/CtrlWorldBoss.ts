import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import type { Tapped } from '../cards/tapped';
import { PanelWorldBossDescription } from './PanelWorldBossDescription';
import { PanelWorldBossInfo } from './PanelWorldBossInfo';
import { PanelWorldBossRewardRank } from './PanelWorldBossRewardRank';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWorldBoss: CtrlWorldBoss;
  }
}

/** Opens what belongs to the boss whom the whole server fights. */
export class CtrlWorldBoss extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWorldBoss';

  static get instance(): CtrlWorldBoss {
    return only(CtrlWorldBoss);
  }

  showInfoPanel = opens(
    PanelWorldBossInfo,
    (minX: number, minY: number, maxX: number, maxY: number, worldItem: WorldItem, rise?: number): Tapped => ({
      minX,
      minY,
      maxX,
      maxY,
      worldItem,
      rise,
    }),
  );

  showDescriptionPanel = opens(PanelWorldBossDescription);

  /** On a tab by its name. */
  async showRewardRankPanel(tabName?: string): Promise<void> {
    const panel = await FW.GamePanelMgr.addGamePanel(PanelWorldBossRewardRank);
    if (tabName && panel && !panel.isDestroyed()) panel.swithToTab(tabName);
  }
}

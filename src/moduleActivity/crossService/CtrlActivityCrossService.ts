import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { PanelSendItem1 } from '../../script/controller/common/PanelSendItem1';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { PanelActivityCrossService } from './PanelActivityCrossService';
import { PanelCrossServiceKillRank } from './PanelCrossServiceKillRank';
import { PanelCrossServiceKillReward } from './PanelCrossServiceKillReward';
import { PanelCrossServiceWorldInfo } from './PanelCrossServiceWorldInfo';
import { PanelCrossServiceWorldInfoFight } from './PanelCrossServiceWorldInfoFight';
import { PanelCrossServiceWorldInfoFightList } from './PanelCrossServiceWorldInfoFightList';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityCrossService: CtrlActivityCrossService;
  }
}

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_ready: READY,
} = CmdBattleCrossServerState;

/** The war between two servers: its screen, and the panels of its forts on the map. */
export class CtrlActivityCrossService extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityCrossService';

  static get instance(): CtrlActivityCrossService {
    return only(CtrlActivityCrossService);
  }

  readonly showActivityPanel = opens(PanelActivityCrossService);
  /** What the places of those are worth who have beaten most. */
  readonly showPanelCrossServiceKillReward = opens(PanelCrossServiceKillReward);
  /** The best of the enemy. */
  readonly showPanelCrossServiceKillRank = opens(PanelCrossServiceKillRank);
  /** All who defend a fort. */
  readonly showPanelCrossServiceWorldInfoFightList = opens(PanelCrossServiceWorldInfoFightList);
  readonly showPanelSendItem1 = opens(PanelSendItem1);

  async hideActivityPanel(): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelActivityCrossService);
  }

  /** Of a fort, by its phase. */
  async showPanelCrossServiceWorldInfo(fort: WorldItem): Promise<void> {
    const { cmdBattleCrossServerState: phase = CONTRIBUTE, serverId = 0 } = fort.getCmdWorldBattleFortExtend() ?? {};
    if (![BATTLE, CONTRIBUTE, READY].includes(phase)) Game.showTip(FW.G_W('当前没有跨服战'));
    else if (!serverId) Game.showTip(FW.G_W('该前线堡垒尚未被激活'));
    else if (phase === CONTRIBUTE) await FW.GamePanelMgr.addGamePanel(PanelCrossServiceWorldInfo, fort);
    else await FW.GamePanelMgr.addGamePanel(PanelCrossServiceWorldInfoFight, fort);
  }
}

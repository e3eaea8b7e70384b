import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import { leftToGive } from './leftToGive';
import { PanelCharmRank } from './PanelCharmRank';
import { PanelCharmRecord } from './PanelCharmRecord';
import { PanelCharmSendShow } from './PanelCharmSendShow';
import { PanelSendItemBtn } from './PanelSendItemBtn';
import type { Target } from './PanelSendItemBtn';
import { rewardTable } from './ranks';
import type { Kind, Scope } from './ranks';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityCharm: CtrlActivityCharm;
  }
}

/** The contest for the most popular player. */
export class CtrlActivityCharm extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityCharm';

  static get instance(): CtrlActivityCharm {
    return only(CtrlActivityCharm);
  }

  readonly showPanelCharmRank = opens(PanelCharmRank);
  readonly showPanelCharmRecord = opens(PanelCharmRecord);
  /** Somebody has given somebody else a lot. */
  readonly showPanelCharmSendShow = opens(PanelCharmSendShow);
  readonly showPanelSendItem = opens(PanelSendItemBtn);

  /** What places are worth. */
  async showPanelCharmRewardRank(kind: Kind = 'moods', scope: Scope = 'own'): Promise<void> {
    const tlRewards = await veiled('net_showPanelCharmRewardRank', () => rewardTable(kind, scope));
    if (tlRewards) await Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('奖励预览'), tlRewards });
  }

  /** The player isn't told of large gifts until he enters again. */
  setIsNoShowPanelSendShow(isOff: boolean): void {
    if (isOff) Game.ModelMgr.ModelCharm.delReceiveBroMsg();
  }

  /** Asks what to give somebody, and how much of it. */
  async showPanelSend(target: Target): Promise<void> {
    const number = await leftToGive();
    await this.showPanelSendItem({ ...target, ...(number !== undefined && { number }) });
  }
}

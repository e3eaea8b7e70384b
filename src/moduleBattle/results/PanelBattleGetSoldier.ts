import { AppGamePanel } from '../../script/base/AppGamePanel';
import { moveIn } from '../../script/controller/hud/gains/moveIn';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import { earnByVideo, VideoAdType } from '../../script/sdk/videos';
import type { ViewAt } from '../../uikit';
import type { Battle } from '../battle/Battle';
import { leave } from './leave';

/** For a video, those who held the plot join the player. Whoever closes it leaves the fight. */
export class PanelBattleGetSoldier extends AppGamePanel {
  static override readonly __cname: string = 'PanelBattleGetSoldier';

  private battle!: Battle;
  private massId = 0;
  private isClaiming = false;

  getComUrl() {
    return 'ui://reward/组件_获得士兵' as const;
  }

  init(battle: Battle): void {
    const { com } = this;
    const { baseMassId = 0, massIndex = 0 } = battle.otherParam ?? {};
    this.battle = battle;
    this.massId = baseMassId;
    const captives = Game.ModelMgr.ModelBaseMass.getMassOpenData(baseMassId, massIndex)?.advertReward ?? [];
    com.tm('list').initVirtualList(this, this.renderItem)(captives);
    com.tm('按钮_观看').setClick(this, this.claim);
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private async claim(): Promise<void> {
    if (this.isClaiming) return;
    this.isClaiming = true;
    try {
      const bassId = this.massId;
      await earnByVideo(VideoAdType.videoAdType_zbfl, 'CmdAdvertOpenBassReqMsg', { bassId }, async ({ answer }) => {
        const { tlCmdGoods } = answer.cmdGoodsList;
        for (const { refId } of tlCmdGoods) await moveIn(refId);
        void Game.CtrlMgr.CtrlTip.showPanelShowReward(tlCmdGoods);
        if (!this.isDestroyed()) await this.closePanel();
      });
    } finally {
      this.isClaiming = false;
    }
  }

  override async closePanel(): Promise<void> {
    if (leave(this.battle)) await super.closePanel();
  }
}

import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/** Offers to sow when nothing of the player's grows. */
export class PanelSunmerSeedTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSunmerSeedTips';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_种植提示' as const;
  }

  private get seed(): number {
    return Game.RefMgr.RefItemDaoJuKey.getData('item_xiguazhongzi')!.id;
  }

  init(): void {
    const { com, seed } = this;
    com.tm('组件_通用_物品').updateByRefId(seed, Game.ModelMgr.ModelItem.getItemCountById(seed));
    com.tm('按钮_确定').setClick(this, this.sow);
  }

  /** Leads to the new field. */
  private async sow(): Promise<void> {
    if (!Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) return Game.showTip(FW.G_W('请先进入世界'));
    const answer = await Game.AppNetwork.send('CmdItemProduceWorldPointReqMsg', { refId: this.seed });
    if (!answer) return;
    const { x, y } = answer.cmdWorldPosition;
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
  }
}

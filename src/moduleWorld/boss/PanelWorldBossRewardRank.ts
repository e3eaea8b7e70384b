import { FW } from '../../framework/FW';
import { inFrames } from '../../script/base/panelView';
import { PanelTab } from '../../script/controller/common/PanelTab';
import { Game } from '../../script/Game';
import { TabWorldBossKilledReward } from './TabWorldBossKilledReward';
import { TabWorldBossLeagueReward, TabWorldBossPersonalReward } from './TabWorldBossRankReward';

/** What the fight against the boss brings, and who has hit him hardest. */
export class PanelWorldBossRewardRank extends PanelTab {
  static override readonly __cname: string = 'PanelWorldBossRewardRank';

  override _title = FW.G_W('首领奖励');
  override _explainKey = 'shijieBoss';
  override _tlBtnList = [
    { _class: TabWorldBossPersonalReward, btnPage: FW.G_W('个人奖励') },
    { _class: TabWorldBossKilledReward, btnPage: FW.G_W('击杀奖励') },
    { _class: TabWorldBossLeagueReward, btnPage: FW.G_W('联盟奖励') },
  ];

  override init(): void {
    super.init();
    inFrames(this.com, '按钮_通用_问号')?.setClick(this, this.onClickHelp);
  }

  private async onClickHelp(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlWorldBoss())?.showDescriptionPanel();
  }
}

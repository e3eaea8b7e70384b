import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueZone, CmdLeagueZoneContributeInfoRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { followLeague } from '../followLeague';
import { goTo, showBuilding } from './showPlace';

/** Members build up a fort of their league. */
export class PanelLeagueFortContribute extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueFortContribute';

  private fort: CmdLeagueZone | undefined;
  /** Gifts of the day. */
  private times = { diamonds: 0, gold: 0 };

  getPoolUrl() {
    return 'ui://league/组件_联盟_堡垒捐献' as const;
  }

  init(): void {
    const { com } = this;
    const { RefLeagueConfig } = Game.RefMgr;
    const range = RefLeagueConfig.setting('leagueZoneCoverRange') ?? 0;
    com.tm('文本_范围').text = `${range} × ${range}`;
    const added = RefLeagueConfig.setting('leagueZoneContributeAddProgress') ?? 0;
    com.tm('文本_增加进度').text = FW.G_W('进度+') + BigNumberUtil.shotNumber(added);
    com.tm('按钮_前往').setClick(this, this.showFort);
    com.tm('按钮_领地').setClick(this, this.showLand);
    com.tm('按钮_钻石捐献').setClick(this, this.giveDiamonds);
    com.tm('按钮_金币捐献').setClick(this, this.giveGold);
    com.tmc('满级').isOn = true;
    void this.request();
    Game.addListener(EventCenterEventType.theNextDay, this, this.renew);
    followLeague(this, this.renew);
  }

  private async renew(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdLeagueZoneContributeInfoReqMsg', {}, this);
    if (answer?.cmdLeagueZone) this.show(answer);
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueZoneContributeInfoReqMsg', {}, this);
    if (!answer) return;
    if (answer.cmdLeagueZone) this.show(answer);
    else await this.leave();
  }

  private async leave(): Promise<void> {
    Game.showTip(FW.G_W('联盟领地不存在'));
    await FW.GamePanelMgr.removeAllGamePanel();
  }

  private get diamonds(): number {
    const prices = Game.RefMgr.RefLeagueConfig.setting('leagueZoneDiamondContributeList') ?? [];
    return prices[this.times.diamonds] || (prices.at(-1) ?? 0);
  }

  private get gold(): number {
    const { level = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    return Game.RefMgr.RefLeagueContribution.getData(level)?.zoneContributedGold ?? 0;
  }

  private show({ cmdLeagueZone, diamondContributeTimes, goldContributeTimes }: CmdLeagueZoneContributeInfoRspMsg): void {
    const { com } = this;
    const { RefLeagueConfig, RefleagueZone, RefLeagueZoneLevel } = Game.RefMgr;
    const { buildProgress, level, maxProgress, refId } = cmdLeagueZone!;
    this.fort = cmdLeagueZone!;
    this.times = { diamonds: diamondContributeTimes, gold: goldContributeTimes };
    const next = RefLeagueZoneLevel.getData(level + 1, false);
    // Older leagues have more forts than others can build
    const { worldTypeId } = RefleagueZone.getData(refId, false) ?? RefleagueZone.getTlRef()[0]!.data;
    showBuilding(com.tm('组件_展台', '组件_通用_建筑_世界'), worldTypeId);
    com.tm('文本_等级').text = level;
    com.tm('进度条').max = maxProgress;
    com.tm('进度条').value = buildProgress;
    com.tm('文本_进度').text = `${BigNumberUtil.shotNumber(buildProgress)}/${BigNumberUtil.shotNumber(maxProgress)}`;
    com.tm('文本_次数').text = `${goldContributeTimes}/${RefLeagueConfig.setting('leagueZoneContributeMaxTimes') ?? 0}`;
    com.tm('按钮_钻石捐献', '文本_需要数量').text = BigNumberUtil.shotNumber(this.diamonds);
    com.tm('按钮_金币捐献', '文本_需要数量').text = BigNumberUtil.shotNumber(this.gold);
    com.tmc('满级').isOn = !next;
    com.tm('文本_当前效果').text = RefLeagueZoneLevel.getData(level, false)?.desc ?? FW.G_W('还没有建成');
    com.tm('文本_下级效果').text = next?.desc ?? '';
  }

  private giveDiamonds(): void {
    Game.CtrlMgr.CtrlMusic.playSound('xuanzhonganniu');
    if ((Game.ModelMgr.ModelPlayer.getCmdPlayer()?.diamond ?? 0) < this.diamonds) Game.showTipDiamond();
    else void this.give(true);
  }

  private giveGold(): void {
    if (Number(Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gold ?? 0) < this.gold) Game.showTipGold();
    else void this.give(false);
  }

  private async give(isDiamondContribute: boolean): Promise<void> {
    if (!this.fort) return;
    Game.CtrlMgr.CtrlPlayer.showPropertyChange('exp', { noShowFlyTo: true, noNeedDelay: true });
    const gift = { leagueZoneIndex: this.fort.refId, isDiamondContribute };
    const answer = await Game.AppNetwork.send('CmdLeagueZoneContributeReqMsg', gift, this);
    if (!answer) return;
    this.show(answer);
    Game.showTip(FW.G_W('捐献成功'));
  }

  private async showFort(): Promise<void> {
    if (this.fort) await goTo(this.fort);
    else await this.leave();
  }

  private async showLand(): Promise<void> {
    await Game.CtrlMgr.CtrlLeague!.showPanelLeagueManor();
    await this.closePanel();
  }
}

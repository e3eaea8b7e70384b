import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivityLaunchTown, CmdActivityLaunchTownInfoRspMsg } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { isMyLeague } from '../../script/controller/common/rows/players';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { DAY, HOUR, serverNow } from '../../script/utils/serverCalendar';
import type { ShapeAt } from '../../uikit';
import { inOrder, nameOf } from './towers';

const PLACES = ['发射塔1', '发射塔2', '发射塔3', '发射塔4'] as const;
type Card = ShapeAt<'ui://activityLaunchTown/组件_活动_发射塔争夺战'>['children']['发射塔1'];

/** Whether the war for the launch towers goes on, who holds them, and what it is worth. */
export class TabActivityLaunchTown extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityLaunchTown';
  override _explainKey = 'paotazhengduozhan';

  private told: CmdActivityLaunchTownInfoRspMsg | undefined;

  getPoolUrl() {
    return 'ui://activityLaunchTown/组件_活动_发射塔争夺战' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_排行').setClick(this, this.showRanks);
    com.tm('按钮_个人奖励').setClick(this, this.showRewards);
  }

  async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdActivityLaunchTownInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    const { com } = this;
    this.told = told;
    const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDLaunchTownPersonReward);
    badge.setNumber(Number(told.reward));
    com.tm('按钮_个人奖励').tmc('红点').isOn = told.reward;
    if (told.begining) Game.ModelMgr.ModelLaunchTown.setEndTime(told.time);
    com.tmc('进行中').selectedPage = told.begining ? '是' : this.isLocked(told.time) ? '未开启' : '否';
    const towers = inOrder(told.tlCmdActivityLaunchTown);
    PLACES.forEach((place, i) => this.showTower(com.tm(place), towers[i]));
    countdown<TabActivityLaunchTown>(this, {
      until: () => this.told?.time,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: () => this.isEnter && this.updateView(),
    });
  }

  /** The server is too young for the next war. */
  private isLocked(time: number): boolean {
    const wait = Game.ModelMgr.ModelFunctionLimit.getServerStartDateTimeByKey('launchTown', 'serverStartDate') ?? 0;
    return wait > 0 && time - serverNow() >= wait;
  }

  private showTower(card: Card, tower: CmdActivityLaunchTown | undefined): void {
    card.visible = !!tower;
    if (!tower) return;
    const { leagueCode: code, leagueId, leagueName, worldType } = tower;
    card.tm('文本_名字').text = nameOf(worldType);
    card.tm('组件_通用_建筑_世界').updateByRefId(worldType);
    card.tmc('联盟').isOn = !!leagueId;
    card.tmc('自己').isOn = isMyLeague(leagueId);
    card.tm('文本_联盟').text = leagueId
      ? Game.ModelMgr.ModelLeague.getStringLeagueNameAndCodeByLeague({ code, leagueName })
      : '';
    card.tm('按钮_前往').setClick(this, this.goTo, [worldType]);
  }

  private async goTo(worldType: number): Promise<void> {
    const point = Game.RefMgr.RefWorldTypePointType.getData(worldType, false)?.point;
    if (point) (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(...point);
  }

  private async showRanks(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityLaunchTown())?.showPanelLaunchTownRank();
  }

  /** Rewards of a war can be claimed until the next one begins. */
  private async showRewards(): Promise<void> {
    if (!this.told) return void this.untilLoaded();
    const { begining, time } = this.told;
    const hours = Game.ModelMgr.ModelLaunchTown.getTimeList()?.length ?? 0;
    const until = begining ? time + 7 * DAY - hours * HOUR : time;
    await (await Game.CtrlMgr.getCtrlActivityLaunchTown())?.showPanelLaunchTownPersonReward(until);
  }
}

import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import type { CmdBattleCrossServerGroup, CmdBattleCrossServerInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { setProgress2Value } from './duel';
import { WarTab } from './WarTab';
import { phaseEnd } from './phaseEnd';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_ready: READY,
} = CmdBattleCrossServerState;

const PAGES = new Map([
  [CONTRIBUTE, '捐献'],
  [READY, '准备'],
  [BATTLE, '战斗'],
] as const);

/** Forts of the upper and the lower lane in `RefWorldTypePoint`, where the enemy attacks on the left side and elsewhere. */
const LEFT = [6, 7] as const;
const RIGHT = [8, 9] as const;

/** How the war goes, and the ways to its forts. */
export class TabActivityCrossServiceInfo extends WarTab {
  static override readonly __cname: string = 'TabActivityCrossServiceInfo';
  override _explainKey = 'kuafutiantisai';

  getPoolUrl() {
    return 'ui://activityCrossService/组件_活动_跨服战_跨服信息_分页' as const;
  }

  override init(): void {
    super.init();
    const { com } = this;
    const places = Game.ModelMgr.ModelCrossService.isWorldBattleFortLeft() ? LEFT : RIGHT;
    (['上', '下'] as const).forEach((lane, i) => {
      const { point, type } = Game.RefMgr.RefWorldTypePoint.getData(places[i]!)!;
      com.tm(`堡垒_${lane}`, '组件_通用_建筑_世界').updateByRefId(type);
      com.tm(`堡垒_${lane}`, '按钮_前往').setClick(this, this.goTo, [...point]);
    });
  }

  protected async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdBattleCrossServerInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    const { cmdBattleCrossServerGroup: war } = told;
    Object.assign(Game.ModelMgr.ModelCrossService, { battleState: war.battleState, startTime: war.startTime });
    this.showSides(war);
    const { com } = this;
    countdown<TabActivityCrossServiceInfo>(this, {
      until: phaseEnd,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr2(seconds)),
      ask: () => this.isEnter && this.updateView(),
    });
  }

  private showSides({ battleState, blueServerInfo: blue, redServerInfo: red, winServerId }: CmdBattleCrossServerGroup): void {
    const { com } = this;
    const state = PAGES.get(battleState) ?? '领奖';
    com.tmc('状态').selectedPage = state;
    com.tm('文本_名字1').text = nameWithScore(blue);
    com.tm('文本_名字2').text = nameWithScore(red);
    com.tmc('蓝').selectedPage = !winServerId ? 'none' : blue.serverId === winServerId ? 'yes' : 'no';
    setProgress2Value(com.tm('进度_上'), blue.aboveContribution, red?.aboveContribution ?? 0);
    setProgress2Value(com.tm('进度_下'), blue.belowContribution, red?.belowContribution ?? 0);
    setProgress2Value(com.tm('进度_区域'), blue.cityNum, red?.cityNum ?? 0);
  }

  /** In the world that is on the map now. */
  private async goTo(x: number, y: number): Promise<void> {
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y, undefined, undefined, true);
  }
}

const nameWithScore = (side: CmdBattleCrossServerInfo | null): string =>
  side ? FW.G_W('{0} {1}分', Game.ModelMgr.ModelServer.getServerInfoById(side.serverId)?.name ?? '', side.score) : '';

/*
 * Lets the player switch automatic joining on or off and choose the soldiers and the kinds of
 * target for it. init draws what the client already holds, then request replaces it with the
 * server's settings. Taps change the local choice first and save sends it as a whole. The end time
 * lives in ModelLeague, where keepTime writes it and both this panel and the list of rallies read
 * it.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdLeagueMemberAutoJoinInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { placeOf, typesToJoin } from './autoJoin';
import type { JoinedType } from './autoJoin';
import { PanelLeagueBattleEnter } from './PanelLeagueBattleEnter';

type Row = ViewAt<'ui://league/组件_联盟_自动加入_类型'>;

/** Has the player's soldiers join rallies by themselves for a time: which of them, and against what. */
export class PanelLeagueBattleAutoJoin extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueBattleAutoJoin';

  private isSingle = false;
  private types: JoinedType[] = [];
  private members: readonly CmdLeagueMemberAutoJoinInfo[] = [];
  /** Being switched. */
  private isSetting = false;

  getPoolUrl() {
    return 'ui://league/组件_联盟_自动加入' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['zidongjiaru']);
    for (const name of ['按钮_开启', '按钮_不开启'] as const) com.tm(name).setClick(this, this.onClickSwitch);
    com.tm('按钮_单兵加入').setClick(this, this.chooseSoldiers, [true]);
    com.tm('按钮_全兵加入').setClick(this, this.chooseSoldiers, [false]);
    this.showTime();
    this.showSoldiers();
    void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueAutoJoinInfoReqMsg', {}, this);
    if (!answer) return;
    this.isSingle = answer.isSingleSoldierJoined;
    this.types = typesToJoin(answer.tlJoinWorldType);
    this.members = answer.tlCmdLeagueMemberAutoJoinInfo;
    this.showTime();
    this.showSoldiers();
    this.showTypes();
  }

  // ---- What is shown ----

  private get until(): number {
    // An unknown end time becomes 0, which counts as over: the panel shows the switch as off, and
    // a tap on it asks to turn it on.
    return Game.ModelMgr.ModelLeague.battleAutoJoinEndTime ?? 0;
  }

  private showTime(): void {
    // Drawn at once rather than at the first tick. With an end at 1000 and a clock at 1600 the
    // result is 0, not -600.
    this.showLeft(Math.max(0, this.until - serverNow()));
    countdown<PanelLeagueBattleAutoJoin>(this, { until: () => this.until, tick: this.showLeft });
  }

  private showLeft(seconds: number): void {
    const { com } = this;
    // Worked out again at each tick because it depends on the current time, so the place can
    // change without a new answer.
    const place = placeOf(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id, this.members, serverNow());
    com.tmc('开关').selectedPage = seconds > 0 ? '开启' : '关闭';
    com.tm('文本_倒计时1').fill({ time: TimeUtil.timeSec2HMSStr(seconds) });
    com.tmc('排名').selectedPage = place ? '有' : '无';
    if (place) com.tm('文本_排名').fill({ count: place });
  }

  private showSoldiers(): void {
    this.com.tm('按钮_单兵加入').tmc('勾选').isOn = this.isSingle;
    this.com.tm('按钮_全兵加入').tmc('勾选').isOn = !this.isSingle;
  }

  private showTypes(): void {
    this.com.tm('列表_类型').initVirtualList(this, this.renderItem, this.onClickItem)(this.types);
  }

  private renderItem(_index: number, row: Row, { icon, isJoin, name }: JoinedType): void {
    row.tm('文本_名字').text = name;
    row.tm('icon').url = RefGame.urlOf(icon);
    row.tmc('勾选').isOn = isJoin;
  }

  // ---- Taps ----

  private async onClickSwitch(): Promise<void> {
    // The wanted state is derived from the end time, which changes only with the answer. A second
    // tap before that would send the same wish again.
    if (this.isSetting) return Game.showTip(FW.G_W('设置中，请稍后再操作'));
    this.isSetting = true;
    try {
      // Asks for the opposite of the present state: at time 500 an end of 0 sends true, and an end
      // of 900 sends false.
      const answer = await Game.AppNetwork.send('CmdLeagueAutoJoinReqMsg', { isOpen: this.until <= serverNow() }, this);
      if (!answer) return;
      this.keepTime(answer.autoJoinEndTime);
      await this.request();
    } finally {
      // Runs after the early return too, or a request without an answer would block the switch for
      // as long as the panel lives.
      this.isSetting = false;
    }
  }

  /** The list below counts down, too. */
  private keepTime(until: number): void {
    Game.ModelMgr.ModelLeague.battleAutoJoinEndTime = until;
    FW.GamePanelMgr.getGamePanelByClass(PanelLeagueBattleEnter)?.setAutoJoinTime();
  }

  private async chooseSoldiers(isSingle: boolean): Promise<void> {
    this.isSingle = isSingle;
    this.showSoldiers();
    await this.save();
  }

  private onClickItem(_row: Row, _index: number, type: JoinedType): void {
    type.isJoin = !type.isJoin;
    // The type is flipped before the check. If it was the last one chosen, it is put back and
    // nothing is sent.
    if (!this.types.some(({ isJoin }) => isJoin)) {
      type.isJoin = true;
      return Game.showTip(FW.G_W('至少要设置一种加入类型'));
    }
    // The flip changed the object in the list itself, so the rows have to be drawn again to show
    // it.
    this.showTypes();
    void this.save();
  }

  private async save(): Promise<void> {
    const joined = this.types.filter(({ isJoin }) => isJoin);
    // The types are empty until the first answer, so a choice of soldiers made before then ends
    // here without a request.
    if (!joined.length) return Game.showTip(FW.G_W('至少要设置一种加入类型'));
    // Activity types shared by several kinds are sent once: kinds that give 3, 3 and nothing lead
    // to a list with a single 3.
    const choice = {
      isSingleSoldierJoined: this.isSingle,
      tlJoinWorldType: joined.map(({ id }) => id),
      activityType: [...new Set(joined.flatMap(({ activityType }) => activityType ?? []))],
    };
    const answer = await Game.AppNetwork.send('CmdLeagueAutoJoinSetReqMsg', choice, this);
    // What the server has refused isn't so
    if (!answer) return this.isDestroyed() ? undefined : this.request();
    this.keepTime(answer.autoJoinEndTime);
    Game.showTip(FW.G_W('设置成功!'));
  }
}

import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdLeagueInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ShowRows, ViewAt } from '../../uikit';
import type { PanelLeagueEnter } from './PanelLeagueEnter';

/** Letters with which leagues can be searched. */
const SHORTEST = 3;

/** The strongest first; of equals whichever the server names first. */
const byPower = (a: CmdLeagueInfo, b: CmdLeagueInfo): number => Number(BigNumberUtil.minus(b.fightPower, a.fightPower));

/** Leagues that the player can join, at once or by asking them. */
export class TabLeagueJoin extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueJoin';

  declare readonly parent: PanelLeagueEnter;
  /** The word by which the leagues on show were found, if one was. */
  private found = '';
  private showLeagues!: ShowRows<CmdLeagueInfo>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_加入联盟' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('组件_搜索框').text = '';
    com.tm('按钮_搜索').setClick(this, this.search);
    com.tm('按钮_刷新列表').setClick(this, this.recommend);
    com.tm('按钮_随机加入').setClick(this, this.joinAny);
    this.showLeagues = com
      .tm('列表_加入联盟')
      .initVirtualList(this, this.renderLeague)
      .keyedBy(({ id }) => id);
    this.show([]);
    com.tmc('空').isOn = false;
    void this.recommend();
  }

  private show(leagues: readonly CmdLeagueInfo[]): void {
    this.showLeagues(leagues);
    this.com.tmc('空').isOn = !leagues.length;
  }

  private renderLeague(_index: number, row: ViewAt<'ui://league/组件_联盟_加入联盟_联盟'>, league: CmdLeagueInfo): void {
    const { color, fightPower, icon, id, isApply, levelLimit, maxMemberNum, memberNum, recruitType } = league;
    row.tm('文本_名字').text = Game.ModelMgr.ModelLeague.getStringLeagueNameAndCode(league.name, league.code) ?? '';
    row.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    row.tm('文本_成员').fill({ num: memberNum, max: maxMemberNum });
    row.tm('文本_等级').fill({ level: levelLimit });
    row.tm('装载器_徽章').url = RefGame.urlOf(icon);
    row.tm('装载器_颜色').url = RefGame.urlOf(Game.RefMgr.RefLeagueColor.getData(color)?.icon);
    row.tmc('按钮类型').selectedPage = recruitType ? '加入' : isApply ? '已申请' : '申请';
    row.tm('按钮_联盟信息').setClick(this, () => Game.CtrlMgr.CtrlLeague!.showPanelLeagueDeclar({ id }));
    row.tm('按钮_加入').setClick(this, this.join, [league]);
    row.tm('按钮_申请').setClick(this, this.join, [league]);
  }

  private async recommend(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueRecommendReqMsg', {}, this);
    if (!answer) return;
    this.found = '';
    this.show(answer.tlCmdLeagueInfo.toSorted(byPower));
  }

  private async search(): Promise<void> {
    const keyword = this.com.tm('组件_搜索框').text.trim();
    if (!keyword) return Game.showTip(FW.G_W('请输入字符!'));
    if (keyword.length < SHORTEST) return Game.showTip(FW.G_W('至少需要输入三字符'));
    await this.find(keyword);
  }

  private async find(keyword: string): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueSearchReqMsg', { keyword }, this);
    if (!answer) return;
    this.found = keyword;
    this.show(answer.tlCmdLeagueInfo);
  }

  /** Some leagues take in everybody, others want to think about it. */
  private async join({ id, isApply, recruitType }: CmdLeagueInfo): Promise<void> {
    if (isApply && !recruitType) return Game.showTip(FW.G_W('您已申请过该工会'));
    const answer = await Game.AppNetwork.send('CmdLeagueApplyReqMsg', { id }, this);
    if (!answer) return;
    // The same list tells that he has asked
    if (!answer.cmdLeagueInfo) return this.found ? this.find(this.found) : this.recommend();
    Game.AppSdk.sendAdjustEvent('Alliance_Join');
    await this.parent.enterHall(answer.cmdGoodsList);
  }

  private async joinAny(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueJoinRandomReqMsg', {}, this);
    if (!answer) return;
    if (answer.cmdLeagueInfo) await this.parent.enterHall(answer.cmdGoodsList);
    else Game.showTip(FW.G_W('无联盟数据'));
  }
}

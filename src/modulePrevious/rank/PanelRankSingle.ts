/*
 * Shows a ranking in a window of its own, by level or by the power of heroes. `init` binds the
 * list and starts a `ListPages`, which calls `askFor` for its pages. The subclass sends the
 * request, hands the player's own place to `showOwn` and returns the rows. `renderListItem` then
 * draws them with the value that `scoreOf` picks, so a further ranking needs just its headings and
 * these two methods.
 */
import { FW } from '../../framework/FW';
import type { CmdRankingListHeroFightPowerInfo, CmdRankingListPlayerLevelInfo, CmdRankPlayerInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Page, Question } from '../../script/controller/common/lists/ListPages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { showOwnPlace, showPlace } from './places';
import { showPlayer } from './taps';

const PAGE_SIZE = 10;

interface Place {
  readonly cmdRankPlayerInfo: CmdRankPlayerInfo;
}

/** One ranking in a window of its own. */
abstract class PanelRankSingle<P extends Place> extends AppGamePanelUsePool {
  protected abstract readonly heading: string;
  /** While the player's first week lasts, he is compared with others who are new. */
  protected abstract readonly headingForNewcomers: string;

  getPoolUrl() {
    return 'ui://rank/组件_排行榜_单个榜' as const;
  }

  init(): void {
    // The usual heading stands until the first answer tells, in `showOwn`, which of the two fits.
    this.setTitle(this.heading);
    const list = this.com.tm('list');
    const show = list
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy(({ cmdRankPlayerInfo }) => cmdRankPlayerInfo.id);
    // `askFor` is wrapped in an arrow because it is a plain method and would lose `this` if it
    // were passed on bare.
    void new ListPages<P>(list, { pageSize: PAGE_SIZE, ask: (question) => this.askFor(question), show }).restart();
  }

  protected abstract askFor(question: Question): Promise<Page<P> | undefined>;
  protected abstract scoreOf(place: P): string | number;

  protected showOwn(ranking: number, value: string | number, raceRewards: readonly unknown[]): void {
    // Rewards in the answer are what marks a ranking of newcomers. This runs again for each page
    // that is answered, so the heading follows the latest one.
    this.setTitle(raceRewards.length ? this.headingForNewcomers : this.heading);
    showOwnPlace(this.com.tm('组件_排行榜_当前玩家'), ranking, value);
  }

  private renderListItem(_index: number, row: ViewAt<'ui://rank/组件_排行榜_单个榜_行'>, place: P): void {
    showPlace(row, place.cmdRankPlayerInfo, this.scoreOf(place));
  }

  private onClickItem(_row: object, _index: number, { cmdRankPlayerInfo }: P): void {
    showPlayer(cmdRankPlayerInfo.id);
  }
}

export class PanelRankLevel extends PanelRankSingle<CmdRankingListPlayerLevelInfo> {
  static override readonly __cname: string = 'PanelRankLevel';

  protected readonly heading = FW.G_W('等级排行榜');
  protected readonly headingForNewcomers = FW.G_W('新人等级排行');

  protected async askFor(question: Question): Promise<Page<CmdRankingListPlayerLevelInfo> | undefined> {
    const answer = await Game.AppNetwork.send('CmdRankPlayerLevelListReqMsg', { ...question, rank: true }, this);
    // Without an answer the heading and the player's own row stay as they are.
    if (!answer) return undefined;
    // The player's level is read from his own data, as the answer is used just for his ranking,
    // the rewards and the rows.
    this.showOwn(answer.myRanking, Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level, answer.tlCmdRankReward);
    return { rows: answer.tlCmdRankingListPlayerLevelInfo };
  }

  protected scoreOf({ level }: CmdRankingListPlayerLevelInfo): number {
    return level;
  }
}

/** By the power of all heroes of a player. */
export class PanelRankHero extends PanelRankSingle<CmdRankingListHeroFightPowerInfo> {
  static override readonly __cname: string = 'PanelRankHero';

  protected readonly heading = FW.G_W('英雄排行榜');
  protected readonly headingForNewcomers = FW.G_W('新人英雄排行');

  protected async askFor(question: Question): Promise<Page<CmdRankingListHeroFightPowerInfo> | undefined> {
    const answer = await Game.AppNetwork.send('CmdRankHeroFightPowerReqMsg', { ...question, rank: true }, this);
    if (!answer) return undefined;
    // Here the player's value comes with the answer, unlike his level in `PanelRankLevel`.
    this.showOwn(answer.myRanking, answer.fightPower, answer.tlCmdRankReward);
    return { rows: answer.tlCmdRankingListHeroFightPowerInfo };
  }

  /**
   * The power stays a string; `showPlace` accepts both and shortens it for display.
   */
  protected scoreOf({ fightPower }: CmdRankingListHeroFightPowerInfo): string {
    return fightPower;
  }
}

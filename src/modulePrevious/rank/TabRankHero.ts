/*
 * Lists single heroes of all players in a tab, 20 to a page. `init` hands `request` to a
 * `ListPages`, whose rows `renderListItem` fills. A tap goes to `showHero`, which asks the server
 * for that hero of that player and opens his panel once both the answer and `CtrlHero` are there.
 */
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdRankingHeroInfo } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { ListPages } from '../../script/controller/common/lists/ListPages';
import type { Page, Question } from '../../script/controller/common/lists/ListPages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { numbered } from './places';

const PAGE_SIZE = 20;

/** Which heroes are the strongest, whoever has them. */
export class TabRankHero extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRankHero';

  getPoolUrl() {
    return 'ui://rank/组件_排行榜_英雄排行分页' as const;
  }

  init(): void {
    const list = this.com.tm('list');
    // A player may have several heroes in the list and a hero several owners, so neither id is
    // enough alone. Player 5 with hero 1200003 has the key "5 1200003".
    const show = list
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy(({ playerId, refId }) => `${playerId} ${refId}`);
    void new ListPages<CmdRankingHeroInfo>(list, { pageSize: PAGE_SIZE, ask: this.request, show }).restart();
  }

  /**
   * An arrow in a field keeps `this` when `init` passes it on without a wrapper.
   */
  private readonly request = async (question: Question): Promise<Page<CmdRankingHeroInfo> | undefined> => {
    const answer = await Game.AppNetwork.send('CmdRankHeroReqMsg', question, this);
    return answer && { rows: answer.tlCmdRankingHeroInfo };
  };

  private renderListItem(_index: number, row: ViewAt<'ui://rank/组件_排行榜_英雄'>, hero: CmdRankingHeroInfo): void {
    const { fightPower, level, playerId, playerName, ranking, refId, star } = hero;
    const { CtrlCommon } = Game.CtrlMgr;
    row.tm('组件_英雄').updateByRefId2(refId, level);
    CtrlCommon.loadRankItemHero(row, refId, star);
    CtrlCommon.renderItemRankHero(row, playerId, playerName, numbered(ranking), '');
    row.tm('文本_数值').text = BigNumberUtil.shotNumber(fightPower);
  }

  private onClickItem(_row: object, _index: number, hero: CmdRankingHeroInfo): void {
    void this.showHero(hero);
  }

  private async showHero({ fightPower, playerId, refId: heroRefId }: CmdRankingHeroInfo): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdHeroInfoReqMsg', { targetPlayerId: playerId, heroRefId }, this);
    // Without an answer `CtrlHero` isn't even fetched.
    const CtrlHero = answer && (await Game.CtrlMgr.getCtrlHero());
    // The tab may be gone after the two waits above, and then no panel should open over whatever
    // came next.
    if (CtrlHero && !this.isDestroyed()) await CtrlHero.showPanelOtherHero(answer.cmdHeroInfo, Number(fightPower), playerId);
  }
}

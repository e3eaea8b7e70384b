import type { CmdRankPrimitiveMonsterLeague } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isMyLeague } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { renews } from '../../script/utils/renews';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import type { LeaguePrize } from './TabPrimitiveLeague';

type Row = ViewAt<'ui://activityJushou/组件_活动_巨兽_排行榜_行'>;
type League = Partial<CmdRankPrimitiveMonsterLeague> & Pick<CmdRankPrimitiveMonsterLeague, 'ranking'>;

const ASKED = 20;
const SHOWN = 10;

export interface HuntRanks {
  readonly activityId: number;
  readonly prizes: readonly LeaguePrize[];
}

/** The leagues that have beaten most behemoths, and what their places are worth. */
export class PanelPrimitiveRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPrimitiveRank';

  private prizes: readonly LeaguePrize[] = [];

  getPoolUrl() {
    return 'ui://activityJushou/组件_活动_巨兽_排行榜' as const;
  }

  init({ activityId, prizes }: HuntRanks): void {
    this.prizes = prizes;
    this.com.tmc('我的排名').isOn = false;
    void this.load(activityId);
    renews(this, () => this.load(activityId), activityId);
  }

  private async load(activityId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRankPrimitiveMonsterLeagueListReqMsg', { activityId, num: ASKED }, this);
    if (!answer || this.isDestroyed()) return;
    const { com } = this;
    const leagues: readonly League[] = sortBy([...answer.tlCmdRankPrimitiveMonsterLeague], ({ ranking }) => [ranking]);
    const places = Array.from({ length: SHOWN }, (_, i) => leagues[i] ?? { ranking: i + 1 });
    com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ id, ranking }) => id ?? ranking)(places);
    const own = answer.ownCmdRankPrimitiveMonsterLeague;
    com.tmc('我的排名').isOn = !!own;
    if (!own) return;
    this.renderRow(0, com.tm('组件_我的排名'), own);
    com.tm('组件_我的排名').tmc('背景').selectedPage = '白';
  }

  private renderRow(_index: number, row: Row, { id = 0n, name = '', ranking, score = 0 }: League): void {
    row.tmc('背景').selectedPage = isMyLeague(id) ? '黄' : '蓝';
    Game.CtrlMgr.CtrlCommon.loadRankItemRank(row, ranking);
    row.tm('文本_名字').text = name;
    row.tmc('空缺').isOn = !name;
    row.tm('文本_数量').visible = score > 0;
    row.tm('文本_数量').fill({ count: score });
    const prize = this.prizes.find(({ rank }) => rank[0] === ranking) ?? this.prizes.at(-1);
    const box = row.tm('按钮_宝箱');
    box.tm('box').url = RefGame.urlOf(prize?.icon);
    box.setClick(this, () => prize && Game.CtrlMgr.CtrlTip.showPanelShowRewardMiddleTips(prize.rewards));
  }
}

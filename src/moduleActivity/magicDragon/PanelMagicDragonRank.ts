/*
 * Shows a ranking of 50 places with the player's own row beside it. Each load first fetches the
 * table of rewards and then the players, because drawing a row looks up the reward for its place.
 * Places that nobody holds are filled with empty rows, which show their number and chest all the
 * same.
 */
import { FW } from '../../framework/FW';
import type { CmdMagicDragonRankItem } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import type { PlaceReward } from './rewards';
import { renews } from '../../script/utils/renews';

type Row = ViewAt<'ui://activityMagicDragon/组件_活动_魔龙排行榜_行'>;

/** There are no further pages. */
const PLACES = 50;
const TABLE = 'magicDragonPointRankReward';

/** Who has earned most points against dragons, and what places are worth. */
export class PanelMagicDragonRank extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMagicDragonRank';

  private rewards: readonly PlaceReward[] = [];

  getPoolUrl() {
    return 'ui://activityMagicDragon/组件_活动_魔龙排行榜' as const;
  }

  init(activityId: number): void {
    // Hidden until an answer has filled it; a failed request leaves it so.
    this.com.tm('组件_排行_自己').visible = false;
    this.com.tm('list').setOn('pullUp', this, this.load, [activityId]);
    void this.load(activityId);
    renews(this, () => this.load(activityId), activityId);
  }

  private async load(activityId: number): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(activityId, [TABLE]);
    if (this.isDestroyed()) return;
    this.rewards = tables?.getData<PlaceReward>(TABLE) ?? [];
    const question = { page: 1, pageSize: PLACES, activityId };
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityMagicDargonRankReqMsg', question, this);
    if (!answer || this.isDestroyed()) return;
    const { cmdMagicDragonRankItem: own, tlCmdMagicDragonRankItem: players } = answer;
    // 12 players leave 38 free places. The lower bound of 0 matters because an array can't have a
    // negative length.
    const free = Array<undefined>(Math.max(0, PLACES - players.length)).fill(undefined);
    this.com
      .tm('list')
      .initVirtualList(this, this.renderPlace)
      .keyedBy((player) => player?.cmdBasePlayer.id)([...players, ...free]);
    const row = this.com.tm('组件_排行_自己');
    this.showPlayer(row, own);
    row.visible = true;
  }

  private renderPlace(index: number, row: Row, player: CmdMagicDragonRankItem | undefined): void {
    if (player) return this.showPlayer(row, player);
    row.tmc('积分').selectedPage = '无';
    row.tmc('当前').isOn = false;
    this.showRank(row, index + 1);
    // These two lines come after `showRank`, which may have chosen another look for the rank. A
    // free place shows its plain number, counted from 1.
    row.tmc('排名').selectedPage = '其他';
    row.tm('文本_排名').text = index + 1;
    row.tm('文本_玩家名称').text = FW.G_W('暂未有玩家上榜');
  }

  private showPlayer(row: Row, { cmdBasePlayer, index, point }: CmdMagicDragonRankItem): void {
    row.tmc('积分').selectedPage = '有';
    row.tmc('当前').isOn = isSelf(cmdBasePlayer.id);
    this.showRank(row, index);
    row.tm('文本_玩家名称').text = cmdBasePlayer.name;
    row.tm('文本_杀敌积分').fill({ count: point });
  }

  private showRank(row: Row, rank: number): void {
    row.tmc('排名').selectedPage = '其他';
    // Stands for players without a rank, whose index isn't above 0; others have it replaced on the
    // next line.
    row.tm('文本_排名').text = FW.G_W('未上榜');
    if (rank > 0) Game.CtrlMgr.CtrlCommon.loadRankItemRank(row, rank);
    // A negative `endRank` leaves the range open: with 21 to -1, rank 35 fits. A rank of -1 lies
    // below any range that starts at 1 or later, so its chest is hidden.
    const reward = this.rewards.find(({ endRank, startRank }) => startRank <= rank && (endRank < 0 || rank <= endRank));
    const box = row.tm('按钮_宝箱');
    box.visible = !!reward;
    box.tm('loader').url = RefGame.urlOf(reward?.icon);
    // Rows are reused, so each drawing sets the handler again with the reward of the present
    // place.
    box.setClick(this, async () => reward && (await Game.CtrlMgr.getCtrlActivity())?.showPanelMagicDragBoxReward(reward));
  }
}

import { FW } from '../../framework/FW';
import type { CmdActivityCommonRankItem, CmdActivityCommonRankMyItem } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { ShownPlayer } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

type Page = ViewAt<'ui://activityRankCommon/组件_活动_通用排行榜_招募大神'>;

/** Places, from the first to the last, and the least that they take. */
interface Band {
  readonly startRank: number;
  readonly endRank: number;
  readonly condition: number;
  readonly reward: GoodsList;
}

interface Ranks {
  readonly tlCmdActivityCommonRankItem: readonly CmdActivityCommonRankItem[];
  readonly cmdActivityCommonRankMyItem?: CmdActivityCommonRankMyItem | null;
}

const WINNERS = [1, 2, 3] as const;

/** Base of pages that tell who has done most of something while an activity lasts. */
export abstract class TabActivityRank extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityRank';

  protected abstract readonly table: string;
  protected abstract ask(): Promise<Ranks | undefined>;

  private ranks: Ranks['tlCmdActivityCommonRankItem'] = [];

  private get page(): Page {
    return this.com;
  }

  override async updateView(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.table]);
    const bands = tables?.getData<Band>(this.table);
    const ranks = !bands || this.isDestroyed() ? undefined : await this.ask();
    if (!bands || !ranks || this.isDestroyed()) return;
    this.ranks = ranks.tlCmdActivityCommonRankItem;
    for (const place of WINNERS) this.showWinner(place, bands);
    const others = bands.filter(({ endRank }) => endRank > WINNERS.length);
    this.page.tm('list').initVirtualList(this, this.renderBand)(others);
    this.showOwn(bands, ranks.cmdActivityCommonRankMyItem ?? { index: 0, value: 0 });
  }

  private showWinner(place: (typeof WINNERS)[number], bands: readonly Band[]): void {
    const view = this.page.tm(`组件_第${place}名`);
    const rank = this.ranks.find(({ index }) => index === place);
    const band = bandOf(bands, place);
    view.tmc('详细信息').isOn = !!rank;
    Game.CtrlMgr.CtrlCommon.loadPlayer(view, rank?.cmdBasePlayer, true);
    view.tm('文本_数值').text = String(rank?.value ?? '');
    view.tm('文本_限制').fill({ count: band?.condition ?? 0 });
    Game.CtrlMgr.CtrlCommon.loadListItemReward(view, band?.reward ?? []);
  }

  private renderBand(_index: number, row: ViewAt<'ui://activityRankCommon/组件_活动_通用排行榜_行'>, band: Band): void {
    const { condition, endRank, reward, startRank } = band;
    const isSingle = startRank === endRank;
    const rank = isSingle ? this.ranks.find(({ index }) => index === startRank) : undefined;
    row.tmc('详细信息').isOn = !!rank;
    Game.CtrlMgr.CtrlCommon.loadPlayer(row, rank?.cmdBasePlayer, true);
    row.tm('文本_数值').text = String(rank?.value ?? '');
    row.tm('文本_排名').text = isSingle ? String(startRank) : `${startRank}-${endRank}`;
    row.tm('文本_限制').fill({ count: condition });
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, reward);
  }

  private showOwn(bands: readonly Band[], { index, value }: CmdActivityCommonRankMyItem): void {
    const own = this.page.tm('组件_我的排行');
    const player: ShownPlayer = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    Game.CtrlMgr.CtrlCommon.loadPlayer(own, player);
    own.tm('文本_数值').text = String(value);
    own.tmc('排名').selectedPage = WINNERS.some((place) => place === index) ? (String(index) as '1') : '其他';
    own.tm('文本_排名').text = index > 0 ? String(index) : FW.G_W('未上榜');
    Game.CtrlMgr.CtrlCommon.loadListItemReward(own, (index > 0 && bandOf(bands, index)?.reward) || []);
  }
}

const bandOf = (bands: readonly Band[], place: number): Band | undefined =>
  bands.find(({ endRank, startRank }) => startRank <= place && place <= endRank);

/*
 * Lists the functions of the day with their state, countdown and red dot, and leads the player to
 * the one he picks. begin waits for the server's answer, sorts the table rows once, fills the list
 * and starts a loop that ticks each second. Later requests only replace the stored answer; the
 * next tick carries it into the rows on show. The order of the rows stays as it was when the panel
 * opened.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdFunctionListRspMsg } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { TO_BUILDING } from '../../script/controller/guide/sections';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { quietly } from '../../script/net/quietly';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods } from '../../script/ref/rows/goods';
import type { ListedFunction } from '../../script/ref/rows/screens';
import { renews } from '../../script/utils/renews';
import { serverNow } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import { infoOf, nameOf } from './functions';

type Row = ViewAt<'ui://funcList/组件_功能列表_行'>;

/** Milliseconds. */
const TICK = 1000;

/** All there is to do in a day: what is open, how it stands, and the way there. */
export class PanelFuncList extends PanelFullBase {
  static override readonly __cname: string = 'PanelFuncList';

  override defaultTitle = FW.G_W('功能列表');
  override isComBg = true;
  /**
   * Set by the first request that succeeds, which begin awaits before it fills the list, since
   * showState reads it. A request that fails later leaves the former answer in place.
   */
  private today!: CmdFunctionListRspMsg;
  /** Those that are open come first. What opens meanwhile keeps its place. */
  private rows: readonly ListedFunction[] = [];

  getPoolUrl() {
    return 'ui://funcList/组件_功能列表' as const;
  }

  init(): void {
    // What goes may have been what a function needs
    const decorations = GameCacheMgr.instance.getCache('CmdDecorateBuilding').eventProxy;
    decorations.addListener(EventType.onRemove, this, () => quietly(() => this.request()));
    renews(this, this.request);
    void this.begin();
  }

  private async begin(): Promise<void> {
    if (!(await this.request())) return;
    const rows = Game.RefMgr.RefFunclist.getTlRef().map(({ data }) => data);
    // The first key is 0 for open and 1 for closed, the second the table's own order: an open row
    // with order 7 comes before a closed one with order 2.
    this.rows = sortBy(rows, ({ key, order }) => [infoOf(key).isOpen() ? 0 : 1, order]);
    this.com.tm('list').initVirtualList(this, this.itemRenderer)(this.rows);
    this.startLoop(TICK);
  }

  private async request(): Promise<boolean> {
    const answer = await Game.AppNetwork.send('CmdFunctionListReqMsg', {}, this);
    if (answer) this.today = answer;
    return !!answer;
  }

  override updateLoop(): void {
    // The list's indexes are looked up in rows, so rows must stay the very array the list was
    // filled with, in the same order.
    this.com.tm('list').updateShowItem(this, (index, item) => this.showState(item, this.rows[index]!));
  }

  /**
   * Sets what stays the same while the panel is open and leaves the rest to showState, which the
   * loop calls again without rebuilding name, picture, rewards or click.
   */
  private itemRenderer(_index: number, item: Row, row: ListedFunction): void {
    const { bg, key, name, reward = [] } = row;
    item.tm('文本_名字').text = name || nameOf(key);
    item.tm('bg').url = RefGame.urlOf(bg);
    item.tm('list').initVirtualList(this, this.renderGoodsListItem)(reward);
    item.tm('按钮_确定').setClick(this, this.clickGo, [row]);
    this.showState(item, row);
  }

  private showState(item: Row, { key }: ListedFunction): void {
    const info = infoOf(key);
    const isOpen = info.isOpen();
    // Not every function has an end. Without one the countdown is hidden; otherwise the time left
    // is worked out afresh from the server's clock on each call.
    const until = info.until?.();
    item.tmc('开启').isOn = isOpen;
    item.tm('openDesc').text = info.openDesc();
    item.tm('desc').text = isOpen ? info.state(this.today) : FW.G_W('未开启');
    item.tmc('倒计时').isOn = !!until;
    if (until) item.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(until - serverNow());
    // A closed function shows no red dot, whatever waits there, and neither does one that has no
    // waits check.
    item.tmc('红点').isOn = isOpen && !!info.waits?.(Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFunctionList));
  }

  /** Where amounts differ, the table tells only what there is. */
  private renderGoodsListItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number > 1 ? number : undefined);
  }

  /** Whoever can't go there yet is told from when on he can. */
  private async clickGo({ gotoGuildParam, gotoKey, key }: ListedFunction): Promise<void> {
    const { CtrlCondition } = Game.CtrlMgr;
    const info = infoOf(key);
    if (!info.isOpen()) return Game.showTip(info.openDesc());
    // Comes after the check above, so a closed function leaves this list standing and shows just
    // the tip. Once past it, all panels go first and the way is led afterwards.
    await FW.GamePanelMgr.removeAllGamePanel();
    if (!gotoGuildParam) {
      if (gotoKey) await CtrlCondition.gotoFunction(gotoKey);
      return;
    }
    // These parameters win over gotoKey, which counts only without them. Leading is skipped in one
    // case: the target is TO_BUILDING and isOpenBuildFunction has returned true for its key.
    const { buildKey = '', guildId } = gotoGuildParam;
    if (guildId !== TO_BUILDING || !CtrlCondition.isOpenBuildFunction(buildKey))
      await Game.CtrlMgr.CtrlGuide.leadInCity(gotoGuildParam);
  }
}

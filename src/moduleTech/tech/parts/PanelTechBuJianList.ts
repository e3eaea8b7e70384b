/*
 * Lists the parts that fit one type of soldiers, lets the player pick one, and fits it to a place
 * or takes the present one off. `updateView` clears the pick and redraws everything, while a tap
 * on a row changes only the pick, one card and the comparison. Both ask the server what would
 * change, and `chosen` decides whether the answer still counts and how it is shown. Fitting or
 * removing a part closes the panel when the server agrees.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import type { CmdSoldierCompoment, CmdSoldierCompomentAttributeChange } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import { sortBy } from '../../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../../uikit';
import { linesOf, partOf, soldierOf } from './parts';

/**
 * Says which place is being filled and for whom. Without `selectedId` the place is empty, and the
 * panel offers to install and not to replace.
 */
export interface Choice {
  readonly site: number;
  /** What the place carries already. */
  readonly selectedId?: number | undefined;
  /** Of soldiers. */
  readonly type: number;
}

type Item = 'ui://techCenter/组件_科技_部件';
/** The last one leads to more of them. */
type Entry = CmdSoldierCompoment | undefined;

/** Chooses a part for a place, and shows what it would change. */
export class PanelTechBuJianList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechBuJianList';

  private choice!: Choice;
  /**
   * Id of the part picked in the list; undefined until a tap, and again after each full redraw.
   */
  private chosen: number | undefined;
  /**
   * Number of parts owned at the last full redraw, compared when the panel comes back to the top.
   */
  private held = 0;
  private showParts!: ShowRows<Entry>;

  getPoolUrl() {
    return 'ui://techCenter/组件_科技_部件列表' as const;
  }

  init(choice: Choice): void {
    const { com } = this;
    this.choice = choice;
    this.showParts = com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy((entry) => entry?.refId);
    com.tmc('替换').isOn = !!choice.selectedId;
    com.tm('按钮_安装').text = choice.selectedId ? FW.G_W('替换') : FW.G_W('安装');
    com.tm('按钮_安装').setClick(this, this.anzhuang);
    com.tm('按钮_卸下').setClick(this, this.xiexia);
    // Comes last, since it reads `choice` and calls `showParts`, which are set above.
    this.updateView();
  }

  /** The player may have got more of them meanwhile. */
  override becomeTop(opened: boolean): void {
    // A redraw drops the player's pick, so it happens only if the total has changed. The first
    // opening is left out because `init` has drawn already.
    if (!opened && this.count() !== this.held) this.updateView();
  }

  /**
   * Adds up pieces, not kinds: 2 of one part and 1 of another make 3. Negative numbers count as 0.
   */
  private count(): number {
    const parts = GameCacheMgr.instance.getValues('CmdSoldierCompoment') ?? [];
    return parts.reduce((sum, { number }) => sum + Math.max(0, number), 0);
  }

  private updateView(): void {
    const { choice, com } = this;
    const { selectedId, type } = choice;
    const soldier = soldierOf(type);
    this.choose(undefined);
    this.held = this.count();
    if (soldier) com.tm('组件_通用_物品').updateByRefId(soldier.id);
    com.tm('文本_兵种').text = soldier?.name ?? '';
    this.showCard('组件_当前使用', selectedId);
    this.showCard('组件_替换为', undefined);
    com.tmc('条目').selectedPage = '0';
    // Compares nothing (0) with the part in place, so the player sees what it gives now.
    if (selectedId) void this.compare(0, selectedId);
    const fitting = Game.ModelMgr.ModelTech.getCmdSoldierCompomentList(type).filter(({ refId }) => refId !== selectedId);
    // Highest level first, as the level is negated: -3 sorts before -1. Equal levels go by id. The
    // closing undefined becomes the row that leads to more parts.
    this.showParts([...sortBy(fitting, ({ refId }) => [-(partOf(refId)?.level ?? 0), refId]), undefined]);
  }

  private showCard(name: '组件_当前使用' | '组件_替换为', refId: number | undefined): void {
    const card = this.com.tm(name);
    const part = refId ? partOf(refId) : undefined;
    card.tmc('状态').isOn = !!part;
    if (part) card.tm('组件_通用_物品').updateByRefId(part.id);
    card.tm('title').text = part ? `${part.name} Lv. ${part.level}` : '';
    card.tm('文本_描述').text = part?.desc ?? '';
  }

  /** Each part type helps a type of soldiers once. */
  private isInUse(partType: number): boolean {
    // The place being filled is left out, so its part can give way to another of the same type.
    // Empty places (`refId` 0) and those of other soldiers do not count either.
    const { site, type } = this.choice;
    const sites = GameCacheMgr.instance.getValues('CmdSoldierCompomentSite') ?? [];
    return sites.some(
      ({ id, refId }) =>
        !!refId &&
        id !== site &&
        Game.RefMgr.RefSoldierCompomentSite.getData(id)?.type === type &&
        partOf(refId)?.type === partType,
    );
  }

  private renderItem(_index: number, item: ViewAt<Item>, entry: Entry): void {
    const part = entry && partOf(entry.refId);
    // A part whose id has no row in the tables is drawn like the closing entry, as a way to get
    // more.
    item.tmc('获取按钮').isOn = !part;
    item.tmc('不可用').isOn = !!part && this.isInUse(part.type);
    item.tmc('选中').isOn = !!part && part.id === this.chosen;
    if (part) item.tm('组件_通用_物品').updateByRefId(part.id, entry.number);
    item.tm('title').text = part ? part.name : FW.G_W('获取更多');
    item.tm('文本_等级').text = part ? `Lv. ${part.level}` : '';
  }

  private onClickItem(_item: object, _index: number, entry: Entry): void {
    const part = entry && partOf(entry.refId);
    if (!part) return void Game.CtrlMgr.CtrlTech!.showPanelTechSoldierComGetWay();
    if (this.isInUse(part.type)) return Game.showTip(FW.G_W('同一兵种不可以安装多个同类型部件'));
    const { selectedId } = this.choice;
    this.choose(part.id);
    // With an empty place there is nothing to replace, so the pick appears on the first card.
    this.showCard(selectedId ? '组件_替换为' : '组件_当前使用', part.id);
    // Draws the rows again so that the mark moves to the new pick.
    this.com.tm('list').refreshVirtualList();
    void this.compare(selectedId ?? 0, part.id);
  }

  private choose(part: number | undefined): void {
    this.chosen = part;
    this.com.tm('按钮_安装').tmc('变灰').isOn = !part;
  }

  // ---- What changes ----

  private async compare(oldRefId: number, newRefId: number): Promise<void> {
    // Remembers the pick from before the request. If the player taps another row while waiting,
    // the two differ and the older answer is dropped.
    const { chosen } = this;
    const request = { soldierRefId: soldierOf(this.choice.type)?.id ?? 0, oldRefId, newRefId };
    const answer = await Game.AppNetwork.sendQuiet('CmdSoldierCompomentChangeInfoReqMsg', request, this);
    if (answer && chosen === this.chosen) this.showChanges(answer.tlCmdSoldierCompomentAttributeChange);
  }

  private showChanges([first, second]: readonly CmdSoldierCompomentAttributeChange[]): void {
    const { com } = this;
    // Page 0 shows no change, page 1 a single one, and page 2 a pair, where the first entry fills
    // the decrease and the second the increase.
    com.tmc('条目').selectedPage = !first ? '0' : second ? '2' : '1';
    if (!first) return;
    const [before, after] = linesOf(first);
    if (second) {
      com.tm('文本_减少前').text = before;
      com.tm('文本_减少后').text = after;
      [com.tm('文本_增加前').text, com.tm('文本_增加后').text] = linesOf(second);
      return;
    }
    const isCurrent = this.chosen === undefined;
    // The values are text, and as text '9' would be greater than '10'; hence the conversion.
    const isMore = Number(first.newValue) > Number(first.oldValue);
    com.tmc('增减').selectedPage = isCurrent ? '无' : isMore ? '增加' : '减少';
    com.tm('文本_之前').text = before;
    com.tm('文本_之后').text = after;
  }

  // ---- Steps ----

  private async anzhuang(): Promise<void> {
    const { choice, chosen: refId } = this;
    if (!refId) return Game.showTip(FW.G_W('请选择部件!'));
    // `replaceCompoment` is sent only when the place already carries a part.
    const request = { id: choice.site, refId, ...(choice.selectedId ? { replaceCompoment: 1 } : {}) };
    if (!(await Game.AppNetwork.send('CmdSoldierCompomentUpReqMsg', request, this))) return;
    Game.CtrlMgr.CtrlMusic.playSound('bujianpeidai');
    await this.closePanel();
  }

  private async xiexia(): Promise<void> {
    if (await Game.AppNetwork.send('CmdSoldierCompomentDownReqMsg', { id: this.choice.site }, this)) await this.closePanel();
  }
}

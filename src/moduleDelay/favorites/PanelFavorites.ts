/*
 * Shows the player's noted places under three tabs, and either leads to a place or collects places
 * for deletion. Lists come from the server when a tab is first opened and are kept by tab; the
 * answer to a deletion replaces the kept list. The selection belongs to the visible tab and is
 * emptied whenever the tab, the mode or the list changes. State is changed first, then updateView
 * draws everything from it.
 */
import { FW } from '../../framework/FW';
import { CmdBookmarkType } from '../../netProto/CmdInterface';
import type { CmdBookmark, CmdBookmarkLocation } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';

type Row = ViewAt<'ui://world2/组件_收藏夹_地点'>;

const TABS = [
  { type: CmdBookmarkType.Default, words: () => FW.G_W('默认') },
  { type: CmdBookmarkType.Friend, words: () => FW.G_W('朋友') },
  { type: CmdBookmarkType.Enermy, words: () => FW.G_W('敌人') },
];

/**
 * Identifies a place in the list and in the selection, so a position may occur once per list. The
 * separator keeps 1, 23 apart from 12, 3.
 */
const keyOf = ({ cmdBookmarkLocation: { x, y } }: CmdBookmark): string => `${x}_${y}`;

/** Leads to the places that the player has noted, and lets him delete some. */
export class PanelFavorites extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFavorites';

  /** By tabs, once the server has told. */
  private readonly lists: (readonly CmdBookmark[] | undefined)[] = [];
  private readonly selection = new Set<string>();
  private tab = 0;
  private isEditing = false;
  /**
   * What the button for all did last. Clicks on single rows leave it alone, and delete doesn't
   * rely on it.
   */
  private isAllSelected = false;
  private showRows!: ShowRows<CmdBookmark>;

  getPoolUrl() {
    return 'ui://world2/组件_收藏夹_主界面' as const;
  }

  private get bookmarks(): readonly CmdBookmark[] {
    // Empty while the answer is outstanding as well as when there is nothing; lists itself keeps
    // the two apart.
    return this.lists[this.tab] ?? [];
  }

  init(): void {
    const { com } = this;
    // Has to come before edit and switchTo, since both draw through showRows.
    this.showRows = com.tm('收藏夹列表').initVirtualList(this, this.renderItem, this.onClickItem).keyedBy(keyOf);
    com.tm('分页列表').itemRenderer = (index, button) => {
      button.tm('title').text = TABS[index]!.words();
      button.tmc('状态').isOn = index === this.tab;
      button.setClick(this, this.switchTo, [index]);
    };
    com.tm('按钮_全选').setClick(this, this.selectAll);
    com.tm('按钮_删除').setClick(this, this.delete);
    com.tm('按钮_设置').setClick(this, () => this.edit(!this.isEditing));
    this.edit(false);
    void this.switchTo(0);
  }

  /** Each list is asked for once. */
  private async switchTo(tab: number): Promise<void> {
    this.tab = tab;
    this.clearSelection();
    this.updateView();
    // An empty array counts as known, too, so a tab without places isn't asked for again.
    if (this.lists[tab]) return;
    const answer = await Game.AppNetwork.send('CmdBookmarkListReqMsg', { cmdBookmarkType: TABS[tab]!.type }, this);
    // Without an answer the list stays undefined, and the next visit to the tab asks again.
    if (answer) this.take(tab, answer.tlCmdBookmark);
  }

  /** The player may look at another tab by now. */
  private take(tab: number, bookmarks: readonly CmdBookmark[]): void {
    this.lists[tab] = bookmarks;
    // An answer for tab 1 that arrives while tab 2 is open is kept, but leaves the selection on
    // tab 2 untouched.
    if (tab !== this.tab) return;
    this.clearSelection();
    this.updateView();
  }

  private updateView(): void {
    this.com.tm('分页列表').numItems = TABS.length;
    this.showRows(this.bookmarks);
    // While the list is still undefined the comparison is false, so the sign for an empty list
    // waits for the answer.
    this.com.tmc('是否为空').isOn = this.lists[this.tab]?.length === 0;
  }

  private renderItem(_index: number, row: Row, bookmark: CmdBookmark): void {
    const { cmdBookmarkLocation, img, level, name } = bookmark;
    const { x, y } = cmdBookmarkLocation;
    // Bookmarks store one picture. If a type of the world uses it as icon and also has an icon2,
    // that one is drawn; otherwise the stored picture is.
    const type = Game.RefMgr.RefWorldType.getTlRef().find(({ data }) => data.icon === img && data.icon2)?.data;
    row.tm('组件_通用_头像').updateHead(type?.icon2 ?? img, undefined, false);
    row.tm('文本_名字').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(name);
    // A negative level stands for none and is hidden, while 0 is shown.
    row.tm('文本_等级').text = level < 0 ? '' : `Lv. ${level}`;
    row.tm('文本_X坐标').text = `X:${x}`;
    row.tm('文本_Y坐标').text = `Y:${y}`;
    row.tmc('设置状态').isOn = this.isEditing;
    row.tmc('是否选中').isOn = this.selection.has(keyOf(bookmark));
  }

  private onClickItem(_row: Row, _index: number, bookmark: CmdBookmark): void {
    if (!this.isEditing) return void this.goTo(bookmark.cmdBookmarkLocation);
    const key = keyOf(bookmark);
    // Set.delete returns false if the key wasn't there, so one click selects and the next one
    // deselects.
    if (!this.selection.delete(key)) this.selection.add(key);
    this.updateView();
  }

  private async goTo({ x, y }: CmdBookmarkLocation): Promise<void> {
    // If there is no world the camera step is skipped, and the panel closes all the same.
    (await Game.CtrlMgr.getCtrlWorld())?.world?.cameraAtGridPos(x, y);
    await this.closePanel();
  }

  // ---- Deleting ----

  private edit(isEditing: boolean): void {
    this.isEditing = isEditing;
    this.com.tmc('状态').selectedPage = isEditing ? '操作' : '查看';
    this.clearSelection();
    this.updateView();
  }

  private clearSelection(): void {
    this.selection.clear();
    this.isAllSelected = false;
  }

  private selectAll(): void {
    // Read before clearSelection, which sets the field to false; afterwards the button could never
    // deselect.
    const isAllSelected = !this.isAllSelected;
    this.clearSelection();
    this.isAllSelected = isAllSelected;
    if (isAllSelected) for (const bookmark of this.bookmarks) this.selection.add(keyOf(bookmark));
    this.updateView();
  }

  private async delete(): Promise<void> {
    // The tab is held from before the request, so the answer goes to the list it belongs to even
    // if the player has switched meanwhile.
    const { bookmarks, selection, tab } = this;
    const chosen = bookmarks.filter((bookmark) => selection.has(keyOf(bookmark)));
    if (!chosen.length) return Game.showTip(FW.G_W('未选择删除项'));
    // Judged by number, so picking every row singly counts as all. With 3 of 3 chosen the flag is
    // true and no cells are sent; with 2 of 3 it is false and two cells go along.
    const isAllSelected = chosen.length === bookmarks.length;
    const cells: CmdBookmarkLocation[] = isAllSelected ? [] : chosen.map(({ cmdBookmarkLocation }) => cmdBookmarkLocation);
    const request = { isAllSelected, cmdBookmarkType: TABS[tab]!.type, tlCmdBookmarkLocation: cells };
    const answer = await Game.AppNetwork.send('CmdBookmarkDeleteReqMsg', request, this);
    if (answer) this.take(tab, answer.tlCmdBookmark);
  }
}

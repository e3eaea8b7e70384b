/*
 * Opens panels in an entered game and checks their tabs, titles, marks, help and diamonds, and
 * that closing them leaves nothing behind. The small classes at the top write their calls into the
 * shared `log`, which starts empty for each test, so an expected array also fixes the order of
 * those calls. Where a page is switched, `settled()` has to come before the result is read.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import type { Session } from '../../../../localserver/game/Session';
import { advance, expectReport, tap, texts, until } from '../../../../tests/kit';
import { enterGame, open, settled } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { holdings } from '../../../../tests/kit/traces';
import { stage } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';
import { AppGameTabUsePool } from '../../base/AppGameTabUsePool';
import { Game } from '../../Game';
import { PanelFullBase } from './PanelFullBase';
import { PanelFullTab2 } from './PanelFullTab2';
import { PanelTab } from './PanelTab';
import { TabHaveSubTab } from './TabHaveSubTab';

let log: string[];

/** A page that says its name. */
class Page extends AppGameTabUsePool {
  static override readonly __cname: string = 'Page';
  getPoolUrl() {
    return 'ui://taskSocialTime/组件_任务_篇章任务' as const;
  }
  /**
   * Logs the name from the entry, while `enter` logs the one from `tabParam`; the tests expect
   * both to agree for a tab.
   */
  init(entry: { className: string }): void {
    this.com.tm('文本_章节').text = `Page ${entry.className}`;
    log.push(`init ${entry.className}`);
  }
  override enter(): void {
    log.push(`enter ${this.tabParam.tabName}`);
  }
}

/** Opens on its second page. */
class PageNest extends TabHaveSubTab {
  static override readonly __cname: string = 'PageNest';
  override _tlBtnList = [
    { _class: Page, className: 'left', btnPage: 'Left' },
    { _class: Page, className: 'right', btnPage: 'Right' },
  ];
  getPoolUrl() {
    return 'ui://bag/组件_背包_列表' as const;
  }
  /**
   * Asks for the right page straight after `initTab`. The test of nested pages expects no `init
   * left`, so the left one must not be built on the way.
   */
  override init(): void {
    this.com.tmc('分页').selectedPage = '子分页';
    this.initTab();
    this.swithToTab('right');
  }
}

class PanelShelf extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelShelf';
  override defaultTitle = 'Boards';
  /**
   * Books and More give no `className` and go by the name of their class, `Page` and `PageNest`.
   * Maps uses `Page` as well and so needs a name of its own. `kind` lets the log show that
   * `getTabData` found the right entry.
   */
  override _tlBtnList = [
    { _class: Page, btnPage: 'Books', kind: 1 },
    { _class: Page, className: 'maps', btnPage: 'Maps', kind: 2 },
    { _class: PageNest, btnPage: 'More', kind: 3 },
  ];
  closed = '';
  /**
   * Refuses the one tab named in `closed`. A test may set that on an open panel, or a subclass may
   * preset it as a field, which then holds before the panel opens.
   */
  override canSwitchTo(name: string): boolean {
    return name !== this.closed;
  }
  override swithTab(name: string): void {
    log.push(`chosen ${name} ${this.getTabData(name)?.kind}`);
  }
}

class PanelHelped extends PanelTab {
  static override readonly __cname: string = 'PanelHelped';
  override _title = 'Ranks';
  /**
   * The entries below have no `_class`, so there are no pages to build, and a choice shows in
   * `swithTab` alone.
   */
  override _isTabCreateClass = false;
  override _tlBtnList = [
    { className: 'all', btnPage: 'All' },
    { className: 'own', btnPage: 'Own' },
  ];
  override init(help?: string): void {
    // Set ahead of the base's `init`, so that the key is there while that runs.
    this._explainKey = help;
    super.init();
  }
  override swithTab(name: string): void {
    log.push(`chosen ${name}`);
  }
}

class PanelRanks extends PanelTab {
  static override readonly __cname: string = 'PanelRanks';
  override _tlBtnList = [{ _class: Page, btnPage: 'All' }];
}

class PanelPlain extends PanelFullBase {
  static override readonly __cname: string = 'PanelPlain';
  override isShowDiamond = true;
  getPoolUrl() {
    return 'ui://common/组件_通用_全屏主界面_活动' as const;
  }
  init(): void {}
}

/**
 * Inherits the view address of `PanelPlain`, which lets the test of titles see whether a title of
 * one stays behind in the other.
 */
class PanelNamed extends PanelPlain {
  static override readonly __cname: string = 'PanelNamed';
  override isShowDiamond = false;
  override _title = 'Own title';
}

let player: Session;
beforeEach(async () => {
  ({ player } = await enterGame());
  // Emptied after the game is entered, so that it holds just what the test itself sets off.
  log = [];
});

/**
 * Asks for three buttons and drops the missing ones, so it serves panels with two tabs as well.
 */
const buttonsOf = (panel: { getComTab(index: number): Component | undefined }) =>
  [0, 1, 2].map((index) => panel.getComTab(index)).filter((button) => button !== undefined);
/**
 * Returns a list rather than one name, so that two marked buttons, or none, would fail a
 * comparison.
 */
const chosen = (panel: PanelShelf | PanelHelped): string[] =>
  buttonsOf(panel)
    .filter((button) => button.tmc('状态')!.selectedPage === '选中')
    .map(({ text }) => text);

it('shows the first of its pages, and each other when its button is tapped', async () => {
  const panel = await open(PanelShelf);
  // A choice is told to the panel first, then the page is set up, then entered.
  expect(log).toEqual(['chosen Page 1', 'init Page', 'enter Page']);
  expect(texts(panel.com)).toEqual(expect.arrayContaining(['Books', 'Maps', 'Page Page']));
  await tap(panel.getComTab(1)!);
  await settled();
  expect([chosen(panel), log.slice(3)]).toEqual([['Maps'], ['chosen maps 2', 'init maps', 'enter maps']]);
  expect(texts(panel.com)).toContain('Page maps');
  // An unknown name leads to the first page. That has been built before, so it is entered again
  // without another `init`.
  panel.swithToTab('missing');
  await settled();
  expect([chosen(panel), log.slice(6)]).toEqual([['Books'], ['chosen Page 1', 'enter Page']]);
});

it('stays as it is when a tab is refused', async () => {
  const panel = await open(PanelShelf);
  panel.closed = 'maps';
  await tap(panel.getComTab(1)!);
  await panel.swithTo('maps');
  await settled();
  // Three lines are what opening alone logs: neither the tap nor the direct call may reach
  // `swithTab` or a page.
  expect([chosen(panel), panel.getRunningGameTab()?.tabParam.tabName, log.length]).toEqual([['Books'], 'Page', 3]);
});

it('opens on another tab when the first or the wanted one is refused', async () => {
  class PanelClosed extends PanelShelf {
    static override readonly __cname: string = 'PanelClosed';
    /**
     * Presets the refusal of the first tab, so the panel has to open on Maps.
     */
    override closed = 'Page';
  }
  const panel = await open(PanelClosed);
  await settled();
  expect([chosen(panel), panel.getRunningGameTab()?.tabParam.tabName]).toEqual([['Maps'], 'maps']);
});

it.each([PanelRanks, PanelShelf])('lays its pages over all of $__cname', async (panelClass) => {
  // Kept so that the stage, which the tests share, gets its size back even when an expectation
  // fails.
  const { width, height } = stage;
  stage.set({ width: 640, height: 1386 });
  onTestFinished(() => stage.set({ width, height }));
  const panel = await open<PanelRanks | PanelShelf>(panelClass);
  // Compares global positions, since page and panel have different parents.
  const area = ({ com }: { com: Component | undefined }) => [com!.localToGlobal(), com!.width, com!.height];
  expect(area(panel.getRunningGameTab()!)).toEqual(area(panel));
});

it('finds a page with tabs of its own as it was left', async () => {
  const panel = await open(PanelShelf);
  panel.swithToTab('PageNest');
  await settled();
  const nest = panel.getRunningGameTab() as PageNest;
  const shown = (): unknown => nest.getRunningGameTab()?.tabParam.tabName;
  // `PageNest` opened on its right page, and nothing was set up for the left one.
  expect([shown(), log.filter((line) => line.startsWith('init'))]).toEqual(['right', ['init Page', 'init right']]);
  await tap(nest.getComTab(0)!);
  await settled();
  // Leaves the page and comes back. Had its `init` run again, it would have chosen the right page;
  // `left` shows that the tapped one was kept.
  panel.swithToDefaultTab();
  panel.swithToTab('PageNest');
  await settled();
  expect([shown(), log.at(-1)]).toEqual(['left', 'enter left']);
});

it('marks its buttons, and the next panel gets them clean', async () => {
  const panel = await open(PanelShelf);
  const mark = (): unknown[] => {
    const button = panel.getComTab(0)!;
    return [button.tmc('红点')!.selectedPage, button.tm('组件_红点', 'title')!.text];
  };
  panel.setTabRedDot(0, true, 3);
  expect(mark()).toEqual(['是', '3']);
  // Without a number the mark stays, but the 3 of the call before must go.
  panel.setTabRedDot(0, true);
  expect(mark()).toEqual(['是', '']);
  // Held on to, because the next panel is expected to get this very view. The mark and the hidden
  // button are left on it on purpose, to show that they are reset.
  const { com } = panel;
  panel.getComTab(0)!.visible = false;
  await panel.closePanel();
  // On a closed panel this is reported instead of thrown, and the report is expected here.
  panel.setTabRedDot(0, true);
  expectReport('_viewListTabItem null');
  const next = await open(PanelShelf);
  expect([next.com, next.getComTab(0)!.tmc('红点')!.selectedPage, next.getComTab(0)!.visible]).toEqual([com, '否', true]);
});

it('asks the table for its title, unless it has one of its own', async () => {
  const title = (panel: PanelFullBase | PanelShelf): string => texts(panel.com)[0]!;
  const unlisted = await open(PanelShelf);
  expect(title(unlisted)).toBe('Boards');
  await unlisted.closePanel();
  // Until now no row named `PanelShelf`, so `defaultTitle` showed. From here on the row comes
  // before it.
  useTables({
    RefPanelConfig: [
      { key: 'PanelShelf', title: 'Shelf', title1: 'Army', title2: '' },
      { key: 'PanelNamed', title: 'Title of the table' },
    ],
  });
  const shelf = await open(PanelShelf);
  // Variant 1 finds `title1` and shows Army. Variant 2 has no title to show, so `getTitle` goes on
  // to `title` and Shelf returns.
  const shown = [undefined, 1, 2].map((variant) => {
    shelf.loadTitle(variant);
    return title(shelf);
  });
  expect(shown).toEqual(['Shelf', 'Army', 'Shelf']);
  // `_title` comes before the table, although the table has a row for this panel.
  expect(title(await open(PanelNamed))).toBe('Own title');
  await FW.GamePanelMgr.removeAllGamePanel();
  // The same window without a title
  expect(texts((await open(PanelPlain)).com)).not.toContain('Own title');
});

it('explains itself where it can, and shows by itself what its tabs are about', async () => {
  // Writes into the same log as the tabs, which shows that the help came between the two choices.
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowHelpByKey').mockImplementation(async (key) => void log.push(`help ${key}`));
  const panel = await open(PanelHelped, 'shijieBoss');
  await tap(panel.com.getChild('按钮_通用_问号')!);
  await tap(panel.getComTab(1)!);
  expect([log, chosen(panel), texts(panel.com)[0]]).toEqual([['chosen all', 'help shijieBoss', 'chosen own'], ['Own'], 'Ranks']);
  await panel.closePanel();
  // Without a key, and without such a help
  for (const key of [undefined, 'none']) {
    const silent = await open(PanelHelped, key);
    // The button must be hidden in both cases; the rejected tap is the proof of it.
    await expect(tap(silent.com.getChild('按钮_通用_问号')!)).rejects.toThrow('hidden');
    await silent.closePanel();
  }
});

it.each([true, false])('shows the diamonds that the player has now, and the way to more: %s', async (canPay) => {
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(canPay);
  // Replaced so that the tap is counted without opening the shop.
  const bought = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelShop').mockResolvedValue(undefined);
  const { com } = await open(PanelPlain);
  const diamonds = com.tm('组件_通用_弹窗', '组件_通用_弹窗', '组件_全屏弹窗标题栏_钻石');
  const shown: string[] = [];
  // Changes the amount twice while the panel stays open, so the title bar has to follow the
  // player's data and not just read it once.
  for (const diamond of [7, 12840]) {
    player.put('CmdPlayer', { diamond });
    await settled();
    shown.push(diamonds.tm('文本_剩余钻石').text);
  }
  expect(shown).toEqual(['7', '12840']);
  if (canPay) await tap(diamonds, '按钮_添加');
  else await expect(tap(diamonds, '按钮_添加')).rejects.toThrow('hidden');
  await settled();
  expect(bought).toHaveBeenCalledTimes(canPay ? 1 : 0);
});

it('leaves nothing behind however often windows open and close', async () => {
  const round = async (): Promise<void> => {
    const panel = await open(PanelShelf);
    panel.swithToTab('PageNest');
    await settled();
    await open(PanelHelped);
    await open(PanelPlain);
    await FW.GamePanelMgr.removeAllGamePanel();
    await settled();
  };
  // What is kept after a first use would look like a leftover, so one round goes ahead of the
  // count.
  await round();
  // What entering has begun
  await advance(2000);
  const before = holdings();
  // The holdings must be equal afterwards, so even one thing left behind in each round would show,
  // fifty times over.
  for (let i = 0; i < 50; i++) await round();
  // The HUD behind moves by turns
  await until(() => expect(holdings()).toEqual(before));
});

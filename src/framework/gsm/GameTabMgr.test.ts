/*
 * Drives tabs through a real panel and checks the order in which their hooks run. The panel and
 * the tabs write each hook into the shared `calls`, and most checks compare that list or the state
 * of the button row. `makeTabs` decides which tabs the panel gets, and `beforeEach` resets both on
 * a fresh framework. The cases cover starting and switching, the buttons, hooks that throw, chains
 * into nested tabs, and refusals.
 */
import { beforeEach, expect, it } from 'vitest';
import { expectReport, tap } from '../../../tests/kit';
import { child, column, design, row } from '../../../tests/kit/design';
import { freshFramework } from '../../../tests/kit/framework';
import { createComponent } from '../../uikit';
import type { Component } from '../../uikit';
import type { ComponentData, ControllerData } from '../../uikit/format';
import { FW } from '../FW';
import { GamePanel } from './GamePanel';
import { GamePanelMgrEventType } from './GamePanelMgr';
import { GameTab } from './GameTab';
import { TabParam } from './TabParam';

let calls: string[];
/**
 * Read in the panel's `init`, so a test that wants other tabs must replace it before `open`.
 */
let makeTabs: () => TabParam[];

const part = (name: string, body: ComponentData) => child({ kind: 'part', name, body });
const words = child({ kind: 'text', name: 'title', words: '' });
const controllers = (pages: Record<string, string[]>): { controllers: ControllerData[] } => ({
  controllers: Object.entries(pages).map(([name, each]) => ({ name, pages: each })),
});

/** A view with a row of three buttons. */
const view = (): Component => {
  // The badge has a text named `title` of its own, beside the `title` of the button that carries
  // it.
  const badge = part('组件_红点', design(row([words])));
  const button = design(row([words, badge], { width: 100, height: 50 }), controllers({ 红点: ['否', '是'] }));
  const bar = design(
    row(['pbtn_0', 'pbtn_1', 'pbtn_2'].map((name) => part(name, button))),
    controllers({ 分页数: ['1', '2', '3'], 选中: ['0', '1', '2'] }),
  );
  return createComponent(design(column([part('通用_弹窗_分页', bar)], { width: 640, height: 1000 })))!;
};

class PanelTabs extends GamePanel {
  static override readonly __cname: string = 'PanelTabs';
  override notLoadCom = true;

  getComUrl(): undefined {}
  init(): void {
    // The view has to be in place before `addTabMgr`, since the tab manager reads `com` of its
    // owner in its constructor.
    this.com = this.container.addChild(view());
    this.addTabMgr(makeTabs());
  }
  override release(): void {
    calls.push('release panel');
  }
  override playSwithSound(): void {
    calls.push('sound');
  }
}

class Tab extends GameTab {
  static override readonly __cname: string = 'Tab';

  init(param?: string): void {
    this.tell('init', param);
  }
  override release(): void {
    this.tell('release');
  }
  override enter(param?: string, firstTime?: boolean): void {
    this.tell(firstTime ? 'enter first' : 'enter', param);
  }
  override exit(): void {
    this.tell('exit');
  }
  override becomeTop(): void {
    this.tell('becomeTop');
  }
  protected tell(hook: string, param?: string): void {
    // Empty pieces drop out: `init` of tab a with parameter "with a" gives "init a with a", and a
    // later `enter` without one gives "enter a".
    calls.push([hook, this.tabParam.tabName, param].filter(Boolean).join(' '));
  }
}

/**
 * A tab that has tabs itself, to show how hooks of an outer and an inner tab interleave.
 */
class Nest extends Tab {
  static override readonly __cname: string = 'Nest';
  override init(): void {
    super.init();
    this.com = this.container.addChild(view());
    this.addTabMgr([new TabParam(Tab, 'inner'), new TabParam(Tab, 'other')]);
  }
}

const open = async (): Promise<PanelTabs> => (await FW.GamePanelMgr.addGamePanel(PanelTabs))!;
const bar = (panel: PanelTabs): Component => (panel.com as unknown as Component).tm('通用_弹窗_分页') as Component;

beforeEach(async () => {
  await freshFramework();
  calls = [];
  const { finishSwitchTab } = GamePanelMgrEventType;
  FW.GamePanelMgr.eventProxy.addFunctionListener(finishSwitchTab, (key) => {
    // Notes the end of a chain in the same list as the hooks, so that its place among them can be
    // checked.
    if (key.endsWith('chainSwitchTo')) calls.push('veil goes');
  });
  // Only a has a title, so only its button is given words and a click; b leaves `pbtn_1` as it is.
  makeTabs = () => [new TabParam(Tab, 'a', 'with a', () => calls.push('callback a'), 'Words'), new TabParam(Nest, 'b')];
});

it('starts a tab when it is first shown, and enters and exits it with every switch', async () => {
  const panel = await open();
  await panel.swithTo('a', 'now');
  // Tab a is already running, so this adds no second enter and no second callback.
  await panel.swithTo('a');
  await panel.swithTo('b');
  await panel.swithTo('a');
  expect(panel.getRunningGameTab()!.isVisible()).toBe(true);
  expect(panel.getTabMgr()!.getGameTab('b')!.isVisible()).toBe(false);
  await panel.closePanel();
  expect(calls).toEqual(
    [
      ['init a with a', 'enter first a now', 'callback a'],
      ['sound'],
      ['exit a', 'init b', 'enter first b', 'init inner', 'enter first inner', 'sound'],
      ['exit b', 'exit inner', 'enter a', 'callback a', 'sound'],
      ['exit a', 'release a', 'release inner', 'release b', 'release panel'],
    ].flat(),
  );
});

it('shows the running tab, its words and its badge in the row of buttons', async () => {
  const panel = await open();
  const row = bar(panel);
  // Two tabs select page "2" of the three.
  expect([row.tmc('分页数')!.selectedPage, row.tm('pbtn_0', 'title')!.text]).toEqual(['2', 'Words']);
  await panel.swithTo('b');
  expect(row.tmc('选中')!.selectedIndex).toBe(1);
  await tap(row.tm('pbtn_0')!);
  expect([row.tmc('选中')!.selectedIndex, panel.getRunningGameTab()!.tabParam.tabName]).toEqual([0, 'a']);

  const badge = () => [(row.tm('pbtn_1') as Component).tmc('红点')!.selectedPage, row.tm('pbtn_1', '组件_红点', 'title')!.text];
  const seen = [true, false].flatMap((shown) =>
    [3, 0].map((count) => {
      // The first argument counts from 1: 2 reaches `pbtn_1`.
      panel.setTabRedDot(2, shown, count);
      return badge();
    }),
  );
  // The order is shown with 3, shown with 0, hidden with 3. A count of 0 leaves the badge without
  // words, and a hidden badge shows none even for 3. The fourth pair, hidden with 0, is not
  // compared.
  expect(seen.slice(0, 3)).toEqual([
    ['是', '3'],
    ['是', ''],
    ['否', ''],
  ]);
});

it.each(['init', 'enter'] as const)('a tab whose %s throws can be tried again, and the others still work', async (hook) => {
  let broken = true;
  class Broken extends Tab {
    static override readonly __cname: string = 'Broken';
    protected override tell(told: string, param?: string): void {
      // `startsWith` also catches "enter first", the form that the hook takes on a first show.
      if (broken && told.startsWith(hook)) throw new Error('broken hook');
      super.tell(told, param);
    }
  }
  makeTabs = () => [new TabParam(Tab, 'a'), new TabParam(Broken)];
  const panel = await open();
  await panel.swithTo('a');
  await panel.chainSwitchTo([{ tabName: 'Broken' }, { tabName: 'deeper' }]);
  // The chain reports its end even though its first step failed and "deeper" was never reached.
  expect(calls.at(-1)).toBe('veil goes');
  expectReport('broken hook');
  await panel.swithTo('a');
  expect(panel.getRunningGameTab()!.isVisible()).toBe(true);
  broken = false;
  // This starts a new instance, made when the first one failed.
  await panel.swithTo('Broken');
  expect([panel.getRunningGameTab()!.className, panel.getTabMgr()!.getGameTab('a')!.isVisible()]).toEqual(['Broken', false]);
});

it('goes down a chain of tabs', async () => {
  const panel = await open();
  await panel.chainSwitchTo([{ tabName: 'b' }, { tabName: 'other', enterParam: 'deep' }]);
  // inner is the first tab of b, yet it is not started, because the chain names other.
  expect(calls).toEqual(['init b', 'enter first b', 'init other', 'enter first other deep', 'veil goes']);
});

it('refuses tabs that are not there or gone', async () => {
  const panel = await open();
  const tabs = panel.getTabMgr()!;
  expect(await panel.swithTo('missing')).toBeUndefined();
  // Not awaited: the request passes the first check and sits in the queue while the tabs are
  // removed.
  const late = tabs.switchTo('a');
  await panel.removeTabMgr();
  expect([await late, await tabs.switchTo('a'), panel.getTabMgr()]).toEqual([undefined, undefined, undefined]);
  expect(calls).toEqual(['sound']);
  // One report for a comes from the queued switch, which checks again when its turn comes, the
  // other from the switch asked for after the removal.
  for (const name of ['missing', 'a', 'a']) expectReport(`switchToGameTab gameTab null: ${name}`);
  expectReport('swithTo gameTab null');
});

/*
 * Tests how a screen with several activity pages orders its buttons, picks the page it opens on,
 * and moves on or closes when pages end. `PanelHub` and its small pages stand for a real screen;
 * what they answer comes from the shared `flags`, and the activities behind `TabPage` from `run`.
 * Both have to be set before the panel opens, with `settled` after a change to the store. The last
 * tests use the game's own screens.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, open, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { DAY, serverNow } from '../../utils/serverCalendar';
import { PanelFreediamond } from '../hud/money/PanelFreediamond';
import { PanelActivityBase } from './PanelActivityBase';
import { TabActivityBase } from './TabActivityBase';
import type { HubEntry } from './hubButtons';

/**
 * The least that a page needs: it borrows an existing view and draws nothing into it.
 */
class TabPage extends TabActivityBase {
  static override readonly __cname: string = 'TabPage';

  getPoolUrl() {
    return 'ui://activitySignGift/组件_活动_登录礼物' as const;
  }

  /**
   * Stays empty, but has to exist on this class: a test spies on it here, and the subclasses
   * inherit it.
   */
  override updateView(): void {}

  /**
   * Lets a test end the page from outside, as the page itself does through `leave`.
   */
  end(): void {
    this.leave();
  }
}

/**
 * This and the next two differ only in `__cname`, from which the names of buttons are made.
 */
class TabRace extends TabPage {
  static override readonly __cname: string = 'TabRace';
}
class TabLive extends TabPage {
  static override readonly __cname: string = 'TabLive';
}
class TabLocked extends TabPage {
  static override readonly __cname: string = 'TabLocked';
}

/** What the pages of a test are asked. */
const flags = { race: true, live: true, locked: true, joins: true };

/** Its buttons would stand in this order by their rows. */
class PanelHub extends PanelActivityBase {
  static override readonly __cname: string = 'PanelHub';

  /**
   * Opposite to the order expected on screen: live pages come first, then open ones, then locked
   * ones, and only within such a group do the rows decide. `TabPage` yields a button for each
   * running activity, and `TabLocked` opens a day from whenever it is asked, so it stays locked.
   */
  protected override readonly entries: readonly HubEntry[] = [
    { _class: TabLocked, btnKey: 'zuiqiangzhihuiguan', isShown: () => flags.locked, opensAt: () => serverNow() + DAY },
    { _class: TabPage, btnKey: 'kaigongfuli', cmdActivityTypeEnum: CmdActivityTypeEnum.charm, canJoin: () => flags.joins },
    { _class: TabRace, btnKey: 'bosslaixi', isShown: () => flags.race },
    { _class: TabLive, btnKey: 'tianjiangbaoxiang', isShown: () => flags.live, isLive: () => Promise.resolve(true) },
  ];

  get names(): string[] {
    return this.buttons.map(({ className }) => className);
  }
}

let game: Player;

beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  // Removes the activities that the player enters with, so that only those from `run` have
  // buttons.
  player.change(() => {
    for (const { id } of player.store.rows('CmdActivitySimple')) player.store.remove('CmdActivitySimple', { id }, id);
  });
  // The object is shared by all tests, which change it.
  Object.assign(flags, { race: true, live: true, locked: true, joins: true });
});

/**
 * Starts an activity that began a day ago. Called again with the same id and the present as its
 * end, it ends that activity.
 */
const run = (id: number, endTime = serverNow() + DAY): void =>
  game.player.put(
    'CmdActivitySimple',
    { id, cmdActivityTypeEnum: CmdActivityTypeEnum.charm, cmdActivityTime: { startTime: serverNow() - DAY, endTime } },
    id,
  );

const pageOf = (hub: PanelHub) => hub.getRunningGameTab() as TabPage | undefined;
const isOn = (hub: PanelHub, name: string) => until(() => pageOf(hub)?.tabParam.tabName === name);

// A wish for `TabPage` matches no full name, so it leads to `TabPage_902`, which begins with it.
// With no activity running it leads to the first useful page, `TabRace`. A wish for `TabLocked` is
// passed over too, since locked buttons can't be chosen.
it.each([
  { ids: [901, 902], wish: undefined, names: 'TabLive TabPage_901 TabPage_902 TabRace TabLocked', page: 'TabLive' },
  { ids: [901, 902], wish: 'TabPage_902', names: 'TabLive TabPage_901 TabPage_902 TabRace TabLocked', page: 'TabPage_902' },
  { ids: [902], wish: 'TabPage', names: 'TabLive TabPage_902 TabRace TabLocked', page: 'TabPage_902' },
  { ids: [], wish: 'TabPage', live: false, names: 'TabRace TabLocked', page: 'TabRace' },
  { ids: [901], wish: 'TabLocked', live: false, race: false, names: 'TabPage_901 TabLocked', page: 'TabPage_901' },
])('opens on $page for $wish with the activities $ids', async ({ ids, live = true, names, page, race = true, wish }) => {
  Object.assign(flags, { live, race });
  for (const id of ids) run(id);
  await settled();
  const hub = await open(PanelHub, wish);
  await isOn(hub, page);
  expect(hub.names).toEqual(names.split(' '));
});

it('opens on a page where the player can take part', async () => {
  Object.assign(flags, { live: false, joins: false });
  run(1);
  await settled();
  const hub = await open(PanelHub);
  await until(() => !!hub.getRunningGameTab());
  // `TabPage_1` keeps its first place although the player can't join; only the choice of the
  // opening page skips it.
  expect([hub.names[0], hub.getRunningGameTab()!.className]).toEqual(['TabPage_1', 'TabRace']);
});

it('goes on to the next page when one has ended, and closes after the last', async () => {
  run(901);
  run(902);
  await settled();
  // Leaves nothing but the two activities, so that the panel runs out of pages after the second.
  Object.assign(flags, { live: false, race: false, locked: false });
  const hub = await open(PanelHub, 'TabPage_902');
  await isOn(hub, 'TabPage_902');
  run(902, serverNow());
  await settled();
  pageOf(hub)!.end();
  await isOn(hub, 'TabPage_901');
  expect(hub.names).toEqual(['TabPage_901']);
  run(901, serverNow());
  await settled();
  pageOf(hub)!.end();
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelHub));
});

it('opens nothing else for a second tap while the strip still moves', async () => {
  // With the three other pages this makes eight buttons, enough for the strip to scroll.
  for (const id of [901, 902, 903, 904, 905]) run(id);
  await settled();
  const hub = await open(PanelHub);
  await isOn(hub, 'TabLive');
  const list = hub.com.tm('通用_弹窗_分页', 'list');
  const fourth = list.itemAt(3)!;
  // Taken once, before the strip moves. The taps go to this point of the screen, not to a button.
  const { x, y } = fourth.localToGlobal(fourth.width / 2, fourth.height / 2);
  const before = list.scrollPane!.scrollX;
  for (let i = 0; i < 3; i++) await tap({ x, y });
  await advance(1000);
  expect(list.scrollPane!.scrollX).toBeGreaterThan(before);
  // The fourth is `TabPage_903`. The later taps of the three would have hit whatever slid under
  // the point, but had no effect.
  expect(pageOf(hub)!.tabParam.tabName).toBe(hub.names[3]);
  // At rest, the fifth button lies under the same point, and a tap works again.
  await tap({ x, y });
  await isOn(hub, hub.names[4]!);
});

it('can be closed while a page still loads', async () => {
  const drawn = vi.spyOn(TabPage.prototype, 'updateView');
  const hub = await open(PanelHub);
  hub.swithToTab('TabRace');
  hub.swithToTab('TabLive');
  await hub.closePanel();
  // Forgets what was drawn before closing; from here on, a page that finishes loading must not
  // draw.
  drawn.mockClear();
  await settled();
  expect(drawn).not.toHaveBeenCalled();
});

it('leads to screens that are open below others, on the page where they were closed', async () => {
  const ctrl = (await Game.CtrlMgr.getCtrlActivity())!;
  const top = () => FW.GamePanelMgr.getRunningGamePanel() as PanelActivityBase;
  await ctrl.showActivityPanel('TabActivitySignGift');
  await open(PanelFreediamond);
  // The panel is open, but covered. Being asked for again, it has to come to the top.
  await ctrl.showActivityPanel('TabActivitySignGift');
  expect(top().className).toBe('PanelActivity');
  await until(() => top().getRunningGameTab()?.className === 'TabActivitySignGift');
  await FW.GamePanelMgr.removeGamePanelByName('PanelFreediamond');
  await top().closePanel();
  // No page is named here, so the one on which the panel was closed has to come back.
  await ctrl.showNormalActivityPanel();
  await until(() => top().getRunningGameTab()?.className === 'TabActivitySignGift');
});

it('shows activities that come all year while none runs that lasts for a time', async () => {
  const { limited } = (await import('../../../moduleActivity/activity/hubs')).hubs;
  const ctrl = (await Game.CtrlMgr.getCtrlActivity())!;
  const isRunning = vi.spyOn(Game.ModelMgr.ModelActivity, 'isHaveActivity2');
  // The one without pages closes by itself
  const opened = vi.spyOn(FW.GamePanelMgr, 'addGamePanel');
  run(901);
  await settled();
  for (const [has, screen] of [
    [false, 'PanelActivity'],
    [true, 'PanelActivity2'],
  ] as const) {
    // The same page is asked for both times; only this answer decides which of the two screens
    // opens.
    isRunning.mockReturnValue(has);
    await ctrl.showActivityPanel(limited[0]!._class.__cname);
    expect(opened.mock.lastCall?.[0].__cname).toBe(screen);
  }
});

it('tells whoever comes too late that it is over', async () => {
  Object.assign(flags, { race: false, live: false, locked: false });
  await settled();
  // Not awaited, since the panel finds no page, gives a tip and closes by itself.
  void FW.GamePanelMgr.addGamePanel(PanelHub, 'TabPage');
  await until(() => game.tips.includes('活动已结束'));
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelHub));
});

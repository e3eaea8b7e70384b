/*
 * Drives the seven-day task page against the local server: claiming tasks, looking at former days,
 * choosing the tab and opening the chest. Each test goes through openBook, which enters the game,
 * lets the test change the player's store and only then opens the page. A claim puts a reward
 * window over the page, so thank has to close it before the page can be used further.
 */
import { expect, it, vi } from 'vitest';
import { count } from '../../../localserver/game/tasks/deeds';
import { tap } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelNewerCarnival } from '../activity/PanelNewerCarnival';
import type { TabSevenDaysTask } from './TabSevenDaysTask';

const TICKET = 500_407;

async function openBook(name = 'beginner', prepare?: (client: Player) => unknown) {
  const client = await enterGame(name);
  // The store is changed before the panel opens, so that the page starts from what the test has
  // prepared.
  if (prepare) client.player.change(() => prepare(client));
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabSevenDaysTask');
  const hub = await panel(PanelNewerCarnival);
  await settled();
  const page = (hub.getRunningGameTab() as TabSevenDaysTask).com.tm('组件_七日任务界面');
  const tabs = () => ([0, 1, 2] as const).map((tab) => page.tm(`按钮_分页${tab}`));
  // The index of the tab that is marked as chosen, or -1 if none is.
  return { ...client, page, tabs, shown: () => tabs().findIndex((tab) => tab.tmc('选中').isOn) };
}

type Page = Awaited<ReturnType<typeof openBook>>['page'];
const todayAt = (page: Page, index: number) =>
  page.tm('itemSignList').itemAt(index) as ViewAt<'ui://activityASevenDaysTask/组件_七日任务_今日项'>;

/** Takes what a claim has brought, so that the page is on top again. */
async function thank(): Promise<void> {
  await (await panel(PanelShowReward)).closePanel();
  await settled();
}

it('opens today’s tasks and former ones, and pays for them once', async () => {
  // The server's day begins at four
  const { page, player, server, shown, tips } = await openBook('beginner', () =>
    vi.spyOn(Game.RefMgr.RefGameResetConfig, 'setting').mockReturnValue(4),
  );
  const days = page.tm('dayList');
  // Index 5 is the sixth entry, and the tip speaks of three more days, so the player stands at the
  // third.
  await tap(days.itemAt(5)!);
  expect(tips.at(-1)).toBe('3日后开放');
  const login = todayAt(page, 0);
  expect(login.tm('文本_时间').text).toBe('16:00:00');
  const tickets = () => player.store.get('CmdItem', String(TICKET))?.number ?? 0;
  // Only the difference counts below, so the number of tickets the player starts with does not
  // matter.
  const before = tickets();
  await tap(login.tm('按钮_领取'));
  await thank();
  expect([page.tm('文本_进度').text, tickets() - before]).toEqual(['1/40', 1]);
  const first = () => todayAt(page, 0).tm('文本_标题').text;
  const former = first();
  // The former day is refused, so the list must still show what it had. Going to another tab and
  // back draws it anew, which would bring out a day that had been switched too early.
  server.misbehaviour.refuse = { name: 'CmdTaskSevenDayInfoByDayReqMsg', content: '' };
  await tap(days.itemAt(0)!);
  await settled();
  await tap(page.tm('按钮_分页1'));
  await tap(page.tm('按钮_分页0'));
  expect(first()).toBe(former);
  delete server.misbehaviour.refuse;
  // It opens where something waits
  await tap(page.tm('按钮_分页1'));
  await tap(days.itemAt(0)!);
  await settled();
  expect([shown(), todayAt(page, 0).tmc('状态').selectedPage]).toEqual([0, '未领取']);
});

it('stays on its page while another one lights up, and both can be tapped', async () => {
  const { page, server, shown, tabs } = await openBook('beginner', ({ player }) => count(player.store, 'speed_up_use', 5));
  await tap(tabs()[2]!);
  const row = page.tm('itemList').itemAt(0) as ViewAt<'ui://activityASevenDaysTask/组件_七日任务_项'>;
  await tap(row.tm('按钮_领取'));
  // The reminder comes while the reward window is still on top. The tab must stay at 2 until that
  // window closes, and only then move to 0.
  server.pushAll('CmdTaskSevenDayRemindBroMsg', { tlCmdTaskSevenDayRemind: [{ day: 3, num: 1 }] });
  await settled();
  expect(shown()).toBe(2);
  await thank();
  expect(shown()).toBe(0);
  // Starting from tab 0, this order makes each tap a real change: 0 to 2, 2 to 0, 0 to 1.
  for (const tab of [2, 0, 1]) {
    await tap(tabs()[tab]!);
    expect(shown()).toBe(tab);
  }
});

it('fills the chest for most of the tasks, and gives what is in it once', async () => {
  const { page, player, tips } = await openBook('beginner', ({ player: { store } }) => {
    store
      .note('newcomer tasks', () => ({ ids: [], hasBox: false }))
      .ids.push(
        ...(Game.RefMgr.RefTaskSevenDay.getTlRef()
          .slice(0, 41)
          .map(({ data }) => data.id) as never[]),
      );
  });
  // 41 ids were noted, one more than the goal, and the text still stops at 40.
  expect(page.tm('文本_进度').text).toBe('40/40');
  await tap(page, '按钮_领取');
  await thank();
  expect(player.store.get('CmdOrnament', '1030006')).toBeDefined();
  // The second tap brings only a tip and no reward window, so there is nothing to close.
  await tap(page, '按钮_领取');
  expect(tips.at(-1)).toBe('您已经领取过奖励了');
});

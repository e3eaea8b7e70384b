/*
 * Plays the two recruiting pages against the local server, one paying for tasks on its day, the
 * other for the levels of friends. visit opens the hub at a tab and returns undefined when another
 * one came up instead, which is how the tests see that a page is not shown. goalsIn turns the rows
 * into short texts, so that progress, state and order are compared together.
 */
import { expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { count } from '../../../localserver/game/tasks/deeds';
import { FW } from '../../framework/FW';
import { LoginUtil } from '../../script/controller/login/LoginUtil';
import { Game } from '../../script/Game';
import type { GoalView } from '../../script/controller/ActivityCommon/TabGoals';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { Component, List } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';

/**
 * The id of the activity, which is also the end of the tab's name further down.
 */
const INVITATIONS = 123;

async function visit(name: string): Promise<Component | undefined> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel(PanelActivity);
  // The tab is awaited apart from its panel, as the panel can be there first.
  await until(() => !!hub.getRunningGameTab());
  await settled();
  const tab = hub.getRunningGameTab()!;
  return tab.className === name ? (tab.com as Component) : undefined;
}

const rowsOf = (com: Component) => (com.getChild('list') as List).children as GoalView[];
/**
 * One row reads like 5/5 领取: the condition, a space and the page of its state.
 */
const goalsIn = (com: Component): string[] =>
  rowsOf(com).map((row) => `${row.tm('文本_条件').text} ${row.tmc('领取状态').selectedPage}`);

it('pays for recruiting on its day only', async () => {
  const { player } = await enterGame();
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  // Twelve recruits fill the targets of 5 and 10, whose counts stop there, and leave 20 at 12.
  count(player.store, 'hero_recruit', 12);
  const com = (await visit('TabZhaoMu'))!;
  expect(goalsIn(com).slice(0, 3)).toEqual(['5/5 领取', '10/10 领取', '12/20 未完成']);
  await tap(rowsOf(com)[0]!, '按钮_领取');
  // The claimed row must give up the first place, so the goal of 10 moves up into it.
  await until(() => goalsIn(com)[0] === '10/10 领取');
  // The task has been paid, so asking for it once more must bring no answer.
  expect(await Game.AppNetwork.sendQuiet('CmdActivityDrawcardTaskRewardReqMsg', { refId: 1 })).toBeUndefined();
  await FW.GamePanelMgr.removeAllGamePanel();
  // One day later is no longer the recruiting day. The panels were closed before, so the hub opens
  // afresh.
  Game.ModelMgr.ModelTime.serverTime = serverNow() + DAY;
  expect(await visit('TabZhaoMu')).toBeUndefined();
});

it('counts invited friends by the levels that they have reached', async () => {
  const { player } = await enterGame();
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  // The test does not run in a mini game, so the page must not be offered yet.
  expect(await visit('TabInviteLevel')).toBeUndefined();
  // Only mini games have the page, and so the badge
  const waiting = () => Game.ModelMgr.ModelActivity.getCmdAcivityById(INVITATIONS)!.remindNumber;
  const others = waiting();
  const login = LoginUtil.instance.getPlayerLoginParam()!;
  // Logging in again as wx changes what the server reports: no reminders before, three after.
  const cmdPlayerClientInfo = { ...login.cmdPlayerClientInfo, appType: 'wx' };
  await Game.AppNetwork.send('CmdPlayerLoginReqMsg', { ...login, cmdPlayerClientInfo });
  expect([others, waiting()]).toEqual([0, 3]);
  await FW.GamePanelMgr.removeAllGamePanel();
  // This opens the other way in the tab's isShown, which holds outside mini games too.
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabInviteLevel');
  const hub = await panel(PanelActivity);
  // visit would compare the class name; here the tab is known by a name that has the activity id
  // added.
  await until(() => hub.getRunningGameTab()?.tabParam.tabName === `TabInviteLevel_${INVITATIONS}`);
  await settled();
  const com = hub.getRunningGameTab()!.com as Component;
  // Since Monday three have joined, who are at 13, 9 and 5
  expect([goalsIn(com), (com.getChild('list2') as List).numItems]).toEqual([['1/1 领取', '3/3 领取', '1/1 领取'], 5]);
  // The three friends and two free places make the five items checked above.
  await tap(rowsOf(com)[1]!, '按钮_领取');
  // With the second goal paid, an unfinished one moves up to the third place.
  await until(() => goalsIn(com)[2] === '1/3 未完成');
  // The goods must be in the player's store, not just on the screen.
  expect(player.store.get('CmdItem', '500106')?.number).toBe(2);
});

/*
 * Plays the task bar in a running game against the local server, from the line of text and its
 * button to the finger and the New Year gifts. The tests change rows in the player's store, let
 * the game's time pass, and read what the bar shows or which requests the server received. Before
 * each test a new game is entered and the bar fetched from it, so client and bar are shared by the
 * helpers but not between tests. Delays of the server are used to show what the bar does before an
 * answer comes.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { count } from '../../../../../localserver/game/tasks/deeds';
import { advance, tap, until } from '../../../../../tests/kit';
import { place } from '../../../../../tests/kit/city';
import { enterGame, settled, sleep } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { CmdTaskStatusEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { EventCenterEventType } from '../../EventCenter';
import { MainCitySelectData } from '../../mainCity/MainCitySelectData';
import { PanelFreediamond } from '../money/PanelFreediamond';
import type { UIMainTask } from './UIMainTask';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;
const [MERGE, BUILD] = [700_001, 700_002];
const DWELLING = 110_002;
const CHAPTER = [710_011, 710_012];

let client: Player;
let bar: UIMainTask;

beforeEach(async () => {
  client = await enterGame();
  bar = FW.GameUIMgr.getGameUIByClassName('UIMainTask') as UIMainTask;
});

/**
 * The text of the task and its progress, read from the view as the player sees them.
 */
const line = () => {
  const view = bar.com.tm('组件_任务', '按钮_主线任务');
  return [view.tm('文本_主线', 'title').text, view.tm('文本_进度').text];
};
const step = () => tap(bar.com.tm('组件_任务'), '按钮_任务指引');
/**
 * Writes the states in one change, the first for the first task of the chapter and so on; tasks
 * without a state given stay as they are.
 */
const setChapter = (...states: CmdTaskStatusEnum[]) =>
  client.player.change(() => {
    for (const [i, cmdTaskStatusEnum] of states.entries())
      client.player.store.put(
        'CmdTaskTimeChange',
        { refId: CHAPTER[i]!, cmdTaskStatusEnum, tlCmdTaskCondition: [{ type: 7, number: '1' }] },
        CHAPTER[i],
      );
  });

it('leads to where the next task is done, and claims what it earns', async () => {
  const go = vi.spyOn(Game.CtrlMgr.CtrlCondition, 'onClickGo').mockResolvedValue();
  expect(line()).toEqual(['Merge two buildings', '0/1']);
  await step();
  expect(go).toHaveBeenCalledExactlyOnceWith(undefined, [{ type: 3, number: 1 }]);
  // A finished task goes before a running one, so the line turns from merging to building although
  // merging is still open.
  client.player.put('CmdTask', { cmdTaskStatusEnum: COMPLETE }, BUILD);
  await until(() => line()[0] === '领取奖励：Build 2 buildings');
  await step();
  await until(() => line()[0] === 'Merge two buildings');
  // The count of calls is still 1: the second tap claimed the reward and led nowhere.
  expect([client.server.lastRequest('CmdTaskTakeRewardReqMsg'), go.mock.calls.length]).toEqual([{ refId: BUILD }, 1]);
  // The gains fly to their counters
  await advance(3000);
});

it('shows the chapter until all is claimed, and then its own reward', async () => {
  // The second task of the chapter is shown although the first is still running, because its
  // reward waits.
  setChapter(RUNNING, COMPLETE);
  await until(() => line()[0]!.startsWith('领取奖励'));
  // Only a main task has a reward waiting
  setChapter(RUNNING, RUNNING);
  client.player.put('CmdTask', { cmdTaskStatusEnum: COMPLETE }, MERGE);
  await until(() => line()[0] === '领取奖励：Merge two buildings');
  client.player.put('CmdTask', { cmdTaskStatusEnum: RUNNING }, MERGE);
  // With every task of the chapter paid, the bar asks the server once for the state of the chapter
  // itself, and the line changes when the answer comes.
  setChapter(REWARDED, REWARDED);
  await until(() => line()[0] === '小节任务完成，请领取奖励');
  // It stays while the player goes on with others, and nobody asks the server again
  client.server.received.length = 0;
  // This changes the task cache and makes the bar draw again. The state of the chapter is known by
  // then, so no request may follow.
  client.player.put('CmdTask', { tlCmdTaskCondition: [{ type: 3, number: '0' }] }, MERGE);
  await advance(500);
  expect([line()[0], client.server.received]).toEqual(['小节任务完成，请领取奖励', []]);
  await step();
  await until(() => FW.GamePanelMgr.getRunningGamePanel()?.getRunningGameTab()?.className === 'TabSocialTimeTask');
});

it('keeps the line of a task that comes before the state of the chapter', async () => {
  // The answer takes 1 second. After 200 milliseconds the second task runs again, so the answer,
  // which was asked for another task, must be dropped when it arrives.
  client.server.misbehaviour.delay = 1000;
  setChapter(REWARDED, REWARDED);
  await advance(200);
  setChapter(REWARDED, RUNNING);
  await advance(2000);
  expect(line()[0]).toBe('Collect gold 3 times');
});

it('counts the army tasks of the day, as their page does', async () => {
  const today = () => bar.com.tm('组件_任务', '按钮_主线任务', '文本_完成度').text;
  const { player, server } = client;
  expect(today()).toBe('');
  // At the level where the game began there are no army tasks and the text is empty. Being shown
  // again makes the bar ask for them once they are open.
  player.put('CmdPlayer', { level: 9 });
  await advance(100);
  bar.setVisible(true);
  await until(() => today() === '今日 0/6');
  // One of them was done and paid
  const { refId } = (await Game.AppNetwork.send('CmdTaskCaptainInfoReqMsg', {}))!.tlCmdTaskCaptain[0]!;
  const { number, type } = Game.RefMgr.RefTaskCaptain.getData(refId)!.completeCondition[0]!;
  // Fulfils the condition of the first army task, so that the server accepts the claim that
  // follows.
  player.change(() => count(player.store, Game.RefMgr.RefCondition.getData(type)!.key, number));
  const answer = await Game.AppNetwork.send('CmdTaskCaptainTakeRewardReqMsg', { refId });
  // From here answers are late, so the 1 can only come from the event and not from a new request.
  server.misbehaviour.delay = 1000;
  Game.dispatchEvent(EventCenterEventType.updateDailyTask, answer!.cmdTaskPlayerCaptain);
  expect(today()).toBe('今日 1/6');
  // It stays until the server has told anew
  bar.setVisible(false);
  bar.setVisible(true);
  expect(today()).toBe('今日 1/6');
  // A day passes. The count goes back to 0 while the total of 6 is kept.
  sleep(86_400_000);
  await until(() => today() === '今日 0/6');
});

it('points at the step of a player who rests, and never while something else goes on', async () => {
  const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
  const isInCity = () => CtrlMainCity.hint.isShowHeChengGuide;
  const isShown = () => !!CtrlGuide.getCustomGuideComParent() || isInCity();
  /** Seconds until it comes or goes. */
  const change = async () => {
    const before = isShown();
    let ticks = 0;
    for (; isShown() === before; ticks++) await advance(200);
    // A step is 200 milliseconds, the length of one tick, so five of them make a second.
    return ticks / 5;
  };
  // A selected building keeps the finger resting: each tick sets its count back, and even 20
  // seconds bring nothing.
  MainCitySelectData.instance.selectEntityId = 'dwelling';
  await advance(20_000);
  expect(isShown()).toBe(false);
  MainCitySelectData.instance.selectEntityId = undefined;
  const times = [await change()];
  // Two dwellings can merge
  expect([isInCity(), CtrlGuide.getCustomGuideComParent()]).toEqual([true, undefined]);
  times.push(await change());
  // With a reward waiting there is nothing to merge, so the next time the finger points at the bar
  // and not into the city.
  client.player.put('CmdTask', { cmdTaskStatusEnum: COMPLETE }, BUILD);
  times.push(await change());
  expect(isInCity()).toBe(false);
  times.push(await change());
  // The count runs from -25 to 25, which is 50 ticks or 10 seconds. The finger stays until the
  // count passes 50, so 26 ticks or 5.2 seconds, and from 0 it takes 25 ticks or 5 seconds to come
  // again. One tick of tolerance is left for where the first one falls.
  for (const [i, seconds] of [10, 5.2, 5, 5.2].entries()) expect(Math.abs(times[i]! - seconds)).toBeLessThanOrEqual(0.2);

  await FW.GamePanelMgr.addGamePanel(PanelFreediamond);
  // The wish is kept while the panel covers the city, and is fulfilled on the first tick after it
  // has closed.
  bar.inmediatelyShowFinger();
  await advance(5000);
  expect(isShown()).toBe(false);
  await FW.GamePanelMgr.removeAllGamePanel();
  await advance(300);
  expect(isShown()).toBe(true);
  // Others take it away
  Game.CtrlMgr.CtrlGuide.addCustomGuideCom(bar.com, 0, 0);
  // Restarting hides the finger only where it is the bar's own; this one has another parent and
  // must stay.
  bar.updateBySceneType();
  expect(Game.CtrlMgr.CtrlGuide.getCustomGuideComParent()).toBe(bar.com);
  Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isGuideRunning', 'get').mockReturnValue(true);
  // A running guide cancels the wish too, so the finger doesn't come even after 30 seconds.
  bar.inmediatelyShowFinger();
  await advance(30_000);
  expect(isShown()).toBe(false);
});

it('leaves the map to a player who looks around, and points at the task there', async () => {
  const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
  const { rootCom: root } = CtrlMainCity.mainCity!;
  // Looks at a place from which the buildings to merge can't be seen. The finger must then point
  // at the bar, and the map must not move by itself.
  CtrlMainCity.cameraAtGridPos(70, 35);
  await advance(200);
  const before = [root!.x, root!.y];
  await advance(7000);
  expect([CtrlMainCity.hint.isShowHeChengGuide, CtrlGuide.getCustomGuideComParent()?.reallyShown]).toEqual([false, true]);
  await advance(5000);
  expect([CtrlGuide.getCustomGuideComParent(), root!.x, root!.y]).toEqual([undefined, ...before]);
  // It leads there
  await step();
  await advance(2000);
  expect([CtrlMainCity.hint.isShowHeChengGuide, root!.x === before[0]]).toEqual([true, false]);
});

it('shows any two buildings in view for a task that names no kind, though others lie elsewhere', async () => {
  const { CtrlMainCity } = Game.CtrlMgr;
  CtrlMainCity.cameraAtGridPos(70, 35);
  // These two stand side by side in view, while the pair the city began with lies elsewhere.
  for (const x of [69, 71]) place(client.player, DWELLING, x, 35);
  await advance(7000);
  expect(CtrlMainCity.hint.isReminder).toBe(true);
});

it('lets it rain gifts at New Year, for time in the game', async () => {
  const { server, tips } = client;
  server.misbehaviour.late = true;
  // To 26 December
  sleep(225 * 86_400_000);
  await Game.GameUtil.exitGameToLogin(true);
  await settled();
  // Logging in again makes a new bar, so the one from the beginning of the test can't be used
  // further.
  bar = FW.GameUIMgr.getGameUIByClassName('UIMainTask') as UIMainTask;
  const packet = bar.com.tm('组件_红包');
  const state = () => packet.tmc('状态').selectedPage;
  await until(() => packet.tm('文本_倒计时').text.startsWith('00:01:'));
  tips.length = 0;
  // Too early: this tap only brings the tip that is expected below.
  await tap(packet, '按钮_领取');
  await advance(60_000);
  await advance(60_000);
  await until(() => state() === '可领取');
  expect(packet.tm('按钮_领取', '组件_红点', 'title').text).toBe('1');
  await tap(packet, '按钮_领取');
  // The second tap falls into the rain of the first and must neither send another request nor show
  // a tip.
  await tap(packet, '按钮_领取');
  await until(() => state() === '不可领取');
  expect(server.received.filter((name) => name === 'CmdActivityNewYear2021RedPacketRewardReqMsg')).toHaveLength(1);
  expect(tips).toEqual(['暂无礼物可领，请耐心等待']);
  expect(packet.tm('文本_倒计时').text).toMatch(/^00:07:/);
});

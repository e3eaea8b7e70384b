import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, reconnect, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdBaseBuildingStatus, CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { PanelShowRewardOnlyRead } from '../../script/controller/tip/rewards/PanelShowRewardOnlyRead';
import { Game } from '../../script/Game';
import type { TimeTaskChange } from '../../script/ref/rows/tasks';
import type { Component } from '../../uikit';
import { goTo } from './chapterTasks';
import { PanelPlayerAgeEffect } from './PanelPlayerAgeEffect';
import { PanelPlayerAgePage } from './PanelPlayerAgePage';
import type { TabSocialTimeTask } from './TabSocialTimeTask';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
});

const city = () => Game.CtrlMgr.CtrlMainCity.mainCity!;
const chapter = () => client.player.store.rows('CmdTaskTimeChange');
/** Whatever the player still has to do in the chapter is done. */
const doAll = (status = COMPLETE): void =>
  client.player.change(() => {
    for (const { refId } of chapter()) client.player.store.put('CmdTaskTimeChange', { cmdTaskStatusEnum: status }, refId);
  });

async function openTab(): Promise<TabSocialTimeTask> {
  const opened = (await (await Game.CtrlMgr.getCtrlTask())!.showPanelTask('TabSocialTimeTask'))!;
  await settled();
  return opened.getRunningGameTab() as TabSocialTimeTask;
}

/** Takes what the chapter holds, and sees what he has got. */
async function claimAll(com: TabSocialTimeTask['com']): Promise<void> {
  await tap(com, '按钮_全部领取');
  await (await panel(PanelShowReward)).closePanel();
}

async function confirm(): Promise<void> {
  await tap((await panel(PanelTip)).com, '按钮_确定');
}

/** As soon as the celebration lets the player go on. */
async function goOn(): Promise<void> {
  const { com } = await panel(PanelPlayerAgeEffect);
  await until(() => com.tmc('显示按钮').selectedPage === '显示');
  await tap(com, '按钮_确定');
}

/** All of the first era is done, and all but the reward of its last chapter taken. */
async function finishEra(): Promise<void> {
  client.player.put('CmdPlayer', { level: 10 });
  await Game.AppNetwork.send('CmdTaskTimeChangeInfoReqMsg', {});
  doAll(REWARDED);
  await Game.AppNetwork.send('CmdTaskTimeChangeTakeAllRewardReqMsg', {});
  doAll(REWARDED);
  await settled();
  // News of what the level brings
  await FW.GamePanelMgr.removeAllGamePanel();
}

it('tells between two chapters from which level on the next one comes', async () => {
  client.player.put('CmdPlayer', { level: 4 });
  await Game.AppNetwork.send('CmdTaskTimeChangeInfoReqMsg', {});
  const { com } = await openTab();
  doAll();
  await claimAll(com);
  await claimAll(com);
  expect(client.tips.at(-1)).toBe('8级开启篇章“The First Company”');
  expect(texts(com)).toContain('8级开启下一篇章“The First Company”，先去完成支线任务吧');
  await FW.GamePanelMgr.removeAllGamePanel();
  // Whoever has the level for a chapter of the next era still has to enter that
  client.player.put('CmdPlayer', { level: 13 });
  await settled();
  expect(Game.ModelMgr.ModelTask.getWayToChapter()).toBe('进入Age of Brick后开启篇章“Beyond the Fence”');
  client.player.put('CmdPlayer', { level: 4 });
  await settled();
  await FW.GamePanelMgr.removeAllGamePanel();
  // The other tasks go first, and the chapters are still there
  const tasks = (await (await Game.CtrlMgr.getCtrlTask())!.showPanelTask())!;
  await settled();
  expect([tasks.getRunningGameTab()?.className, tasks.getComTab(2)?.text]).toEqual(['TabMainTask', '军衔任务']);
});

it('leads through the chapters into the next era, whose look the city takes on', async () => {
  const { player, tips } = client;
  player.put('CmdPlayer', { level: 10 });
  await Game.AppNetwork.send('CmdTaskTimeChangeInfoReqMsg', {});
  const { com } = await openTab();
  const state = () => [
    com.tm('文本_章节').text,
    ...(['状态', '可领取', '可晋升'] as const).map((each) => com.tmc(each).selectedPage),
  ];
  await tap(com, '按钮_全部领取');
  expect(tips.at(-1)).toBe('暂未达到目标');
  doAll();
  await claimAll(com);
  expect(state()).toEqual(['A Roof and a Fire', '篇章', '是', '否']);
  await claimAll(com);
  expect([tips.at(-1), ...state()]).toEqual(['欢迎进入新篇章', 'The First Company', '晋升', '否', '否']);
  doAll();
  await claimAll(com);
  expect(state()).toEqual(['The First Company', '晋升', '否', '是']);

  const sendAdjustEvent = vi.spyOn(Game.AppSdk, 'sendAdjustEvent');
  await tap(com, '按钮_晋升');
  await confirm();
  await tap((await panel(PanelShowRewardOnlyRead)).com, '按钮_确定');
  expect(sendAdjustEvent.mock.calls).toEqual([['1stEraPromotion']]);
  const effect = await panel(PanelPlayerAgeEffect);
  expect([effect.com.tm('文本_时代').text, city().shownEra]).toEqual(['Age of Brick', 1]);
  await goOn();
  await settled();
  expect([FW.GamePanelMgr.getGamePanelByClassName('PanelTask'), city().shownEra]).toEqual([undefined, 2]);
  const presents = player.store
    .rows('CmdBaseBuilding')
    .filter(({ status }) => status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present);
  expect([player.store.get('CmdPlayer')!.socialTimes, presents.length, chapter()]).toEqual([2, 1, []]);
});

it.each([
  ['the reward', PanelShowRewardOnlyRead],
  ['the celebration', PanelPlayerAgeEffect],
])('renews the city also if the connection breaks during %s', async (_, last) => {
  await finishEra();
  const { com } = await openTab();
  await tap(com, '按钮_晋升');
  await confirm();
  const reward = await panel(PanelShowRewardOnlyRead);
  if (last === PanelPlayerAgeEffect) {
    await tap(reward.com, '按钮_确定');
    await panel(PanelPlayerAgeEffect);
  }
  await reconnect(client);
  await until(() => city().shownEra === 2);
});

it('renews the city if the answer to a promotion is lost', async () => {
  await finishEra();
  const { com } = await openTab();
  const promote = client.server.answers.CmdPlayerSocialTimesUpReqMsg!;
  client.server.answers.CmdPlayerSocialTimesUpReqMsg = (request, session) => {
    const answer = promote(request, session);
    session.socket.terminate();
    return answer;
  };
  await tap(com, '按钮_晋升');
  await confirm();
  await until(() => city().shownEra === 2);
  await until(() => !Game.CtrlMgr.CtrlLoading.isShowLoading());
});

it('goes on with the chapter after a refused promotion', async () => {
  const { player, server } = client;
  await finishEra();
  const { com } = await openTab();
  server.misbehaviour.refuse = { name: 'CmdPlayerSocialTimesUpReqMsg', content: 'Not today' };
  await tap(com, '按钮_晋升');
  await confirm();
  await until(() => client.tips.at(-1) === 'Not today');
  player.put('CmdTaskTimeChange', { cmdTaskStatusEnum: COMPLETE }, chapter()[0]!.refId);
  const [row] = com.tm('list').children as Component[];
  await until(() => row!.tmc('任务状态')!.selectedPage === '已完成' && com.tmc('可晋升').selectedPage === '否');
});

it('tells what the next era asks for, and opens the way as soon as the player has it', async () => {
  const { player, server, tips } = client;
  await finishEra();
  player.put('CmdPlayer', { level: 9 });
  const { com } = await openTab();
  const promotion = com.tm('按钮_晋升');
  await tap(promotion);
  expect([promotion.greyed, tips.at(-1), FW.GamePanelMgr.getGamePanelByClass(PanelTip)]).toEqual([
    true,
    '玩家等级10级解锁',
    undefined,
  ]);
  player.put('CmdPlayer', { level: 10 });
  await until(() => !promotion.greyed);
  player.put('CmdTaskTimeChange', { cmdTaskStatusEnum: COMPLETE }, chapter()[0]!.refId);
  await until(() => promotion.greyed);
  await tap(promotion);
  expect([tips.at(-1), server.received.includes('CmdPlayerSocialTimesUpReqMsg')]).toEqual(['暂未达到目标', false]);
});

function decorationTask(): TimeTaskChange {
  const { type } = Game.RefMgr.RefCondition.getTlRef().find(({ data }) => data.key === 'hava_decorate_quality_status')!.data;
  return { ...Game.RefMgr.RefTimeTaskChange.getData(710_011)!, completeCondition: [{ type, number: 1 }] };
}

it('offers decorations for sale, until the player has told that he knows', async () => {
  const go = vi.spyOn(Game.CtrlMgr.CtrlCondition, 'onClickGo').mockResolvedValue();
  const shop = (await Game.CtrlMgr.getCtrlShopl())!;
  const offer = vi.spyOn(shop, 'showPanelPayFrist').mockResolvedValue(undefined);
  /** But for what the game offers by itself. */
  const bought = (): number => offer.mock.calls.filter(([, , isAutoPopup]) => !isAutoPopup).length;
  const task = decorationTask();
  await finishEra();
  const tab = await openTab();
  const choose = async (button: '按钮_取消' | '按钮_确定', tells = false): Promise<void> => {
    tab.clockGoTo(task);
    const { com } = await panel(PanelTip);
    if (tells) await tap(com, '按钮_勾选');
    await tap(com, button);
    await settled();
  };
  await choose('按钮_取消');
  expect([go.mock.calls.length, bought()]).toEqual([1, 0]);
  await choose('按钮_确定', true);
  expect([go.mock.calls.length, bought(), FW.GamePanelMgr.getRunningGamePanel()]).toEqual([1, 1, undefined]);
  tab.clockGoTo(task);
  await settled();
  expect([go.mock.calls.length, FW.GamePanelMgr.getRunningGamePanel()]).toEqual([2, undefined]);
});

it('leads on to decorations where nothing can be bought', async () => {
  const go = vi.spyOn(Game.CtrlMgr.CtrlCondition, 'onClickGo').mockResolvedValue();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(false);
  await goTo('PanelTask', 'PanelTask', decorationTask());
  expect([go.mock.calls.length, FW.GamePanelMgr.getRunningGamePanel()]).toEqual([1, undefined]);
});

it('shows on a page of its own what leads to the next era, and celebrates that too', async () => {
  const openPage = async (): Promise<PanelPlayerAgePage['com']> => {
    (await Game.CtrlMgr.getCtrlPlayerAge())!.showPanelPlayerAgePage();
    return (await panel(PanelPlayerAgePage)).com;
  };
  // Nothing is done yet
  const early = await openPage();
  await tap(early, '按钮_晋升');
  expect([early.tm('文本_提示').text, early.tmc('可晋升').selectedPage]).toEqual(['通往新时代的任务4级开放', '否']);
  expect(client.tips.at(-1)).toBe('玩家等级10级解锁');
  await finishEra();
  const com = await openPage();
  expect([com.tm('list').numItems, com.tmc('可晋升').selectedPage]).toEqual([4, '是']);
  await tap(com, '按钮_晋升');
  await confirm();
  await goOn();
  await panel(PanelShowReward);
  expect(city().shownEra).toBe(2);
});

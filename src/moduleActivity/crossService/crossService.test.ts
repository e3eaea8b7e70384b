/*
 * Plays the war between servers through its screens, with a test server whose answers are
 * replaced. tell() pushes a phase to the client, answerWith() sets what the server says when
 * asked, and most tests need both to agree. The hub tests enter the game themselves; those about
 * forts share `client`, which beforeEach() fills by entering the world. What the player would see
 * is read from tips, controller pages and the number of list items.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { now } from '../../../localserver/protocol';
import { advance, expectReport, tap, until } from '../../../tests/kit';
import { enterGame, overCity, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { getPanelCloseCom } from '../../script/base/panelView';
import { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { setProgress2Value } from './duel';
import { PanelActivityCrossService } from './PanelActivityCrossService';
import { PanelCrossServiceWorldInfo } from './PanelCrossServiceWorldInfo';
import { PanelCrossServiceWorldInfoFight } from './PanelCrossServiceWorldInfoFight';
import { PanelCrossServiceWorldInfoFightList } from './PanelCrossServiceWorldInfoFightList';
import { TabActivityCrossServiceReward } from './TabActivityCrossServiceReward';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_normal: NORMAL,
  CmdBattleCrossServerState_ready: READY,
  CmdBattleCrossServerState_reward: REWARD,
} = CmdBattleCrossServerState;

const [HOME, ENEMY] = [1, 2];
/**
 * Seconds that a phase lasts in the faked wars.
 */
const PHASE = 180;

async function tell({ player }: Player, battleState: number): Promise<void> {
  const sides = { blueServerId: HOME, redServerId: ENEMY, winServerId: 0 };
  // The war's start is left at 0, for which phaseEnd() knows no end; the client learns the start
  // from the answer that answerWith() sets.
  player.push('CmdBattleCrossServerBroMsg', { battleState, enermyServerId: ENEMY, startTime: 0, ...sides });
  await advance(50);
}

const side = (serverId: number) => ({ serverId, score: 5, aboveContribution: 0, belowContribution: 0, cityNum: 2 });

/** The phase began so many seconds ago. */
function answerWith({ server }: Player, battleState: number, passed = 0) {
  // Counts the phases that have already passed: READY with `passed` 179 puts the start 180 + 179 =
  // 359 seconds back. The phase must be one of these four, since NORMAL would yield -1 and a start
  // in the future.
  const before = [CONTRIBUTE, READY, BATTLE, REWARD].indexOf(battleState) * PHASE;
  const startTime = now() - before - passed;
  const group = { blueServerInfo: side(HOME), battleState, startTime, winServerId: HOME };
  // The mock is also returned, so that a test can count the requests.
  return (server.answers.CmdBattleCrossServerInfoReqMsg = vi.fn(() => ({ cmdBattleCrossServerGroup: group })));
}

async function openHub() {
  await (await Game.CtrlMgr.getCtrlActivityCrossService())!.showActivityPanel();
  const hub = await panel(PanelActivityCrossService);
  // Lets the requests of the opening finish before a test begins to count or tap.
  await settled();
  return hub;
}

it('gives each side its share of a bar, and room for its label', async () => {
  await enterGame();
  // The bars are measured against the real widths of their labels, so the views must be loaded
  // first.
  await FW.PackageMgr.addUIPackage('activityCrossService');
  const duel = overCity('ui://activityCrossService/组件_跨服战_前线战场_捐献').tm('进度条_比例');
  const valuesFor = (left: number, right: number): number[] => {
    setProgress2Value(duel, left, right);
    // Compares shares, not values, because the scale differs: without any points the bars stand at
    // 1 of 2, otherwise at so many of 100.
    return (['进度1', '进度2'] as const).map((name) => duel.tm(name).value / duel.tm(name).max);
  };
  expect(valuesFor(0, 0)).toEqual([0.5, 0.5]);
  expect(valuesFor(300, 100)).toEqual([0.75, 0.25]);
  // One of 1000 would be a bar of 1 percent, too narrow for its label, so the left one is widened.
  const [small, large] = valuesFor(1, 999) as [number, number];
  expect(small * duel.tm('进度1').width).toBeGreaterThanOrEqual(duel.tm('数值1').width + 8);
  // Both values are rounded up, so together they may exceed the track a little: 12.3 and 87.7
  // become 13 and 88, a sum of 1.01. closeTo(1, 1) allows less than 0.05.
  expect([large < 1, large + small]).toEqual([true, expect.closeTo(1, 1)]);
});

it('asks a late server at most three times, closes when the player wants, and with the war', async () => {
  const client = await enterGame();
  await tell(client, READY);
  // One second of the phase is left. The answer stays the same afterwards, so the server goes on
  // telling a phase that should be over.
  const ask = answerWith(client, READY, PHASE - 1);
  const hub = await openHub();
  ask.mockClear();
  // One second to the end of the phase, and three in which the client might ask too often.
  await advance(4000);
  expect(ask.mock.calls.length).toBeGreaterThan(0);
  expect(ask.mock.calls.length).toBeLessThanOrEqual(3);
  await tap(getPanelCloseCom(hub.com)!);
  await until(() => hub.isDestroyed());
  const again = await openHub();
  // Without a war, WarTab.enter() closes the screen instead of updating the page.
  await tell(client, NORMAL);
  await until(() => again.isDestroyed());
});

it('lets winners claim what their score is worth, once the war is over', async () => {
  const client = await enterGame();
  const { server, tips } = client;
  // No reward panel opens, so none covers the rows that are tapped next.
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  let taken: number[] = [];
  // Says `win` even during the battle, to show that the page ignores it until the end. A score of
  // 350 reaches the rows of 100 and 300, but not the third.
  server.answers.CmdBattleCrossServerRewardInfoReqMsg = () => ({ battleStartTime: 0, win: true, score: 350, tlRewardId: taken });
  server.answers.CmdBattleCrossServerRewardReqMsg = ({ rewardId }) => {
    // A request without an id claims all that is reached. `taken` is kept, so that later questions
    // about the rewards agree with the claim.
    taken = rewardId ? [rewardId] : [100, 300];
    return { tlRewardId: taken, cmdGoodsList: { tlCmdGoods: [{ refId: 11, number: 5 }] } };
  };
  await tell(client, BATTLE);
  answerWith(client, BATTLE);
  const hub = await openHub();
  hub.swithToTab('TabActivityCrossServiceReward');
  await until(() => hub.getRunningGameTab() instanceof TabActivityCrossServiceReward);
  await settled();
  const { com } = hub.getRunningGameTab() as TabActivityCrossServiceReward;
  type Row = ViewAt<'ui://activityCrossService/组件_活动_跨服战_积分兑奖_行'>;
  // The first column is the winners'; the rows are fetched anew for each look, as show() sets up
  // the list again.
  const states = () => [0, 1, 2].map((i) => (com.tm('list').itemAt(i) as Row).tmc('奖励1状态').selectedPage);
  await tap(com, '按钮_领奖');
  expect([states(), tips.at(-1)]).toEqual([['不可领取', '不可领取', '不可领取'], '当前不是领奖阶段']);
  // Set before the push, so that a request which follows it already finds the new phase.
  answerWith(client, REWARD);
  await tell(client, REWARD);
  await until(() => states()[0] === '可领取');
  await tap(com.tm('list').itemAt(0) as Row, '按钮_奖励1');
  await until(() => states().join() === '已领取,可领取,不可领取');
  await tap(com, '按钮_领奖');
  await until(() => states().join() === '已领取,已领取,不可领取');
  // Nothing is left to claim, which brings the same tip as a score that is too low.
  await tap(com, '按钮_领奖');
  expect(tips.at(-1)).toBe('积分不足');
});

// ---- Forts ----

const fortWith = (cmdBattleCrossServerState: number, serverId: number): WorldItem => {
  const fort = new WorldItem();
  const extension = { cmdBattleCrossServerState, serverId };
  fort.setCmdWorldPoint(worldPoint(1603, 160, 440, {}, ['CmdWorldBattleFortExtend', extension]));
  return fort;
};

async function tapFort(phase: number, serverId: number): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivityCrossService())!.showPanelCrossServiceWorldInfo(fortWith(phase, serverId));
}

let client: Player;

beforeEach(async (context) => {
  // Chosen by the test's name: a new test that needs `client` must begin with 'a fort'. The others
  // call enterGame() on their own.
  if (context.task.name.startsWith('a fort')) client = await enterWorld();
});

it('a fort tells who takes part, takes supplies, and is fought for', async () => {
  const { server, tips } = client;
  const person = (id: number) => ({
    id: BigInt(id),
    name: `Nr ${id}`,
    img: 'heads/jorun.png',
    gender: 1,
    headFrameRefId: 0,
    level: 9,
  });
  // Five, because the panel of the fight shows three of them and the full list all.
  const defenders = [1, 2, 3, 4, 5].map((id) => ({
    cmdBasePlayer: person(id),
    fightPower: '1',
    marchId: id,
    tlCmdWorldDefendInfoSoldier: [{ soldierRefId: 200_001, number: 2 }],
  }));
  server.answers.CmdWorldDefendInfoReqMsg = () => ({ tlCmdWorldDefendInfo: defenders });
  await tapFort(NORMAL, HOME);
  // A fort that belongs to server 0 opens no panel, just as one outside a war; each leaves a tip.
  await tapFort(BATTLE, 0);
  expect(tips).toEqual(['当前没有跨服战', '该前线堡垒尚未被激活']);

  await tell(client, CONTRIBUTE);
  answerWith(client, CONTRIBUTE);
  await tapFort(CONTRIBUTE, HOME);
  const donation = await panel(PanelCrossServiceWorldInfo);
  await settled();
  await tap(donation.com, '按钮_捐献');
  expect(tips.at(-1)).toMatch('没有物资道具');
  // Closed before the next phase, in which a fort of the enemy opens another panel.
  await donation.closePanel();

  await tell(client, READY);
  await tapFort(READY, ENEMY);
  const fight = await panel(PanelCrossServiceWorldInfoFight);
  await until(() => fight.com.tm('list').numItems === 3);
  await tap(fight.com, '按钮_查看详情');
  await tap(fight.com, '按钮_发起进攻');
  expect(tips.slice(-2)).toEqual(['准备阶段不能进行此操作', '准备阶段不能进行此操作']);
  // The panel stays open over the change of phase, and the button that was refused before now
  // opens the list.
  await tell(client, BATTLE);
  await tap(fight.com, '按钮_查看详情');
  const list = await panel(PanelCrossServiceWorldInfoFightList);
  await until(() => list.com.tm('list').numItems === 5);
});

it('a fort leads to the enemy, or back to the own world when he lets nobody in', async () => {
  const enemy = client.servers.find(({ id }) => id === ENEMY)!;
  // The enemy's server turns the login down, so the client has to find its way back.
  enemy.misbehaviour.refuse = { name: 'CmdPlayerLoginReqMsg', content: '' };
  await tell(client, BATTLE);
  await tapFort(BATTLE, HOME);
  const fight = await panel(PanelCrossServiceWorldInfoFight);
  // Agrees in the player's place: the callback of the right button runs at once, with the panel as
  // its `this`.
  const ask = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTip').mockImplementation(async ({ rightCallback }) => {
    (rightCallback as (() => unknown) | undefined)?.call(fight);
    return undefined;
  });
  await tap(fight.com, '按钮_前往敌服');
  expect(ask).toHaveBeenCalled();
  // Both are needed: the login must have reached the enemy, and the loading screen must have gone,
  // before the state below is final.
  await until(() => enemy.received.includes('CmdPlayerLoginReqMsg') && !Game.CtrlMgr.CtrlLoading.isShowLoading());
  expectReport('角色登录失败');
  const { ModelCrossService: war } = Game.ModelMgr;
  expect([war.showServerId, war.isCrossServer]).toEqual([HOME, false]);
});

/*
 * Drives the exercise panels of the war hall by taps on their components, and checks what they
 * show and which requests reach the test server. Before each test `beforeEach` enters a new game,
 * gives the player a hall and fills `game` and `ctrl`, on which the tests rely. Some tests replace
 * an entry of `game.server.answers` or spy on a reference table before the panel opens, because
 * the panel may read it while opening. The table of open days calls `periodAt` directly, without a
 * panel.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { addBuilding } from '../../../../localserver/game/city/buildings';
import { beat } from '../../../../localserver/game/life';
import { advance, tap, texts, until } from '../../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { storage } from '../../../engine';
import { FW } from '../../../framework/FW';
import { RefLoader } from '../../../framework/ref/RefLoader';
import type { PanelWorldMarch } from '../../../moduleBattle/deployment/PanelWorldMarch';
import type { PanelBattleFinishExercise } from '../../../moduleBattle/results/PanelBattleFinishExercise';
import type { PanelBattleMail } from '../../../modulePrevious/mail/PanelBattleMail';
import type { PanelRewardList } from '../../../script/controller/common/ranks/PanelRewardList';
import { Game } from '../../../script/Game';
import { serverNow, weekday } from '../../../script/utils/serverCalendar';
import { ViewSoldierItem } from '../../../script/view/faces/ViewSoldierItem';
import type { Component, ViewAt } from '../../../uikit';
import type { CtrlWarHall } from '../CtrlWarHall';
import { PanelWarExeNationalChallengeList } from './PanelWarExeNationalChallengeList';
import { PanelWarExeRecordNational } from './PanelWarExeRecordNational';
import { PanelWarExeRecordPersonal } from './PanelWarExeRecordPersonal';
import { PanelWarExerciseNational } from './PanelWarExerciseNational';
import { PanelWarExercisePersonal } from './PanelWarExercisePersonal';
import { PanelWarExercisePersonalRank } from './PanelWarExercisePersonalRank';
import { periodAt } from './period';

const HALL = 100_011;
const DAY = 86_400;

let game: Player;
let ctrl: CtrlWarHall;
beforeEach(async () => {
  game = await enterGame();
  game.player.change(() => addBuilding(game.player.store, HALL, 1, { x: 60, y: 40 }));
  ctrl = (await Game.CtrlMgr.getCtrlWarHall())!;
  // With this value the sites wait for taps, which `fightOn` counts on. The test about lent
  // soldiers sets '1' instead and finds all places taken without a single tap.
  storage.set('marchOneSet', '0');
});

/** Sends lent soldiers from the first group to the first site. */
async function fightOn(): Promise<void> {
  const { com } = await panel<PanelWorldMarch>('PanelWorldMarch');
  const board = com.tm('组件_布阵');
  // Somebody has to stand on a site before the battle button is tapped. In the fight between
  // players this one tap becomes a single site with the number 5 in the request.
  await tap(board.tm('list').itemAt(0)!);
  await tap(board, '按钮_战斗');
}

/** How strong those are who wait for the player. */
function enemiesOn(march: PanelWorldMarch['com']): string[] {
  // The node holds the views of both sides. Sites of the player have a button for taps on them and
  // those of his enemies do not, so its absence tells them apart. The texts keep the order of the
  // views, so two results can be compared with toEqual.
  const views = march.tm('组件_布阵', '组件_士兵节点').children as Component[];
  return views.filter((view) => !view.getChild('按钮_位置点击')).flatMap((view) => texts(view));
}

it('has the player hit the dragon until his attempts are used up', async () => {
  const { answers } = game.server;
  // Kept before the entry is replaced, since the replacement still calls it for the genuine answer
  // and changes only the course of the battle.
  const { CmdExercisePersonalBattleReqMsg: train } = answers;
  answers.CmdExercisePersonalBattleReqMsg = (request, session) => {
    const answer = train!(request, session);
    // Only the first wave stays, and without its rounds, so that there is nothing to play back
    // before the result appears. The other fields of the answer are passed on as they are.
    const [wave] = answer.cmdBattleWrap!.tlCmdBattleBatch!;
    // Nobody here wants to see it
    return { ...answer, cmdBattleWrap: { ...answer.cmdBattleWrap, tlCmdBattleBatch: [{ ...wave, tlCmdBattleRound: [] }] } };
  };
  await ctrl.showPanelWarExercisePersonal();
  const { com } = await panel(PanelWarExercisePersonal);
  await settled();
  await tap(com, '按钮_挑战');
  await fightOn();
  const result = await panel<PanelBattleFinishExercise>('PanelBattleFinishExercise');
  // The chest has opened
  await until(() => result.com.tm('list').numItems > 0);
  await settled();
  await tap(result.com, '按钮_确定');
  // One attempt is spent and two are left. The label is polled, because it changes only some time
  // after the result has been confirmed, while the model below must count exactly one attack.
  await until(() => com.tm('按钮_挑战', '文本_挑战').text === '剩余2次');
  expect(com.tm('文本_我的伤害').text).not.toBe('0');
  expect(Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseWarHall()!.personalAttackTimes).toBe(1);

  await ctrl.showPanelWarExeRecordPersonal();
  const records = await panel(PanelWarExeRecordPersonal);
  await settled();
  await tap(records.com.tm('list').itemAt(0) as ViewAt<'ui://warHall/组件_战争演习_记录_行'>, 'iconMail');
  expect((await panel<PanelBattleMail>('PanelBattleMail')).com.tmc('显示按钮').selectedPage).toBe('无');
});

it('lets whoever looks for an opponent at the end of a week fight with the heroes of the next one', async () => {
  await ctrl.showPanelWarExerciseNational();
  const { com } = await panel(PanelWarExerciseNational);
  await settled();
  await tap(com, '按钮_挑战');
  const list = await panel(PanelWarExeNationalChallengeList);
  // Opens the deployment for the first opponent and tells by which key its heroes are limited. The
  // panel is closed before the function returns, so that the second call meets a new one and not
  // the rules of the week before.
  const choose = async () => {
    await settled();
    await tap(list.com.tm('list').itemAt(0) as ViewAt<'ui://warHall/组件_战争演习_对手'>, '按钮_挑战');
    const march = await panel<PanelWorldMarch>('PanelWorldMarch');
    await settled();
    await march.closePanel();
    return march.heroRules.useConfigHeroKey;
  };
  const before = await choose();
  beat(game.server);
  // DAY is in seconds and `sleep` takes milliseconds: 7 * 86,400 * 1000 makes exactly one week, so
  // the weekday stays the same and only the week changes. The client then has to fetch the time
  // anew.
  sleep(7 * DAY * 1000);
  await Game.ModelMgr.ModelTime.syncTimeByServer();
  beat(game.server);
  await advance(1000);
  // Which of the two weeks has the limit depends on the date at which the test starts. As sets
  // they compare without order, so one week must give the key and the other undefined; two equal
  // weeks would leave a set of one and fail.
  expect(new Set([before, await choose()])).toEqual(new Set(['exerciseHeroLimit', undefined]));
});

describe('rankings', () => {
  const rival = (ranking: number) => ({
    cmdRankingListPlayerLevelInfo: {
      cmdRankPlayerInfo: { id: BigInt(ranking), name: `No ${ranking}`, img: '', zoneId: 1, ranking },
      level: 9,
    },
    damage: '20000',
  });

  it('turns their pages as far as there are any', async () => {
    const asked: number[] = [];
    // Serves 25 rivals in pages of the size the client asks for, and notes each page number.
    // `totalSize` stays 25 on all pages, from which the client can tell where the last one ends.
    game.server.answers.CmdExercisePersonalRankReqMsg = ({ page, pageSize }) => {
      asked.push(page);
      const all = Array.from({ length: 25 }, (_, i) => rival(i + 1));
      const rows = all.slice((page - 1) * pageSize, page * pageSize);
      return { tlCmdExercisePersonalRankItem: rows, myRanking: -1, myDamage: '0', totalSize: all.length };
    };
    await ctrl.showPanelWarExercisePersonalRank();
    const { com } = await panel(PanelWarExercisePersonalRank);
    await settled();
    // A ranking of -1 stands for no place, so the player's own row must say so in words.
    expect(texts(com.tm('组件_排行榜_当前玩家'))).toContain('未上榜');
    for (const pull of ['pullDown', 'pullUp', 'pullUp', 'pullUp'] as const) {
      com.tm('list').emit(pull);
      await settled();
    }
    // Opening asks for page 1. Pulling down there finds nothing before it and gives a tip, two
    // pulls up fetch pages 2 and 3, and the last gives the second tip without a request. With 10
    // rows to a page, the third holds 25 - 20 = 5.
    expect([asked, com.tm('list').numItems, game.tips]).toEqual([[1, 2, 3], 5, ['没有更多数据', '没有更多数据']]);
  });
});

it('lets players fight each other, and remembers how it went', async () => {
  await ctrl.showPanelWarExerciseNational();
  const { com } = await panel(PanelWarExerciseNational);
  await settled();
  // Compared again once the fight has begun: none of the steps between may have brought a tip,
  // such as a refusal.
  const before = game.tips.length;
  await tap(com, '按钮_挑战');
  const list = await panel(PanelWarExeNationalChallengeList);
  await settled();
  const rows = list.com.tm('list').children as unknown as ViewAt<'ui://warHall/组件_战争演习_对手'>[];
  // Three players, then robots
  const robot = rows[3]!;
  await tap(robot, '按钮_挑战');
  const { com: army } = await panel<PanelWorldMarch>('PanelWorldMarch');
  // Read before the fight, because the record of it must lead back to an opponent of the same
  // name.
  const name = robot.tm('文本_名称').text;
  expect(army.tm('文本_名字').text).toBe(name);
  expect(texts(army)).toContain(`对手 ${robot.tm('文本_战力').text}`);
  const waiting = enemiesOn(army);
  expect([waiting.length > 0, game.server.lastRequest('CmdExerciseNationalSoldierInfoReqMsg')]).toEqual([true, {}]);
  await fightOn();
  // The request is read only after the battle scene is on, since by then it must have gone out.
  await until(() => Game.CtrlMgr.CtrlScene.onBattle);
  const request = game.server.lastRequest('CmdExerciseNationalBattleReqMsg')!;
  const [site] = request.cmdFormation.tlCmdFormationBatch[0]!.tlCmdFormationSite;
  // A target below 200 is a robot. Lent soldiers have no ids of their own, so the list of ids
  // stays empty and the number alone says how many stand on the site.
  expect([request.targetPlayerId < 200n, site!.tlSoldierId, site!.number]).toEqual([true, [], 5]);
  expect(game.tips.length).toBe(before);
  await ctrl.showPanelWarExeRecordNational({ type: 1 });
  const records = await panel(PanelWarExeRecordNational);
  await settled();
  expect(records.com.tm('list').numItems).toBe(1);
  await tap(records.com.tm('list').itemAt(0) as ViewAt<'ui://warHall/组件_战争演习_挑战记录_行'>, '按钮_挑战');
  const { com: revenge } = await panel<PanelWorldMarch>('PanelWorldMarch');
  // A second fight from the records must show the same opponent with the same army, text by text,
  // as the first challenge did.
  expect([revenge.tm('文本_名字').text, enemiesOn(revenge)]).toEqual([name, waiting]);
});

it('has the player train on whomever the server sends', async () => {
  const { answers } = game.server;
  const { CmdExercisePersonalSoldierInfoReqMsg: ask } = answers;
  const soldier = Game.RefMgr.RefSoldier.getData(200_005)!;
  const tlCmdFormationSite = [{ site: 1001, soldierRefId: soldier.id, number: 1, soldierLife: '50' }];
  // The genuine answer is kept except for the army of the target, which now consists of one
  // soldier on one site.
  answers.CmdExercisePersonalSoldierInfoReqMsg = (request, session) => ({
    ...ask!(request, session),
    targetCmdFormation: { formationSiteNum: 1, tlCmdFormationBatch: [{ tlCmdFormationSite }] },
  });
  // Whatever his number is
  vi.spyOn(Game.RefMgr.RefSoldierKey, 'getData').mockImplementation((key) =>
    key === 'soldier_chaojimolong' ? soldier : undefined,
  );
  // This spy only listens, and the original method still runs. It has to be in place before the
  // panel opens, or the call that shows the soldier would be missed.
  const shown = vi.spyOn(ViewSoldierItem.prototype, 'updateAniByRefId');
  await ctrl.showPanelWarExercisePersonal();
  const { com } = await panel(PanelWarExercisePersonal);
  await settled();
  expect(shown.mock.calls.map(([refId]) => refId)).toEqual([soldier.id]);
  await tap(com, '按钮_挑战');
  expect((await panel<PanelWorldMarch>('PanelWorldMarch')).com.tm('文本_名字').text).toBe(soldier.name);
});

it('tells what places are worth by either of their names', async () => {
  const rows = [
    { id: 1, startIndex: 3, endIndex: 4 },
    { id: 2, startIndex: 5, endIndex: 9 },
  ];
  // Taken before the spy replaces it, so that other tables still come from the original. Calling
  // `RefLoader.getRef` inside the mock would call the mock again without end.
  const { getRef } = RefLoader;
  vi.spyOn(RefLoader, 'getRef').mockImplementation((name) =>
    name === 'exerciseNationalRankReward' ? rows : getRef.call(RefLoader, name),
  );
  await ctrl.showPanelNationalWarExeRankReward();
  const { com } = await panel<PanelRewardList>('PanelRewardList');
  await settled();
  // The texts are joined to one string, in which 3, 4, 5 and 9 must follow one another: both rows
  // are there, in order, each with its start before its end.
  expect(texts(com.tm('list')).join()).toMatch(/3.*4.*5.*9/);
});

it('keeps lent soldiers in the list for whom there is no place', async () => {
  // Set before the deployment opens, so that it fills the sites by itself.
  storage.set('marchOneSet', '1');
  game.player.put('CmdPlayer', { level: 9 });
  await ctrl.showPanelWarExerciseNational();
  await tap((await panel(PanelWarExerciseNational)).com, '按钮_挑战');
  const list = await panel(PanelWarExeNationalChallengeList);
  await settled();
  await tap(list.com.tm('list').itemAt(0) as ViewAt<'ui://warHall/组件_战争演习_对手'>, '按钮_挑战');
  const { com } = await panel<PanelWorldMarch>('PanelWorldMarch');
  await settled();
  const board = com.tm('组件_布阵');
  // All 25 places are taken, and yet a pile of five is still in the list: those left over must not
  // vanish from it.
  expect([board.tm('font_place').text, texts(board.tm('list'))]).toEqual(['25/25 士兵', expect.arrayContaining(['x5'])]);
});

describe('open days', () => {
  /** A Wednesday in the tests. */
  const on = (day: number): number => serverNow() + (day - weekday()) * DAY;

  // `wait` counts the midnights until the state changes. For [6, 7, 1] on day 6 the last open day
  // is 1, so (1 - 6 + 7) % 7 = 2, and one more as that day is open to its end: 3. On day 2 it is
  // closed and the first open day counts: (6 - 2 + 7) % 7 = 4.
  it.each([
    { days: [5, 6, 7], day: 3, isOpen: false, wait: 2 },
    { days: [5, 6, 7], day: 5, isOpen: true, wait: 3 },
    { days: [6, 7, 1], day: 6, isOpen: true, wait: 3 },
    { days: [6, 7, 1], day: 1, isOpen: true, wait: 1 },
    { days: [6, 7, 1], day: 2, isOpen: false, wait: 4 },
    { days: [1, 2, 3, 4, 5, 6, 7], day: 7, isOpen: true, wait: 1 },
  ])('$days on day $day', ({ day, days, isOpen, wait }) => {
    const now = on(day);
    const period = periodAt(days, now);
    expect(period.isOpen).toBe(isOpen);
    // All of them end and begin at midnight
    expect(Math.ceil((period.until - now) / DAY)).toBe(wait);
  });

  it('opens while the player waits for it', async () => {
    // Open on Thursday and Friday, while the tests start on a Wednesday, so the next midnight
    // opens the exercise. The spy gives this row for any key.
    vi.spyOn(Game.RefMgr.RefExerciseConfig, 'getData').mockReturnValue({ key: 'exerciseNationalOpenTime', value: [4, 5] });
    await ctrl.showPanelWarExerciseNational();
    const { com } = await panel(PanelWarExerciseNational);
    await settled();
    await tap(com, '按钮_挑战');
    expect([com.tmc('开启').selectedPage, game.tips]).toEqual(['否', ['本轮演习已结束']]);
    // A whole day surely passes the midnight at which the period changes, whatever the hour at the
    // start.
    sleep(DAY * 1000);
    await until(() => com.tmc('开启').selectedPage === '是');
    // The page has to turn in the panel that was open all the time, not in one that was closed for
    // the change.
    expect(FW.GamePanelMgr.isRunningGamePanelByClass(PanelWarExerciseNational)).toBe(true);
  });
});

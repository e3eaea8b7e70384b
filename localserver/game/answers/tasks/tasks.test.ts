import { beforeEach, expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { CmdTaskStatusEnum } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import type { Task } from '../../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../../tables';
import { addBuilding } from '../../city/buildings';
import { freeCell } from '../../city/ground';
import { levelFor } from '../../player/functions';
import type { Store } from '../../Store';
import { progressOf } from '../../tasks/progress';
import { DIAMOND, GOLD, GOLDEN_TICKET, RELIC_KEY } from '../../goods';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;
const [ACADEMY, BARRACKS, DWELLING, RECRUIT] = [110_001, 100_001, 110_002, 200_001];
/** Type of tasks that ask how many buildings of a kind there are. */
const OWN = 34;
const [MERGE, BUILD, COLLECT, TRAIN, MERGE_SOLDIERS] = [700_001, 700_002, 700_003, 700_004, 700_005] as const;

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
});

const merge = (refId: number) => {
  const tlBaseBuildingIds = store.rows('CmdBaseBuilding').flatMap((row) => (row.refId === refId ? [Number(row.id)] : []));
  return Game.AppNetwork.send('CmdBaseBuildingComposeReqMsg', { tlBaseBuildingIds });
};
const build = () =>
  Game.AppNetwork.send('CmdBaseBuildingBuildReqMsg', {
    refId: DWELLING,
    level: 1,
    cmdBaseBuildingLocation: freeCell(store, DWELLING),
  });
const claim = (refId: number) => Game.AppNetwork.send('CmdTaskTakeRewardReqMsg', { refId });
/** The client's rows: how far each task is. */
const shown = () =>
  Game.ModelMgr.ModelTask.getTlCmdTask().map(({ cmdTaskStatusEnum, refId, tlCmdTaskCondition: [first] }) => [
    refId,
    first!.number,
    cmdTaskStatusEnum,
  ]);

it('counts what a player does, also before he gets the task, and gives the next one for each that is done', async () => {
  await merge(RECRUIT);
  expect(shown()).toEqual([MERGE, BUILD, COLLECT].map((id) => [id, '0', RUNNING]));
  await merge(DWELLING);
  await build();
  expect(shown()).toEqual([
    [MERGE, '1', COMPLETE],
    [BUILD, '1', RUNNING],
    [COLLECT, '0', RUNNING],
  ]);
  const { gold } = store.get('CmdPlayer')!;
  const answer = await claim(MERGE);
  expect(answer!.cmdGoodsList.tlCmdGoods[0]).toMatchObject({ refId: GOLD, number: 300 });
  expect(Number(store.get('CmdPlayer')!.gold)).toBe(Number(gold) + 300);
  expect([await claim(MERGE), await claim(BUILD)]).toEqual([undefined, undefined]);
  // A third merge doesn't make more of it than is asked
  await build();
  await build();
  expect(await claim(BUILD)).toBeDefined();
  expect(shown()).toEqual([
    [COLLECT, '0', RUNNING],
    [TRAIN, '0', RUNNING],
    [MERGE_SOLDIERS, '1', COMPLETE],
  ]);
});

it("asks for nothing that the player can't do yet, but for it as soon as he can", async () => {
  const { RefCondition, RefMainTask } = Game.RefMgr;
  /** Levels at which something was asked for first. */
  const asked = new Map<string, number>();
  const doAll = async (): Promise<void> => {
    for (let tasks = store.rows('CmdTask'); tasks.length; tasks = store.rows('CmdTask'))
      for (const { refId } of tasks) {
        for (const { type } of RefMainTask.getData(refId)!.completeCondition) {
          const { key } = RefCondition.getData(type)!;
          asked.set(key, asked.get(key) ?? store.get('CmdPlayer')!.level);
        }
        client.player.put('CmdTask', { cmdTaskStatusEnum: COMPLETE }, refId);
        await claim(refId);
      }
  };
  await doAll();
  client.player.put('CmdPlayer', { level: 12 });
  await build();
  await doAll();
  expect(asked.get('hero_recruit')).toBeGreaterThanOrEqual(levelFor('hero'));
  expect(asked.get('jungle_win')).toBeGreaterThanOrEqual(levelFor('world'));
  expect(asked.get('compoment_up')).toBeGreaterThanOrEqual(levelFor('qianghuabujian'));
  // Their buildings come with land
  expect([asked.has('tower_win'), asked.has('tech_level_up')]).toEqual([false, false]);
  client.player.change(() => addBuilding(store, ACADEMY, 1, freeCell(store, ACADEMY)));
  await build();
  await doAll();
  expect(asked.has('tech_level_up')).toBe(true);
});

it('asks for nothing twice, and leaves nobody with a single barracks', async () => {
  const asked = ['mainTask', 'timeTaskChange']
    .flatMap((table) => rowsOf<Task>(table))
    .map(({ completeCondition }) => JSON.stringify(completeCondition));
  expect(asked.filter((each, i) => asked.indexOf(each) !== i)).toEqual([]);

  const task = rowsOf<Task>('mainTask').find(
    ({ completeCondition: [first] }) => first!.subType === BARRACKS && first!.number === 2 && first!.type === OWN,
  )!;
  const status = () => progressOf(store, task).cmdTaskStatusEnum;
  const add = () => client.player.change(() => addBuilding(store, BARRACKS, 1, freeCell(store, BARRACKS)));
  while (store.rows('CmdBaseBuilding').filter(({ refId }) => refId === BARRACKS).length < 2) add();
  expect(status()).toBe(RUNNING);
  await merge(BARRACKS);
  expect([store.rows('CmdBaseBuilding').filter(({ refId }) => refId === BARRACKS).length, status()]).toEqual([1, RUNNING]);
  add();
  expect(status()).toBe(COMPLETE);
});

it('opens a chapter at its level, whose own reward brings the next one', async () => {
  const ask = (name: 'CmdTaskTimeChangeInfoReqMsg' | 'CmdTaskTimeChangeTakeAllRewardReqMsg') => Game.AppNetwork.send(name, {});
  const state = async () => (await ask('CmdTaskTimeChangeInfoReqMsg'))!.cmdTaskPlayerTimeChange;
  const tasks = () => store.rows('CmdTaskTimeChange');
  expect([await state(), tasks()]).toEqual([expect.objectContaining({ cmdTaskStatusEnum: REWARDED }), []]);
  client.player.put('CmdPlayer', { level: 4 });
  await build();
  expect(await state()).toMatchObject({ chapterRefId: 1, cmdTaskStatusEnum: RUNNING });
  expect(await ask('CmdTaskTimeChangeTakeAllRewardReqMsg')).toBeUndefined();

  const [first, ...others] = tasks().map(({ refId }) => refId);
  for (const id of [first!, ...others]) client.player.put('CmdTaskTimeChange', { cmdTaskStatusEnum: COMPLETE }, id);
  const one = await Game.AppNetwork.send('CmdTaskTimeChangeTakeRewardReqMsg', { refId: first! });
  expect(one!.cmdTaskPlayerTimeChange.cmdTaskStatusEnum).toBe(RUNNING);
  const rest = await ask('CmdTaskTimeChangeTakeAllRewardReqMsg');
  expect(rest).toMatchObject({ cmdTaskPlayerTimeChange: { chapterRefId: 1, cmdTaskStatusEnum: COMPLETE } });
  client.player.put('CmdPlayer', { level: 8 });
  const chapter = await ask('CmdTaskTimeChangeTakeAllRewardReqMsg');
  expect(chapter).toMatchObject({
    cmdGoodsList: {
      tlCmdGoods: [{ refId: GOLD, number: 3000 }, { refId: DIAMOND }, { refId: RELIC_KEY }, { refId: GOLDEN_TICKET }],
    },
    cmdTaskPlayerTimeChange: { chapterRefId: 2, cmdTaskStatusEnum: RUNNING },
  });
});

it('tells how much of the day is done', async () => {
  for (let i = 0; i < 5; i++) await build();
  const answer = await Game.AppNetwork.send('CmdTaskDailyInfoReqMsg', {});
  expect(answer!.cmdTaskPlayerDaily.completeNumber).toBe(1);
});

/*
 * Keeps a picture of nine tasks in three rows and three columns, with chests for finished lines
 * and a reward for sharing it. Progress comes from book and what was taken from claims;
 * waitingChests joins the two, and the reminder count, the leftovers and openChest all build on
 * it. Functions that claim record it first and return the goods, which the caller must grant.
 */
import { BLUEPRINT, DIAMOND, GOLDEN_TICKET, goods, RATIONS, TAVERN_TICKET } from '../../goods';
import { CmdTaskStatusEnum } from '../../../../src/netProto/CmdInterface';
import type { CmdActivityTeachersDayTaskInfoRspMsg } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { duringActivity } from '../../daily';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { isRunning, whileRunning } from '../../running';
import type { Store } from '../../Store';
import { tasksDuring } from '../../tasks/challenges';
import { FEATHER, RUNES, SPELL_BOOK, TEACHERS } from './goods';

/**
 * The id is made from the place, so row 2, column 3 is 23. The needTask lists of the chests refer
 * to these ids.
 */
const task = (row: number, column: number, detail: string, type: number, number: number) => ({
  id: row * 10 + column,
  pos: [row, column],
  detail,
  completeCondition: [{ type, number }],
  /** A piece is its own reward. */
  rewards: [],
});

export const tasks = [
  task(1, 1, '加入一个联盟', 15, 1),
  task(1, 2, '达到10级', 2, 10),
  task(1, 3, '英雄累计升20级', 12, 20),
  task(2, 1, '收取金币10次', 7, 10),
  task(2, 2, '合成建筑20次', 3, 20),
  task(2, 3, '训练士兵50次', 5, 50),
  task(3, 1, '击败野怪10次', 13, 10),
  task(3, 2, '招募英雄5次', 11, 5),
  task(3, 3, '采集资源3次', 14, 3),
];

const [SUN, MOON, STAR, LEAF] = RUNES;

/** For lines of the picture, and the last one for all of it. */
export const chests = [
  { id: 1, needTask: [11, 12, 13], reward: goods([FEATHER, 5], [SUN, 1]) },
  { id: 2, needTask: [21, 22, 23], reward: goods([FEATHER, 5], [MOON, 1], [RATIONS, 1]) },
  { id: 3, needTask: [31, 32, 33], reward: goods([FEATHER, 8], [STAR, 1], [TAVERN_TICKET, 1]) },
  { id: 4, needTask: [11, 21, 31], reward: goods([FEATHER, 5], [LEAF, 1]) },
  { id: 5, needTask: [12, 22, 32], reward: goods([FEATHER, 5], [BLUEPRINT, 5]) },
  { id: 6, needTask: [13, 23, 33], reward: goods([FEATHER, 5], [DIAMOND, 20]) },
  { id: 7, needTask: tasks.map(({ id }) => id), reward: goods([SPELL_BOOK, 2], [GOLDEN_TICKET, 1], [DIAMOND, 100]) },
];

const book = tasksDuring(TEACHERS, tasks);
/**
 * pictureOf spreads these fields into its answer, so renaming one changes the message.
 */
const claims = duringActivity(TEACHERS, () => ({ tlBoxId: [] as number[], shareReward: false }));

export const pictureOf = (store: Store): CmdActivityTeachersDayTaskInfoRspMsg => ({
  tlCmdActivityTask: book.rows(store),
  ...claims(store),
});

const isDone = (store: Store, id: number): boolean =>
  book.row(store, id).cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete;

/**
 * With pieces 11, 12, 13, 21 and 31 complete, chests 1 and 4 wait; once chest 1 is claimed, only 4
 * does. While the festival is not running the list is empty, so openChest refuses as well.
 */
const waitingChests = (store: Store) =>
  isRunning(store, TEACHERS)
    ? chests.filter(({ id, needTask }) => !claims(store).tlBoxId.includes(id) && needTask.every((each) => isDone(store, each)))
    : [];

// Several chests can hold the same good, so the joined list may name feathers more than once.
noteUnclaimed(TEACHERS, (store) => waitingChests(store).flatMap(({ reward }) => reward));

export const countChests = (store: Store): number => waitingChests(store).length;

export function openChest(store: Store, refId: number): GoodsList {
  const chest = waitingChests(store).find(({ id }) => id === refId);
  if (!chest) throw new Refusal(keyed('no_such'));
  claims(store).tlBoxId.push(refId);
  return chest.reward;
}

/** Once, for whoever shows the whole picture to friends. */
export function rewardShare(store: Store): GoodsList {
  // Sharing does not go through waitingChests, so it needs its own check of the festival.
  whileRunning(store, TEACHERS);
  const own = claims(store);
  if (own.shareReward || !tasks.every(({ id }) => isDone(store, id))) throw new Refusal(keyed('no_such'));
  own.shareReward = true;
  return goods([FEATHER, 10], [DIAMOND, 30]);
}

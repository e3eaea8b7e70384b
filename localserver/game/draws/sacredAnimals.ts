/*
 * Runs a board of nine covered cells, where each badge uncovers one animal and lines with certain
 * sets of animals pay rewards. `uncover` takes badges, fills cells and pays the lines completed by
 * that very call; `coverAgain` empties the board, for diamonds or, once it is full, for nothing.
 * The board itself outlasts the day, while the counts of bought badges and paid resets begin anew
 * daily. Uncovering, resetting and buying are all refused outside the configured weekdays.
 */
import type { CmdSacredAnimalDraw, CmdSacredAnimalDrawLine } from '../../../src/netProto/messages';
import type { SacredAnimal, SacredAnimalConfig } from '../../../src/script/ref/rows/activities';
import { rowsOf, settingsIn } from '../../tables';
import { daily, lasting } from '../daily';
import { grant, payDiamonds, takeItem } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { pick } from '../trade/boxes';
import { checkDay } from './weekdays';

export const BADGE = 501_014;
const BATCH = 10;
/** A day, for diamonds. */
const RESETS = 5;

const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const LINES = [
  [1, 2, 3],
  [4, 5, 6],
  [7, 8, 9],
  [1, 4, 7],
  [2, 5, 8],
  [3, 6, 9],
  [1, 5, 9],
  [3, 5, 7],
] as const;

const prizes = rowsOf<SacredAnimal>('sacredAnimal');
const config = settingsIn<SacredAnimalConfig>('sacredAnimalConfig');
const animals = [config.dragon, config.kylin, config.phoenix];

/** Animals by cell, as far as they have been uncovered. */
const boards = lasting(() => new Map<number, number>());
const today = daily(() => ({ bought: 0, resets: 0 }));

/**
 * Sorted, so that the order of animals in a line doesn't matter: 3, 1, 2 and 1, 2, 3 both give
 * "1,2,3".
 */
const patternOf = (all: readonly number[]): string => all.toSorted((a, b) => a - b).join();

/** The lines that pay, among those with all three cells uncovered. */
function linesOn(board: ReadonlyMap<number, number>): CmdSacredAnimalDrawLine[] {
  return LINES.flatMap((line) => {
    // A covered cell counts as 0, so two animals of kind 1 beside it give "0,1,1" rather than a
    // pair that could pass for a line.
    const pattern = patternOf(line.map((cell) => board.get(cell) ?? 0));
    const prize = prizes.find(({ bonusFlag }) => patternOf(bonusFlag) === pattern);
    return prize ? { tlIndex: [...line], rewardId: prize.id } : [];
  });
}

const listed = (cells: readonly number[], board: ReadonlyMap<number, number>): CmdSacredAnimalDraw[] =>
  cells.map((index) => ({ index, animal: board.get(index) ?? 0 }));

const resetsLeft = (store: Store): number => RESETS - today(store).resets;

export const boardOf = (store: Store) => ({
  canResetTimes: resetsLeft(store),
  tlCmdSacredAnimalDraw: listed(CELLS, boards(store)),
  tlCmdSacredAnimalDrawLine: linesOn(boards(store)),
});

/** Without a cell all that are covered. */
export function uncover(store: Store, cell: number | undefined) {
  checkDay(config.startWeekDayList);
  const board = boards(store);
  // Cells already open are left out, so asking for one of them, or for a number beyond 9, leaves
  // nothing and is refused before badges are taken.
  const cells = CELLS.filter((each) => !board.has(each) && (!cell || each === cell));
  if (!cells.length) throw new Refusal(keyed('no_such'));
  // Paid before the board changes: a refusal here leaves all cells covered.
  takeItem(store, BADGE, cells.length);
  for (const each of cells) board.set(each, pick(animals)!);
  // `linesOn` also finds lines that were paid earlier. Only those with a cell from this call
  // count: after 1, 2, 3 have paid, opening 5 doesn't pay them again.
  const completed = linesOn(board).filter(({ tlIndex }) => tlIndex.some((each) => cells.some((now) => now === each)));
  grant(
    store,
    completed.flatMap(({ rewardId }) => prizes.find(({ id }) => id === rewardId)!.reward),
  );
  return { tlCmdSacredAnimalDraw: listed(cells, board), tlCmdSacredAnimalDrawLine: completed };
}

/** A whole board is covered again for nothing. */
export function coverAgain(store: Store, isPaid: boolean): void {
  checkDay(config.startWeekDayList);
  const board = boards(store);
  // Paying needs at least one open cell and uses up one of the day's resets; the free way needs
  // all nine and uses none.
  if (isPaid) {
    if (!board.size) throw new Refusal(keyed('no_such'));
    if (resetsLeft(store) < 1) throw new Refusal(keyed('limit_today'));
    payDiamonds(store, config.resetConsume);
    today(store).resets++;
  } else if (board.size < CELLS.length) throw new Refusal(keyed('too_early'));
  // Emptied in place, since `boards` keeps handing out this same map. Its lines can then pay once
  // more.
  board.clear();
}

export const badgesBought = (store: Store): number => today(store).bought;

export function buyBadges(store: Store, isBatch: boolean): void {
  checkDay(config.startWeekDayList);
  const number = isBatch ? BATCH : 1;
  // A batch is refused whole if it doesn't fit: with room for 4 more, ten can't be bought, but
  // single ones can.
  if (today(store).bought + number > config.dailyBuyBadge) throw new Refusal(keyed('limit_today'));
  payDiamonds(store, isBatch ? config.badgeTenBatchConsume : config.badgePerConsume);
  today(store).bought += number;
  grant(store, [{ refId: BADGE, number }]);
}

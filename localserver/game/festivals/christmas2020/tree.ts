import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { duringActivity } from '../../daily';
import { DIAMOND, GOLDEN_TICKET, held, takeItem } from '../../goods';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
import { CANDLE, COOKIE, GLASS_BALL, SNOW_STAR, STAR_BOX, WINTER_ACTIVITY, WISH_STONE } from './goods';

/** Points that each brings. */
export const worth: Readonly<Record<number, number>> = { [GLASS_BALL]: 1, [CANDLE]: 1, [COOKIE]: 1 };

export const chests = [
  {
    id: 1,
    progress: 10,
    reward: [
      { refId: WISH_STONE, number: 20 },
      { refId: SNOW_STAR, number: 5 },
    ],
  },
  {
    id: 2,
    progress: 30,
    reward: [
      { refId: GOLDEN_TICKET, number: 1 },
      { refId: WISH_STONE, number: 40 },
    ],
  },
  {
    id: 3,
    progress: 60,
    reward: [
      { refId: STAR_BOX, number: 3 },
      { refId: WISH_STONE, number: 90 },
      { refId: DIAMOND, number: 100 },
    ],
  },
];

export const treeOf = duringActivity(WINTER_ACTIVITY, () => ({ progress: 0, tlOpenBoxId: [] as number[] }));

export const isOn = (store: Store): boolean => isRunning(store, WINTER_ACTIVITY);
const ownedBy = (store: Store): [refId: number, number: number][] =>
  Object.keys(worth)
    .map((refId): [number, number] => [Number(refId), held(store, Number(refId))])
    .filter(([, number]) => number > 0);

const openChests = (store: Store) => {
  const { progress, tlOpenBoxId } = treeOf(store);
  return chests.filter((chest) => chest.progress <= progress && !tlOpenBoxId.includes(chest.id));
};

noteUnclaimed(WINTER_ACTIVITY, (store) => openChests(store).flatMap(({ reward }) => reward));

export const waitingToHang = (store: Store): number => Number(isOn(store) && ownedBy(store).length > 0);
export const waitingChests = (store: Store): number => (isOn(store) ? openChests(store).length : 0);

/** Hangs up all that the player has. */
export function dressUp(store: Store): void {
  const owned = ownedBy(store);
  if (!isOn(store) || !owned.length) throw new Refusal(keyed('no_such'));
  for (const [refId, number] of owned) {
    takeItem(store, refId, number);
    treeOf(store).progress += number * worth[refId]!;
  }
}

export function openChest(store: Store, id: number): GoodsList {
  const chest = isOn(store) ? openChests(store).find((each) => each.id === id) : undefined;
  if (!chest) throw new Refusal(keyed('no_such'));
  treeOf(store).tlOpenBoxId.push(id);
  return chest.reward;
}

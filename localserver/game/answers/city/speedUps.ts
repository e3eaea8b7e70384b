import { CmdSoldierStatus } from '../../../../src/netProto/CmdInterface';
import { speedUpPrice } from '../../../../src/script/model/city/speedUpPrice';
import type { Item } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { buildingOf, infoOf } from '../../city/buildings';
import { hasten, trainingLeft } from '../../city/training';
import { payDiamonds, takeItem } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';
import type { Store } from '../../Store';

/** How the keys of the items end, and the seconds that a diamond saves in the first hour and later. */
const training = {
  items: 'xunlianjiasu',
  saved: [settingOf('soldierProductSpeedUpConsume'), settingOf('soldierProductSpeedUpOverHourConsume')],
} as const;
const repair = {
  items: 'xiulijiasu',
  saved: [settingOf('soldierFixSpeedUpConsume'), settingOf('soldierFixSpeedUpOverHourConsume')],
} as const;

const items = new Map(rowsOf<Item>('itemDaoJu').map((item) => [item.id, item]));

/** Something that takes time. */
interface Timer {
  readonly left: number;
  hasten(seconds: number): void;
}

/** Takes items, or diamonds for all of it, and ends one after the other sooner. */
function speedUp(
  store: Store,
  { items: ending, saved }: typeof training | typeof repair,
  timers: readonly Timer[],
  { itemRefId, num = 0 }: { readonly itemRefId?: number; readonly num?: number },
): void {
  if (!timers.length) throw new Refusal(keyed('no_such'));
  let seconds = Infinity;
  if (itemRefId) {
    const item = items.get(itemRefId);
    if (!item?.key.endsWith(ending)) throw new Refusal(keyed('no_such'));
    takeItem(store, itemRefId, num);
    seconds = item.effect![0]!.number * num;
  } else {
    payDiamonds(
      store,
      timers.reduce((sum, { left }) => sum + speedUpPrice(left, ...saved), 0),
    );
  }
  for (const timer of timers) {
    const used = Math.min(timer.left, seconds);
    timer.hasten(used);
    seconds -= used;
    if (!seconds) return;
  }
}

export const answers: Handlers = {
  /** All soldiers of all camps, or one who trains. Those who wait for their turn can't be sped up alone. */
  CmdBaseBuildingSpeedUpProductSoldierReqMsg({ isSpeedUpAll, soldierId, ...means }, { store }) {
    const camps = store.rows('CmdBaseBuilding').filter((row) => row.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo');
    const timers = camps.flatMap((camp) => {
      const queue = trainingLeft(store, camp).map((left) => ({
        left,
        hasten: (seconds: number) => hasten(store, buildingOf(store, camp.id), seconds),
      }));
      if (isSpeedUpAll) return queue;
      return infoOf(store, camp, 'bingying').tlSoldierId[0] === soldierId ? queue.slice(0, 1) : [];
    });
    speedUp(store, training, timers, means);
    return {};
  },

  /** Clients ask for those who are well again. */
  CmdBaseMaintenanceFactorySpeedUpFixReqMsg({ isAllSpeedUp, soldierId, ...means }, { store }) {
    const soldiers = store
      .rows('CmdSoldier')
      .filter(({ id, status }) => status === CmdSoldierStatus.fixing && (isAllSpeedUp || id === soldierId));
    const timers = soldiers.map(({ fixTime, id }) => ({
      left: Math.max(0, fixTime - now()),
      hasten: (seconds: number) => void store.put('CmdSoldier', { fixTime: fixTime - seconds }, id),
    }));
    speedUp(store, repair, timers, means);
    return {};
  },
};

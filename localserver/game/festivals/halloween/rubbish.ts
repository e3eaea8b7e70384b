import type { CmdBaseBuildingCreate } from '../../../../src/netProto/messages';
import { daily } from '../../daily';
import { isRunning } from '../../running';
import type { Store } from '../../Store';
import { rowsOf } from '../../../tables';
import { HALLOWEEN } from './goods';

const HEAP = rowsOf<{ id: number; key: string }>('baseBuildingType').find(({ key }) => key === 'yiduilaji')!.id;
/** What ghosts leave in a city each night, until there is more of it than anybody wants. */
const NEW = 2;
const MOST = 6;

/** Heaps that have no place yet: clients find them one. */
const today = daily(() => ({ heaps: NEW }));

export function tellOfRubbish(store: Store): void {
  const lying = store.rows('CmdBaseBuilding').filter(({ refId }) => refId === HEAP).length;
  const rubbishBuildingNum = Math.max(0, Math.min(today(store).heaps, MOST - lying));
  store.put('CmdActivitySimple', store.extend('CmdPlayerActivityHalloween', { rubbishBuildingNum }), HALLOWEEN);
}

/** In a full city there is none. */
export function clearRubbish(store: Store): void {
  today(store).heaps = 0;
  if (isRunning(store, HALLOWEEN)) tellOfRubbish(store);
}

/** Answers whether these are the heaps that a client has been told of. */
export function takeRubbish(store: Store, things: readonly CmdBaseBuildingCreate[]): boolean {
  if (!isRunning(store, HALLOWEEN) || things.length > today(store).heaps || things.some(({ refId }) => refId !== HEAP))
    return false;
  clearRubbish(store);
  return true;
}

import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding, CmdBuffSystem, CmdCampInfo } from '../../../src/netProto/messages';
import { trainingSeconds } from '../../../src/script/model/city/training';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { buildingOf, infoOf, setInfo, soldiers } from './buildings';

export const buffTypes = new Map(rowsOf<{ key: string; type: number }>('systemBuff').map(({ key, type }) => [key, type]));
const ITEM_TIME = buffTypes.get('soldier_time_inc_extra');
const isSaved = ({ buffType }: CmdBuffSystem): boolean => buffType === ITEM_TIME;

/** When the soldier in training is ready; nothing for an empty queue. */
export function readyAt(store: Store, { tlSoldierId, tlCmdBuffSystem, startTime }: CmdCampInfo): number | undefined {
  const soldier = store.get('CmdSoldier', String(tlSoldierId[0]));
  if (!soldier) return undefined;
  const buffs = [...store.rows('CmdBuffSystem'), ...tlCmdBuffSystem];
  const seconds = trainingSeconds(soldiers.get(soldier.refId)!, buffs, (key) => buffTypes.get(key));
  const saved = tlCmdBuffSystem.findLast(isSaved)?.value;
  return startTime + Math.max(0, seconds) - Number(saved ?? 0);
}

/** Lets the soldier of a camp go who has trained long enough; false if there is none. The next one has begun when he was ready. */
export function release(store: Store, row: CmdBaseBuilding): boolean {
  if (row.cmdBaseBuildingInfo?.clazz !== 'CmdCampInfo') return false;
  const camp = infoOf(store, row, 'bingying');
  const startTime = readyAt(store, camp);
  if (startTime === undefined || startTime > now()) return false;
  const [id, ...tlSoldierId] = camp.tlSoldierId;
  const next = {
    tlSoldierId,
    startTime: tlSoldierId.length ? startTime : 0,
    tlCmdBuffSystem: camp.tlCmdBuffSystem.filter((buff) => !isSaved(buff)),
  };
  setInfo(store, row, 'bingying', { ...next, endTime: readyAt(store, { ...camp, ...next }) ?? 0 });
  store.put('CmdSoldier', { status: CmdSoldierStatus.remaining }, id);
  return true;
}

/** Seconds that each soldier in the queue of a camp still has to train. */
export function trainingLeft(store: Store, row: CmdBaseBuilding): number[] {
  const camp = infoOf(store, row, 'bingying');
  const fresh = { ...camp, startTime: now(), tlCmdBuffSystem: camp.tlCmdBuffSystem.filter((buff) => !isSaved(buff)) };
  return camp.tlSoldierId.map((_, i) => Math.max(0, (readyAt(store, i ? fresh : camp) ?? 0) - now()));
}

/** Saves the soldier in training some time. If none is left, he is ready and the next one begins. */
export function hasten(store: Store, row: CmdBaseBuilding, seconds: number): void {
  const camp = infoOf(store, row, 'bingying');
  const saved = Number(camp.tlCmdBuffSystem.findLast(isSaved)?.value ?? 0) + seconds;
  const others = camp.tlCmdBuffSystem.filter((buff) => !isSaved(buff));
  const tlCmdBuffSystem = [...others, { buffType: ITEM_TIME!, value: String(saved), endTime: 0 }];
  setInfo(store, row, 'bingying', { tlCmdBuffSystem, endTime: readyAt(store, { ...camp, tlCmdBuffSystem }) ?? 0 });
  release(store, buildingOf(store, row.id));
}

/** Takes a soldier off the queue in which he trains. The one after him begins anew. */
export function cancel(store: Store, row: CmdBaseBuilding, id: number): void {
  const camp = infoOf(store, row, 'bingying');
  const tlSoldierId = camp.tlSoldierId.filter((each) => each !== id);
  const next = tlSoldierId[0] === camp.tlSoldierId[0] ? camp : { ...camp, startTime: tlSoldierId.length ? now() : 0 };
  setInfo(store, row, 'bingying', { ...next, tlSoldierId, endTime: readyAt(store, { ...next, tlSoldierId }) ?? 0 });
}

import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding, CmdCampInfo } from '../../../src/netProto/messages';
import { trainingSeconds } from '../../../src/script/model/city/training';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { addProperty } from '../goods';
import type { Store } from '../Store';
import { infoOf, setInfo, soldiers } from './buildings';

export const buffTypes = new Map(rowsOf<{ key: string; type: number }>('systemBuff').map(({ key, type }) => [key, type]));
const ITEM_TIME = buffTypes.get('soldier_time_inc_extra');

/** When the soldier in training is ready; nothing for an empty queue. */
export function readyAt(store: Store, { tlSoldierId, tlCmdBuffSystem, startTime }: CmdCampInfo): number | undefined {
  const soldier = store.get('CmdSoldier', String(tlSoldierId[0]));
  if (!soldier) return undefined;
  const buffs = [...store.rows('CmdBuffSystem'), ...tlCmdBuffSystem];
  const seconds = trainingSeconds(soldiers.get(soldier.refId)!, buffs, (key) => buffTypes.get(key));
  const saved = tlCmdBuffSystem.findLast(({ buffType }) => buffType === ITEM_TIME)?.value;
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
    tlCmdBuffSystem: camp.tlCmdBuffSystem.filter(({ buffType }) => buffType !== ITEM_TIME),
  };
  setInfo(store, row, 'bingying', { ...next, endTime: readyAt(store, { ...camp, ...next }) ?? 0 });
  store.put('CmdSoldier', { status: CmdSoldierStatus.remaining }, id);
  addProperty(store, 'fightPower', soldiers.get(store.get('CmdSoldier', String(id))!.refId)!.fightPower);
  return true;
}

/** Takes a soldier off the queue in which he trains. The one after him begins anew. */
export function cancel(store: Store, row: CmdBaseBuilding, id: number): void {
  const camp = infoOf(store, row, 'bingying');
  const tlSoldierId = camp.tlSoldierId.filter((each) => each !== id);
  const next = tlSoldierId[0] === camp.tlSoldierId[0] ? camp : { ...camp, startTime: tlSoldierId.length ? now() : 0 };
  setInfo(store, row, 'bingying', { ...next, tlSoldierId, endTime: readyAt(store, { ...next, tlSoldierId }) ?? 0 });
}

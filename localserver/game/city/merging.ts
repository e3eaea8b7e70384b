import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import type { SoldierTypeLevel } from '../../../src/script/ref/rows/army';
import { rowsOf } from '../../tables';
import { addProperty } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { infoOf, isIntact, levelOf, soldiers } from './buildings';
import { noteLevels } from './found';

const needed = new Map(rowsOf<SoldierTypeLevel>('soldier').map(({ condition, id }) => [id, condition]));
const techs = new Map(rowsOf<{ id: number; initLevel: number }>('tech').map(({ id, initLevel }) => [id, initLevel]));

/** Whether nothing else is under way with a soldier or building. */
function isFree(store: Store, row: CmdBaseBuilding): boolean {
  if (soldiers.has(row.refId)) return store.get('CmdSoldier', String(row.id))?.status === CmdSoldierStatus.remaining;
  const isCamp = row.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo';
  return isIntact(row) && !(isCamp && infoOf(store, row, 'bingying').tlSoldierId.length);
}

/** What technology must have reached before something can be made. Without such a condition it can't be made at all. */
function checkTechnology(store: Store, condition: readonly Goods[] | undefined): void {
  const [tech] = condition ?? [];
  if (!tech) throw new Refusal(keyed('max_level'));
  const level = store.get('CmdTech', String(tech.refId))?.level ?? techs.get(tech.refId) ?? 0;
  if (level < tech.number) throw new Refusal(keyed('need_tech', { fileName: 'tech', key: tech.refId }, tech.number));
}

/** Equal things merge in pairs: the first half rises by a level, the second is gone. */
export function merge(store: Store, ids: readonly number[]): void {
  const rows = [...new Set(ids)].map((id) => store.get('CmdBaseBuilding', String(id)));
  const [first] = rows;
  const isSame = (row: CmdBaseBuilding | undefined): row is CmdBaseBuilding =>
    row?.refId === first?.refId && row?.level === first?.level;
  if (!first || rows.length < ids.length || rows.length % 2) throw new Refusal(keyed('no_such'));
  if (!rows.every(isSame)) throw new Refusal(keyed('not_equal'));
  if (!rows.every((row) => isFree(store, row))) throw new Refusal(keyed('busy'));

  const soldier = soldiers.get(first.refId);
  const refId = soldier ? first.refId + 1 : first.refId;
  const level = first.level + 1;
  checkTechnology(store, soldier ? needed.get(refId) : levelOf(refId, level)?.condition);
  const staying = rows.slice(0, rows.length / 2);
  for (const { id } of staying) {
    store.put('CmdBaseBuilding', { refId, level }, id);
    if (soldier) store.put('CmdSoldier', { refId, level }, Number(id));
  }
  for (const id of rows.slice(staying.length).map((row) => Number(row.id))) {
    store.remove('CmdBaseBuilding', { id }, id);
    if (soldier) store.remove('CmdSoldier', { id }, id);
  }
  const made = soldier ? soldiers.get(refId)! : levelOf(refId, level)!;
  addProperty(store, 'exp', staying.length * made.exp);
  if (soldier) addProperty(store, 'fightPower', staying.length * (soldiers.get(refId)!.fightPower - 2 * soldier.fightPower));
  noteLevels(store);
}

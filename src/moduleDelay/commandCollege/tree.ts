import { logSink } from '../../framework/base/log';
import { Game } from '../../script/Game';
import type { ConductTalent } from '../../script/ref/rows/technology';
import { isLocked } from './talentViews';

/** A talent at its place in the tree. */
export interface Place {
  readonly talent: ConductTalent;
  readonly row: number;
  /** The shape of what leads to it. */
  readonly lineType: number;
}

/** The talents of an office in rows. Each takes the next place of the tree, as long as there are any. */
export function rowsOf(jobId: number): Place[][] {
  const { RefConductJob, RefConductTalentList, RefConductTalentTreeUI } = Game.RefMgr;
  const type = RefConductJob.getData(jobId)?.treeType;
  const places = RefConductTalentTreeUI.getTlRef().flatMap(({ data }) => (data.type === type ? data : []));
  const rows = new Map<number, Place[]>();
  (RefConductTalentList.get(jobId, false) ?? []).forEach(({ data: talent }, i) => {
    const place = places[i];
    if (!place) return logSink.write('warn', 'commandCollege', '这个树不对？？天赋数量超了树的配置', talent.id);
    const row = rows.get(place.row) ?? [];
    rows.set(place.row, row);
    row.push({ talent, row: place.row, lineType: place.lineType });
  });
  return [...rows.values()];
}

/** The number of the lowest row, from 1, in which the player can learn something. */
export const deepestRow = (rows: readonly (readonly Place[])[]): number =>
  Math.max(1, ...rows.flat().flatMap(({ row, talent }) => (isLocked(talent) ? [] : row)));

import type { Ornament } from '../../src/script/ref/rows/ornaments';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const ornaments = rowsOf<Ornament>('ornament');
/** Families, by the looks that stand for them. */
const looks = new Map(rowsOf<Ornament>('ornament2').map((look) => [look.belonesId, look.id]));

/** All but the last of each type, of which he uses one. */
export const equip: Equip = ({ store }) => {
  for (const { id: refId, type } of ornaments) {
    const ofType = ornaments.filter((each) => each.type === type);
    const isUsed = refId === ofType[Math.floor((ofType.length - 1) / 2)]!.id;
    const row = { refId, type, isUsed, extend: '', endTime: 0, Priority: 1, childRefId: looks.get(refId) ?? 0 };
    if (refId !== ofType.at(-1)!.id || ofType.length < 2) store.put('CmdOrnament', row, refId);
  }
};

import type { Ornament } from '../../../src/script/ref/rows/ornaments';
import { rowsOf } from '../../tables';
import { Refusal } from '../requests';
import type { Handlers } from '../requests';

/** Looks, by the families that a player owns. */
const families = new Map(rowsOf<Ornament>('ornament2').map(({ id, belonesId }) => [id, belonesId]));

export const answers: Handlers = {
  /** The player has agreed to what comes with it. Of each type one is in use. */
  CmdOrnamentFirstUseReqMsg({ type, refId }, { store }) {
    const id = families.get(refId) ?? refId;
    const owned = store.get('CmdOrnament', String(id));
    if (owned?.type !== type) throw new Refusal('This is none of yours');
    for (const each of store.rows('CmdOrnament'))
      if (each.type === type && each.isUsed) store.put('CmdOrnament', { isUsed: false }, each.refId);
    store.put('CmdOrnament', { isUsed: true, childRefId: families.has(refId) ? refId : owned.childRefId }, id);
    return { isSuccess: 1 };
  },
};

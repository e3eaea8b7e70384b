import type { Ornament } from '../../../../src/script/ref/rows/ornaments';
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { rowsOf } from '../../../tables';
import { reward, take } from '../../goods';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

/** Looks, by the families that a player owns. */
const families = new Map(rowsOf<Ornament>('ornament2').map(({ id, belonesId }) => [id, belonesId]));

const fragments = new Map(rowsOf<Ornament>('ornament').map(({ composeNum = 0, id }) => [id + FRAGMENT, { composeNum, id }]));

/** Of each type one is in use. */
function wear(store: Store, { type, refId }: { readonly type: number; readonly refId: number }): void {
  const id = families.get(refId) ?? refId;
  const owned = store.get('CmdOrnament', String(id));
  if (owned?.type !== type) throw new Refusal('This is none of yours');
  for (const each of store.rows('CmdOrnament'))
    if (each.type === type && each.isUsed) store.put('CmdOrnament', { isUsed: false }, each.refId);
  store.put('CmdOrnament', { isUsed: true, childRefId: families.has(refId) ? refId : owned.childRefId }, id);
}

export const answers: Handlers = {
  /** There is room for all of them. */
  CmdOrnamentUseReqMsg(ornament, { store }) {
    wear(store, ornament);
    return { areaNoEnough: 0, firstUseOrnament: 0 };
  },

  /** The player has agreed to what comes with it. */
  CmdOrnamentFirstUseReqMsg(ornament, { store }) {
    wear(store, ornament);
    return { isSuccess: 1 };
  },

  /** Makes an ornament of its fragments. */
  CmdItemProduceOrnamentReqMsg({ refId }, { store }) {
    const { composeNum, id } = fragments.get(refId) ?? { composeNum: 0, id: 0 };
    take(store, 'CmdFragment', refId, composeNum);
    return reward(store, [{ refId: id, number: 1 }]);
  },
};

import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import type { Ornament } from '../../../../src/script/ref/rows/ornaments';
import { rowsOf } from '../../../tables';
import { reward, take } from '../../goods';
import { wear } from '../../player/wardrobe';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

const fragments = new Map(rowsOf<Ornament>('ornament').map(({ composeNum, id }) => [id + FRAGMENT, composeNum]));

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
    const needed = fragments.get(refId);
    if (!needed) throw new Refusal(keyed('no_such'));
    take(store, 'CmdFragment', refId, needed);
    return reward(store, [{ refId: refId - FRAGMENT, number: 1 }]);
  },
};

import type { Handlers } from '../../requests';
import { lockOrRelease } from '../../trade/goodsLocks';

/** Apps that sell through the store of a device ask before a payment and tell after it. */
export const answers: Handlers = {
  CmdRechargeGoodsLockReqMsg({ payActionQueryId, result, type }, { store }) {
    lockOrRelease(store, type, payActionQueryId, result);
    return { type, payActionQueryId };
  },
};

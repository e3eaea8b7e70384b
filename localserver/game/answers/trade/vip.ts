import type { Handlers } from '../../requests';
import { buyVipPack, vipPacksOf } from '../../trade/vip';

export const answers: Handlers = {
  CmdShopVipExclusiveInfoReqMsg: (_, { store }) => ({ tlCmdShopGoods: vipPacksOf(store) }),
  CmdShopVipExclusiveBuyReqMsg: ({ refId }, { store }) => buyVipPack(store, refId),
};

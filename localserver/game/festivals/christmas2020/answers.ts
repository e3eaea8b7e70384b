import { counter } from './exchange';
import { gifts } from './gifts';
import { drawSurprises, surprisesOf } from './packs';
import { dressUp, openChest, treeOf } from './tree';
import { pray, wishFor, wishOf } from './wishes';
import { reward, told } from '../../goods';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdActivityChrismas2020SignInfoReqMsg: (_, { store }) => gifts.state(store),
  CmdActivityChrismas2020SignRewardReqMsg: ({ day }, { store }) => ({
    ...reward(store, gifts.take(store, day)),
    ...gifts.state(store),
  }),

  CmdActivityChrismas2020RechargeInfoReqMsg: (_, { store }) => surprisesOf(store),
  CmdActivityChrismas2020PrivilegeOpenReqMsg: (_, { store }) => ({ privilege: drawSurprises(store) }),

  CmdActivityChrismas2020ExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityChrismas2020ExchangeReqMsg({ num, refId }, { store }) {
    const { tlCmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods: tlCmdActivityGoods };
  },

  CmdActivityChrismas2020TreeInfoReqMsg: (_, { store }) => treeOf(store),
  CmdActivityChrismas2020TreeDressUpReqMsg(_, { store }) {
    dressUp(store);
    return treeOf(store);
  },
  CmdActivityChrismas2020TreeRewardReqMsg: ({ boxRefId }, { store }) => ({
    ...reward(store, openChest(store, boxRefId)),
    ...treeOf(store),
  }),

  CmdActivityChrismas2020PrayInfoReqMsg: (_, { store }) => wishOf(store),
  CmdActivityChrismas2020PraySelectReqMsg({ prayItem }, { store }) {
    wishFor(store, prayItem);
    return wishOf(store);
  },
  CmdActivityChrismas2020PrayReqMsg({ times, useFreeTimes }, { store }) {
    const { goods, tlAddLuckyValue } = pray(store, times, useFreeTimes);
    return { ...told(goods), ...wishOf(store), tlAddLuckyValue };
  },
};

import { counter } from './exchange';
import { gifts } from './gifts';
import { drawSurprises, surprisesOf } from './packs';
import { dressUp, openChest, treeOf } from './tree';
import { pray, wishFor, wishOf } from './wishes';
import { reward, told } from '../../goods';
import type { Handlers } from '../../requests';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityChrismas2020SignInfoReqMsg', 'CmdActivityChrismas2020SignRewardReqMsg', gifts),

  CmdActivityChrismas2020RechargeInfoReqMsg: (_, { store }) => surprisesOf(store),
  CmdActivityChrismas2020PrivilegeOpenReqMsg: (_, { store }) => ({ privilege: drawSurprises(store) }),

  ...exchangeAnswers('CmdActivityChrismas2020ExchangeInfoReqMsg', 'CmdActivityChrismas2020ExchangeReqMsg', counter),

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

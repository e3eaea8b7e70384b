import { badgesBought, boardOf, buyBadges, coverAgain, uncover } from '../../draws/sacredAnimals';
import { badgeTasks } from '../../draws/badgeTasks';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdSacredAnimalDrawInfoReqMsg: (_, { store }) => boardOf(store),

  CmdSacredAnimalDrawOpenReqMsg: ({ index }, { store }) => uncover(store, index),

  CmdSacredAnimalDrawResetReqMsg({ isConsumeDiamond }, { store }) {
    coverAgain(store, isConsumeDiamond);
    return boardOf(store);
  },

  CmdSacredAnimalDrawTaskInfoReqMsg: (_, { store }) => ({
    buyNum: badgesBought(store),
    tlCmdTaskSacredAnimalDraw: badgeTasks.rows(store),
  }),

  CmdSacredAnimalDrawTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, badgeTasks.claim(store, refId)),
    cmdTaskSacredAnimalDraw: badgeTasks.row(store, refId),
  }),

  CmdSacredAnimalDrawBoxBuyReqMsg({ batchBuy }, { store }) {
    buyBadges(store, batchBuy);
    return { buyNum: badgesBought(store) };
  },
};

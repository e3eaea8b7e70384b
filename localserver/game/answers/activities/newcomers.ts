import { CmdNoobStatusEnum } from '../../../../src/netProto/CmdInterface';
import { reward } from '../../goods';
import { ofWeek } from '../../newcomers/cornucopia';
import { heroGifts, mayStillSign, MONTH, signIn } from '../../newcomers/logins';
import { boughtInWeek, dailyPurchases, dayGifts, thanks } from '../../newcomers/purchases';
import { heroBook, weekBook } from '../../newcomers/tasks';
import { dayHere, firstDays, visitsOf, WEEK } from '../../newcomers/week';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const checkNew = (store: Store): void => {
  if (dayHere(store) > WEEK) throw new Refusal(keyed('closed'));
};

const signInOf = (store: Store) => ({ loginDays: visitsOf(store).length, signinReward: signIn.taken(store) });

/** What there is for whoever is new here. */
export const answers: Handlers = {
  CmdTaskSevenDayInfoReqMsg: (_, { store }) => ({
    tlCmdTaskSevenDay: weekBook.ofDay(store, Math.min(dayHere(store), WEEK)),
    day: dayHere(store),
    completeNum: weekBook.points(store),
    boxReward: weekBook.hasBox(store),
    tlCmdTaskSevenDayRemind: weekBook.reminders(store),
  }),
  CmdTaskSevenDayInfoByDayReqMsg: ({ day }, { store }) => ({ tlCmdTaskSevenDay: weekBook.ofDay(store, day) }),
  CmdTaskSevenDayTakeRewardReqMsg({ refId }, { store }) {
    const { goods, task } = weekBook.claim(store, refId);
    return {
      ...reward(store, goods),
      completeNum: weekBook.points(store),
      cmdTaskSevenDay: task,
      tlCmdTaskSevenDayRemind: weekBook.reminders(store),
    };
  },
  CmdTaskSevenDayTakeBoxRewardReqMsg: (_, { store }) => ({ ...reward(store, weekBook.claimBox(store)), boxReward: true }),

  CmdTaskHeroInfoReqMsg: (_, { store }) => ({ tlCmdTaskHero: heroBook.rows(store), cmdActivityTime: firstDays(store) }),
  CmdTaskHeroTakeRewardReqMsg({ refId }, { store }) {
    checkNew(store);
    const { goods, task } = heroBook.claim(store, refId);
    return { ...reward(store, goods), cmdTaskHero: task };
  },

  CmdActivitySigninInfoReqMsg: (_, { store }) => signInOf(store),
  CmdActivitySigninTakeRewardReqMsg({ loginDay }, { store }) {
    const goods = reward(store, signIn.take(store, loginDay));
    return { ...signInOf(store), ...goods, signin: mayStillSign(store) };
  },

  CmdNoobHeroInfoReqMsg: (_, { store }) => ({
    tlCmdNoobHeroItem: heroGifts.rows(store).map(({ id: day, status }) => ({ day, cmdNoobStatusEnum: status })),
    loginDays: visitsOf(store).length,
    cmdActivityTime: firstDays(store, MONTH),
  }),
  CmdNoobHeroTakeRewardReqMsg({ day }, { store }) {
    reward(store, heroGifts.take(store, day));
    return { cmdNoobHeroItem: { day, cmdNoobStatusEnum: CmdNoobStatusEnum.NoobStatus_reward } };
  },

  CmdNoobRechargeInfoReqMsg: (_, { store }) => ({
    ...dailyPurchases(store),
    loginDays: dayHere(store),
    cmdActivityTime: firstDays(store),
  }),
  CmdNoobRechargeTakeRewardReqMsg({ day }, { store }) {
    reward(store, dayGifts.take(store, day));
    return { cmdNoobRechargeItem: { day, cmdNoobStatusEnum: CmdNoobStatusEnum.NoobStatus_reward } };
  },

  CmdNoobWelfareInfoReqMsg: (_, { store }) => ({
    sevenRechargeNum: boughtInWeek(store),
    tlId: thanks.taken(store),
    cmdActivityTime: firstDays(store),
  }),
  CmdNoobWelfareTakeRewardReqMsg({ id }, { store }) {
    const goods = reward(store, thanks.take(store, id));
    return { ...goods, tlId: thanks.taken(store) };
  },

  CmdNoobCornucopiaInfoReqMsg: (_, { store }) => ({ curRefId: ofWeek.curRefId(store), cmdActivityTime: firstDays(store) }),
  CmdNoobCornucopiaRewardReqMsg(_, { store }) {
    checkNew(store);
    return ofWeek.draw(store);
  },
};

/*
 * Answers whether pages that come and go are open now. The answers are functions, asked anew by
 * badges and buttons, so both follow the same condition.
 */
import { Game } from '../../Game';
import { wallClock } from '../../utils/serverCalendar';

// Pages that aren't always there. Their buttons and their badges ask the same.

const isOffered = (key: string): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key);

/**
 * Returns a question, not an answer: the setting is read at each call and not while modules load.
 */
const isOpenOn = (days: 'consumeAccumLititOpenDay' | 'rechargeAccumLititOpenDay') => (): boolean =>
  Game.ModelMgr.ModelActivity.checkIsOpen(Game.RefMgr.RefGameConfig.setting(days));

export const isCommanderRace = (): boolean => isOffered('task_commander');

export const isNewServerRace = (): boolean =>
  isOffered('task_prepare') && Game.ModelMgr.ModelActivity.checkActivityNewServerFight();

/**
 * `getUTCDay` runs from 0 for Sunday to 6 for Saturday, so the setting must count the same way.
 */
export const isRecruitDay = (): boolean => Game.RefMgr.RefTaskConfig.setting('taskDrawcardWeekday') === wallClock().getUTCDay();

export const isSpendingRewarded = isOpenOn('consumeAccumLititOpenDay');

export const isBuyingRewarded = isOpenOn('rechargeAccumLititOpenDay');

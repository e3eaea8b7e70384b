import { Game } from '../../../script/Game';

/** Of the capital, while nobody may attack it. */
const CLOSED = 0;
const CAPITAL_AT_REST = 3;
const TOWN_AT_REST = 4;

/** Whether the time of a place is shown, by its status. In a war between servers all have the time of the war. */
export const openers = {
  isShowTimeByStatusWorldCapital(status: number): boolean {
    const { ModelActivityOpenTime, ModelCapital, ModelCrossService: war } = Game.ModelMgr;
    if (war.checkIsOpen()) return !war.isStateReward();
    const isYoung = ModelCapital.getActivityOpenHaveTime() > 0 && !ModelActivityOpenTime.checkStartDay_capital();
    return status === CLOSED ? !isYoung : status !== CAPITAL_AT_REST;
  },

  isShowTimeByStatusWorldLaunchTown(status: number): boolean {
    const { ModelCrossService: war } = Game.ModelMgr;
    return war.checkIsOpen() ? !war.isStateReward() : status !== TOWN_AT_REST;
  },
};

type Countdowns = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Countdowns {}
}

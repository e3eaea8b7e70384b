/*
 * Decides whether one limit lets the player through. `checkLimit` picks a check by the limit's
 * type, and `checkCustom` picks once more by its value. `told` is truthy like true, so a verdict
 * has to be compared with true, not just tested.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { Game } from '../../Game';
import type { LimitParams } from '../../ref/rows/screens';

/** Whether a limit leaves the player through. `told` if not, and he has been told why or needn't be. */
type Verdict = boolean | 'told';
type Check = (params: LimitParams, showTip: boolean) => Verdict | Promise<Verdict>;

const NEVER = 'notOpenForever';

/** By the types of the limits. */
const CHECKS: Readonly<Record<string, Check>> = {
  // No value means no activity to wait for. `NEVER` is refused before `Number` would make NaN of
  // it.
  activity: ({ value }) =>
    value === undefined || (value !== NEVER && Game.ModelMgr.ModelActivity.isActivityOpenByType(Number(value))),
  buildingTypeOpen: ({ buildKey = '' }, showTip) => Game.CtrlMgr.CtrlCondition.checkBuildOK(buildKey, showTip) || 'told',
  isHavebuild: ({ buildKey = '' }) => !!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(buildKey),
  functionLimit: ({ value = '' }, showTip) =>
    Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(String(value), showTip) || 'told',
  payBtnLimit: (_, showTip) => Game.AppSdk.isShowPayBtn(showTip) || 'told',
  // A value that `CUSTOM` lacks passes, as an unknown type does in `checkLimit`.
  checkCustom: (params, showTip) => CUSTOM[String(params.value)]?.(params, showTip) ?? true,
};

/** By their values. */
const CUSTOM: Readonly<Record<string, Check>> = {
  // Turns the answer round: this holds only while the limits of `key` don't.
  gotoKey: async ({ key = '' }) => !(await Game.CtrlMgr.CtrlCondition.checkLimit(key)),
  // A missing `isHave` counts as false, so the player must then be without a league.
  league: ({ isHave }) => Game.ModelMgr.ModelLeague.isHaveLeague() === !!isHave || 'told',
  viplibao: () => Game.ModelMgr.ModelActivity.isShowVipGift(),
  totalRecharge: () => Game.ModelMgr.ModelActivity.checkOpenTotalRecharge(),
  heroWelfare: () => !!Game.ModelMgr.ModelActivity.cmdGameActivity?.noobHero,
  heroGift: () => Game.AppSdk.isShowPayBtn() && !!GameCacheMgr.instance.get('CmdGiftBag')?.heroGiftIsShow,
  // Missing info passes as well, since undefined isn't 0.
  foreverCard: () => Game.ModelMgr.ModelRecharge.getPermanentInfo()?.activeStatus !== 0,
};

/** Those that this client doesn't know hold. */
export const checkLimit = (type: string, params: LimitParams, showTip: boolean): Verdict | Promise<Verdict> =>
  CHECKS[type]?.(params, showTip) ?? true;

import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import type { GamePanel } from '../../../framework/gsm/GamePanel';
import { CmdBaseBuildingStatus, CmdSoldierStatus, CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { MassType } from '../../model/ModelBaseMass';
import type { ConditionParams, GuideCondition } from '../../ref/rows/guide';
import { MainCityNpcType } from '../mainCity/com/ComMainCityNpc';
import { reportOnce } from './reports';

/** `never`: false, also for a condition that is to be turned round. Nothing: it can't be told. */
type Outcome = boolean | 'never' | undefined;

export interface PlaceParams {
  readonly sceneName?: string;
  /** 1: whatever panels are open. */
  readonly hadPanel?: number;
  /** This panel may be open. */
  readonly except?: string;
}

/** As the tables write them: each type reads some. */
interface Params extends ConditionParams, PlaceParams {
  readonly key?: string;
  readonly typeKey?: string;
  readonly showError?: number;
  readonly id?: number;
  readonly refId?: number;
  readonly tlRefId?: readonly number[];
  readonly massType?: MassType;
  readonly level?: number;
  readonly count?: number;
  readonly status?: CmdSoldierStatus;
  readonly buildKey?: string;
  readonly skillLength?: number;
  readonly guideSectionRefId?: number;
  readonly sectionRefId?: number;
}

// ---- Lists ----

const holds = ({ params, type }: GuideCondition): boolean => getIsTrigger(type!, params);

const typed = (list: readonly GuideCondition[] | undefined): readonly GuideCondition[] => list?.filter(({ type }) => type) ?? [];

/** Also when there is nothing to ask. */
export const allHold = (list: readonly GuideCondition[] | undefined): boolean => typed(list).every(holds);

/** The last of all, if all hold. */
export function lastOfAll(list: readonly GuideCondition[] | undefined): GuideCondition | undefined {
  const items = typed(list);
  return items.every(holds) ? items.at(-1) : undefined;
}

/** The first one that holds. */
export const firstOfAny = (list: readonly GuideCondition[] | undefined): GuideCondition | undefined => typed(list).find(holds);

export function getIsTrigger(type: string, params: ConditionParams = {}): boolean {
  const outcome = Object.hasOwn(TYPES, type) ? TYPES[type]!(params) : undefined;
  if (outcome === undefined) reportOnce(`引导条件还没处理: ${type}`);
  if (outcome === undefined || outcome === 'never') return false;
  return params.isNot === 1 ? !outcome : outcome;
}

function compare(params: ConditionParams, number: unknown): boolean {
  const { maxValue, minValue } = params;
  const value: unknown = params.value;
  if (number !== undefined && number !== null) {
    if (value !== undefined) return Number(number) === Number(value);
    if (minValue !== undefined) return Number(number) >= minValue;
    if (maxValue !== undefined) return Number(number) <= maxValue;
  }
  reportOnce(`checkValue ${JSON.stringify(params)}`);
  return false;
}

// ---- Which panels are open ----

/** They come and go beside the tutorial. */
const IGNORED = ['PanelRequestAnswer', 'PanelLeagueGuide'];

export const isIgnorePanel = (name: string): boolean => IGNORED.includes(name);

const counts = ({ className }: GamePanel): boolean => !isIgnorePanel(className);
const topPanel = (): string | undefined => FW.GamePanelMgr.getAllRunningGamePanel().findLast(counts)?.className;

export function onScene({ except, hadPanel, sceneName }: PlaceParams): boolean {
  if (FW.GameSceneMgr.getRunningGameScene()?.className !== sceneName) return false;
  const top = topPanel();
  return hadPanel === 1 || !top || top === 'PanelBuildingBuild' || top === except;
}

/** Nothing is open, opens or waits to open. */
export function noPanel({ except }: PlaceParams = {}): boolean {
  const { GamePanelMgr, GameSceneMgr } = FW;
  const top = topPanel();
  if (top) return top === except && GamePanelMgr.getAllRunningGamePanel().filter(counts).length === 1;
  return !(
    GameSceneMgr.taskQueue.getIsRunning() ||
    Game.ModuleMgr.isAwaitModule ||
    GamePanelMgr.isHaveAwaitList() ||
    GamePanelMgr.isWorking() ||
    Game.CtrlMgr.CtrlGuide.isLeagueManorFortAwait
  );
}

// ---- What can be asked ----

const itemCount = (params: Params): boolean => {
  const number = params.refId && Game.ModelMgr.ModelItem.getCmdItem(params.refId)?.number;
  return number !== undefined && compare(params, number);
};

function soldierCount(params: Params): Outcome {
  const { ModelSoldier } = Game.ModelMgr;
  const count = (refId: number): number =>
    refId ? ModelSoldier.getSoldierCountByRefId(refId) : ModelSoldier.getTlCmdSoldier().length;
  return (params.tlRefId ?? [params.refId ?? 0]).some((refId) => compare(params, count(refId)));
}

/** There are soldiers who can fight, or room for one of a kind. */
function canFight({ refId }: Params): boolean {
  if (Game.ModelMgr.ModelSoldier.getSoldierCountByStatus(CmdSoldierStatus.remaining)) return true;
  const city = Game.CtrlMgr.CtrlMainCity.mainCity;
  return !!refId && !!city?.isInit && !!city.cells.getStageCenterCanCreateBuildingGridPos(refId);
}

function canBuildFort(): boolean {
  const { ModelCrossService, ModelFunctionLimit, ModelPlayer } = Game.ModelMgr;
  if (Game.CtrlMgr.CtrlGuide.isLeagueManorFortAwait || !ModelFunctionLimit.isFunctionLimitByKey('league_baolei')) return false;
  if (!((ModelPlayer.getCmdPlayer()?.worldZoneId ?? 0) > 0)) return false;
  if (ModelCrossService.checkIsOpen() && (ModelCrossService.isStateFight() || ModelCrossService.isNowInOtherServer)) return false;
  const league = GameCacheMgr.instance.get('CmdPlayerLeagueInfo');
  return !!league && league.leagueId > 0 && league.leagueLevel === 5 && !league.tlCmdPlayerLeagueZoneInfo.length;
}

const isFinished = (section: number | undefined): boolean => Game.ModelMgr.ModelGuide.getIsFinish(section!);

const TYPES: Readonly<Record<string, (params: Params) => Outcome>> = {
  // The player
  functionLimit: ({ key = '', showError }) => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key, showError === 1),
  checkProperty: (params) => compare(params, Game.ModelMgr.ModelPlayer.getNumPropertyByKey(params.key ?? '')),
  checkItemByKey(params) {
    const id = params.typeKey === 'item' && Game.RefMgr.RefItemDaoJuKey.getData(params.key ?? '', false)?.id;
    return id ? compare(params, Game.ModelMgr.ModelItem.getItemCountById(id)) : undefined;
  },
  checkBag: itemCount,
  checkItem: itemCount,
  checkTaskReward: () =>
    Game.ModelMgr.ModelTask.getCurrentMainTask()?.cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete,
  /** By its place in the table. Nothing comes before a reward that waits. */
  checkMainTask(params) {
    const [task] = Game.ModelMgr.ModelTask.getSortMainTask();
    if (task?.cmdTaskStatusEnum !== CmdTaskStatusEnum.TaskStatus_uncomplete) return 'never';
    return compare(params, Game.RefMgr.RefMainTask.getData(task.refId)?.sort);
  },
  isHaveLeague: () => Game.ModelMgr.ModelLeague.isHaveLeague(),
  isCanBuildLeagueZone: canBuildFort,

  // Land
  isBaseMassOpen: ({ id = 0 }) => Game.ModelMgr.ModelBaseMass.isBaseMassOpen(id),
  isBaseMassUnlock: ({ id = 0 }) => Game.ModelMgr.ModelBaseMass.isBaseMassUnlock(id),
  checkMassOpenCount: (params) =>
    compare(params, Game.ModelMgr.ModelBaseMass.getOpenCount(params.massType ?? MassType.ground_force)),
  checkUnlockCount: (params) =>
    compare(params, Game.ModelMgr.ModelBaseMass.getUnlockCount(params.massType ?? MassType.ground_force)),
  isMassCanBattle: canFight,
  isHaveBattleingMass: ({ massType = MassType.ground_force }) =>
    Game.ModelMgr.ModelBaseMass.getTlCmdBattlingMass().some(
      ({ baseMassId }) => Game.RefMgr.RefBaseMass.getData(baseMassId)?.massType === massType,
    ),

  // Buildings
  checkBuildCount(params) {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { key, level } = params;
    return compare(
      params,
      key ? ModelBaseBuilding.getBuildCountByKey(key, level) : ModelBaseBuilding.getTlCmdBaseBuilding().length,
    );
  },
  checkBuildLevel(params) {
    const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(params.key ?? '');
    return row ? compare(params, row.level) : 'never';
  },
  haveDamageBuilding({ buildKey, count = NaN }) {
    const isMeant = ({ refId, status }: { refId: number; status: CmdBaseBuildingStatus }): boolean =>
      status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage &&
      Game.RefMgr.RefBaseBuildingType.getData(refId, false)?.key === buildKey;
    return Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuilding().filter(isMeant).length >= count;
  },
  noAwaitBuidle: () => !Game.ModelMgr.ModelBaseBuilding.isHaveAwaitbuildle,
  isOpenBuild: ({ buildKey = '' }) => Game.ModelMgr.ModelBaseBuilding.isOpenBuild(buildKey),
  isCanBuildBuilding: ({ buildKey = '' }) => Game.ModelMgr.ModelBaseBuilding.isCanBuildBuilding(buildKey),
  checkBuildingInfoKeyValue(params) {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const row = ModelBaseBuilding.getCmdBaseBuildingByKey(params.buildKey ?? '');
    const info = row && ModelBaseBuilding.getCmdBaseBuildingInfo(row);
    return info && compare(params, Reflect.get(info, params.key ?? ''));
  },
  isFixDamageBuilding: () => Game.ModelMgr.ModelBaseBuilding.getGuideDamageBuildId() !== undefined,

  // Soldiers and heroes
  checkSoldierCount: soldierCount,
  checkSoldierCountByStatus: (params) => compare(params, Game.ModelMgr.ModelSoldier.getSoldierCountByStatus(params.status!)),
  isHaveHero: ({ refId = 0 }) => !!Game.ModelMgr.ModelHero.getCmdHero(refId),
  isHaveHeroInAttribute: ({ level = 0, skillLength = Infinity }) =>
    Game.ModelMgr.ModelHero.getTlCmdHero().some((hero) => hero.level >= level && hero.tlCmdHeroSkill.length <= skillLength),
  isHaveSkill: ({ refId }) => Game.ModelMgr.ModelSkill.getTlBook().some((book) => book.refId === refId && book.number > 0),

  // What is on the screen
  onScene: (params) => onScene(params),
  onPanel: ({ panelName }) => !!FW.GamePanelMgr.getRunningGamePanelByClassName(String(panelName)),
  hadOpenPanel: ({ panelName }) => !!FW.GamePanelMgr.getGamePanelByClassName(String(panelName)),
  noPanel: (params) => noPanel(params),
  onShowCompound: () => Game.CtrlMgr.CtrlMainCity.hint.isShowHeChengGuide,
  onGuildeWitch: () => Game.CtrlMgr.CtrlMainCity.mainCity?.npc?.isGuild(MainCityNpcType.witch),
  isShowCreateBuildingMenu: () => Game.CtrlMgr.CtrlMainCity.guide.isShowCreateBuildingMenu,
  isHaveCreatWorldBuild: () => Game.onWorld && !!Game.CtrlMgr.CtrlWorld?.isHaveCreatWorldBuild(),
  isUpLevelGoto() {
    const panel = FW.GamePanelMgr.getRunningGamePanelByClassName('PanelPlayerlLevelUpAndFunction');
    return !!panel && !(panel as unknown as { isForeshow: boolean }).isForeshow;
  },
  isMinGame: () => false,

  // The tutorial itself
  finishSection: ({ guideSectionRefId }) => isFinished(guideSectionRefId),
  isFinishGuide: ({ sectionRefId }) => isFinished(sectionRefId),
};

import { CmdActivityTypeEnum } from '../../../../netProto/CmdInterface';
import type { CmdWorldPlayerExtend } from '../../../../netProto/messages';
import { isMyLeague, isSelf } from '../../../../script/controller/common/rows/players';
import { PlayerInfoConfig } from '../../../../script/controller/worldCommon/PlayerInfoConfig';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { WorldType } from '../../../../script/ref/rows/world';
import { serverNow } from '../../../../script/utils/serverCalendar';
import type { ViewAddress } from '../../../../uikit';
import { contestOf } from './label/contest';
import { strongholdState } from './label/strongholdState';

/** What a state looks like, and how far from the middle of the thing's ground. */
interface Sign {
  readonly address: ViewAddress;
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number | undefined;
  /** Whose it is: page of its controller "类型". */
  readonly owner?: string;
}

// ---- Shields ----

const SHIELDS = [
  'ui://worldbaohuzhao/组件_世界_保护罩_1',
  'ui://worldbaohuzhao/组件_世界_保护罩_2',
  'ui://worldbaohuzhao/组件_世界_保护罩_3',
] as const;

export const hasShield = ({ barrierEndTime }: CmdWorldPlayerExtend): boolean => barrierEndTime > serverNow();

/** Whether nobody can fight for a place now. */
function isAtPeace(item: WorldItem): boolean {
  const stronghold = item.getCmdWorldMajorCityExtend();
  return stronghold ? strongholdState(stronghold).page === '刷新中' : contestOf(item)?.page === '和平';
}

/** The shield fits what can be seen, which may be a skin. */
function shieldedAs(item: WorldItem): WorldType | undefined {
  const { RefWorldType } = Game.RefMgr;
  const city = item.getCmdWorldPlayerExtend();
  if (city ? !hasShield(city) : !isAtPeace(item)) return undefined;
  const skin = city && Game.ModelMgr.ModelWorldItem.getWorldItemPlayerSkinRef(item);
  return (skin && RefWorldType.getData(skin)) || RefWorldType.getData(item.getCmdWorldPoint().worldType);
}

function shield(item: WorldItem): Sign | undefined {
  const type = shieldedAs(item);
  return type && { address: SHIELDS[type.range - 1] ?? SHIELDS[2], y: type.offsetBarrierY ?? 0, scale: type.scaleBarrier };
}

// ---- Defeats ----

/** Whether a city has been beaten lately, by a player or by a dragon. */
function isBurning({ lastDieTime, lastMagicDragonDieTime, outLineDieTimes }: CmdWorldPlayerExtend): boolean {
  const since = serverNow() - (Game.RefMgr.RefGameConfig.setting('worldPlayerBurnEffectTime') ?? 0);
  return (outLineDieTimes !== PlayerInfoConfig.fanrongdu && lastDieTime >= since) || lastMagicDragonDieTime >= since;
}

function fire(item: WorldItem): Sign | undefined {
  const city = item.getCmdWorldPlayerExtend();
  return city && isBurning(city) ? { address: 'ui://effect_burn/组件_世界_燃烧' } : undefined;
}

/** By a dragon, or by the boats of a festival. */
const isBesieged = ({ lastDragonBoatTime, MagicDragonEndTime }: CmdWorldPlayerExtend): boolean =>
  MagicDragonEndTime >= serverNow() ||
  (lastDragonBoatTime > serverNow() && Game.ModelMgr.ModelActivity.isActivityOpenByType(CmdActivityTypeEnum.dragon_boat));

const DRAGONS = [
  'ui://sj_bulid_effect_molongruqin/com_molongruqin_zijicheng_1',
  'ui://sj_bulid_effect_molongruqin/com_molongruqin_zijicheng_2',
] as const;

function dragon(item: WorldItem): Sign | undefined {
  const { ModelWorldItem } = Game.ModelMgr;
  const city = item.getCmdWorldPlayerExtend();
  if (!city || !isBesieged(city)) return undefined;
  return { address: DRAGONS[(ModelWorldItem.getWorldItemPlayerSkinRange(item) ?? 1) > 1 ? 1 : 0] };
}

// ---- Work ----

function gathering(item: WorldItem): Sign | undefined {
  const { leagueId, playerId } = item.getCmdWorldResFieldExtend() ?? {};
  if (!playerId) return undefined;
  const others = leagueId && isMyLeague(leagueId) ? '同盟' : '其他';
  return { address: 'ui://world/组件_世界_采集状态', x: 3, y: -43, owner: isSelf(playerId) ? '自己' : others };
}

/** What shows the states of things for as long as they last, by layers. */
export const STATES = [
  ['showCollectStatus', gathering],
  ['showBarrierInfo', shield],
  ['showBurn', fire],
  ['showBurn', dragon],
] as const;

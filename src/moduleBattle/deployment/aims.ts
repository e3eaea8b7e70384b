import { logSink } from '../../framework/base/log';
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import { CmdMarchType } from '../../netProto/CmdInterface';
import type { CmdBasePlayer, CmdGameExtend } from '../../netProto/messages';
import { bigTypeKey, isJungle } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { ModelJungleAttackLevel } from '../../script/model/ModelJungleAttackLevel';
import type { Rival } from '../../script/controller/worldCommon/marching';
import type { WorldMarch } from './worldMarch';

/** What the screen tells of a march. */
type Page = '野怪弱' | '空' | '玩家' | '采集' | '援助' | 'Boss' | '要塞';

export interface Aim {
  readonly page: Page;
  /** Said once the army is on its way. */
  readonly tip?: string;
}

const WAY = '出征成功';
const MONSTERS: Aim = { page: '野怪弱', tip: WAY };
const STRONGHOLD: Aim = { page: '要塞' };

/** By the keys of big types; all others are like players. */
const AIMS: Readonly<Record<string, Aim>> = {
  jungle: MONSTERS,
  santa_claus: MONSTERS,
  lantern_envoy: MONSTERS,
  watermelon: MONSTERS,
  boss: { page: 'Boss', tip: WAY },
  league_zone: { page: 'Boss', tip: WAY },
  major_city: STRONGHOLD,
  capital: STRONGHOLD,
  launch_town: STRONGHOLD,
  treasure: STRONGHOLD,
  battle_fort: STRONGHOLD,
  chinese_valentines_envoy: STRONGHOLD,
};

/** Whoever helps to hold them isn't told how many are there. */
const CROWDED = ['capital', 'launch_town'];

/** Help for another player, whose city has room for some. */
export const isAid = ({ cmdMarchType, worldType = 0 }: WorldMarch): boolean =>
  cmdMarchType === CmdMarchType.march_aid && !CROWDED.includes(bigTypeKey(worldType) ?? '');

export function aimOf(march: WorldMarch): Aim {
  const { isMultiple, paramEx = {}, targetMarchId, worldType } = march;
  if (isMultiple) return { page: 'Boss' };
  if (isAid(march)) return { page: '援助', tip: '援助队伍开始出发！' };
  if (paramEx.isWarExercise || paramEx.warExerciseNational) return { page: '空' };
  if (!worldType) return { page: '野怪弱' };
  if (targetMarchId) return STRONGHOLD;
  const kind = bigTypeKey(worldType) ?? '';
  if (kind === 'resfield') return { page: paramEx.isLoadPlayer ? '要塞' : '采集', tip: '采集行军' };
  return AIMS[kind] ?? { page: '玩家', tip: WAY };
}

/** What is known of whoever waits at the end of the way. */
export interface Opponent {
  readonly cmdBasePlayer?: CmdBasePlayer;
  /** That can be taken from him. */
  readonly gold?: string;
  readonly fightPower?: string;
  /** That lies on a field. */
  readonly totalProduct?: string;
}

/** Openers may also give it as it is. */
export function readOpponent(extend: CmdGameExtend | Opponent | null | undefined): Opponent {
  if (!extend || !('clazzName' in extend)) return extend ?? {};
  try {
    return ProtoCoder.payloadOf(extend) ?? {};
  } catch (error) {
    logSink.write('warn', 'PanelWorldMarch', extend.clazzName, error);
    return {};
  }
}

export interface Place {
  readonly name: string;
  readonly icon: string;
  readonly player?: Rival['player'];
}

/** Whom the player meets there, or whose place it is, or else what stands there. */
export function placeOf(march: WorldMarch, opponent: Opponent): Place | undefined {
  const { paramEx = {}, targetMarchId, worldType = 0 } = march;
  const { RefWorldType, RefWorldTypeKey } = Game.RefMgr;
  const { ModelMultiLanguage } = Game.ModelMgr;
  if (paramEx.rival) return paramEx.rival;
  if (paramEx.isWarExercise) return trainerOf(march);
  const player = (paramEx.isLoadPlayer && readOpponent(paramEx.cmdGameExtend).cmdBasePlayer) || opponent.cmdBasePlayer;
  if (player) return { name: ModelMultiLanguage.getLanguageContent(player.name), icon: player.img, player };
  const type = targetMarchId ? RefWorldTypeKey.getData('treasure') : RefWorldType.getData(worldType, false);
  if (!type) return undefined;
  const { worldItem } = paramEx;
  const level =
    worldItem && (isJungle(worldType) || bigTypeKey(worldType) === 'resfield')
      ? ModelJungleAttackLevel.instance.getCurJungleLevel(worldItem)
      : 0;
  return { name: level ? `${type.name}  Lv. ${level}` : type.name, icon: type.icon2 || type.icon };
}

/** On whom players train. */
function trainerOf({ cmdMarchInfoRspMsg: { targetCmdFormation } }: WorldMarch): Place | undefined {
  const { soldierRefId = 0 } = targetCmdFormation?.tlCmdFormationBatch[0]?.tlCmdFormationSite[0] ?? {};
  const soldier = Game.RefMgr.RefSoldier.getData(soldierRefId, false);
  return soldier && { name: soldier.name, icon: soldier.image };
}

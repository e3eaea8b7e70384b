/* oxlint-disable typescript/no-unsafe-declaration-merging -- the loop below makes the getters */
import { logSink } from '../../../framework/base/log';
import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import type * as messages from '../../../netProto/messages';
import { Game } from '../../Game';
import type { WorldBigType } from '../../ref/rows/world';

/** What the server adds to a point of each kind. */
export interface Extensions {
  CmdWorldJungleNpcExtend: messages.CmdWorldJungleNpcExtend;
  CmdWorldResFieldExtend: messages.CmdWorldResFieldExtend;
  CmdWorldPlayerExtend: messages.CmdWorldPlayerExtend;
  CmdWorldLeagueZoneExtend: messages.CmdWorldLeagueZoneExtend;
  CmdWorldPrimitiveMonsterExtend: messages.CmdWorldPrimitiveMonsterExtend;
  CmdWorldHalloweenGhostExtend: messages.CmdWorldHalloweenGhostExtend;
  CmdWorldRefugeeExtend: messages.CmdWorldRefugeeExtend;
  CmdWorldMajorCityExtend: messages.CmdWorldMajorCityExtend;
  CmdWorldCapitalExtend: messages.CmdWorldCapitalExtend;
  CmdWorldLaunchTownExtend: messages.CmdWorldLaunchTownExtend;
  CmdWorldSantaClausExtend: messages.CmdWorldSantaClausExtend;
  CmdWorldMythBenevolentExtend: messages.CmdWorldMythBenevolentExtend;
  CmdWorldMagicDragonExtend: messages.CmdWorldMagicDragonExtend;
  CmdWorldBattleFortExtend: messages.CmdWorldBattleFortExtend;
  CmdWorldOlbitheriumExtend: messages.CmdWorldOlbitheriumExtend;
  CmdWorldLostLandExtend: messages.CmdWorldLostLandExtend;
  CmdWorldWatermelonExtend: messages.CmdWorldWatermelonExtend;
}

type Extension = keyof Extensions;

/** By the keys of world types. */
const KINDS: Readonly<Record<string, Extension>> = {
  gold: 'CmdWorldResFieldExtend',
  supplies: 'CmdWorldResFieldExtend',
  oil: 'CmdWorldResFieldExtend',
  league_zone: 'CmdWorldLeagueZoneExtend',
  primitive_monster: 'CmdWorldPrimitiveMonsterExtend',
  halloween_ghost: 'CmdWorldHalloweenGhostExtend',
  refugee: 'CmdWorldRefugeeExtend',
  major_city: 'CmdWorldMajorCityExtend',
  capital: 'CmdWorldCapitalExtend',
  santa_claus: 'CmdWorldSantaClausExtend',
  myth_benevolent: 'CmdWorldMythBenevolentExtend',
  magic_dragon: 'CmdWorldMagicDragonExtend',
  olbitherium: 'CmdWorldOlbitheriumExtend',
  guardian: 'CmdWorldOlbitheriumExtend',
  lost_land: 'CmdWorldLostLandExtend',
  watermelon: 'CmdWorldWatermelonExtend',
};

/** By the keys of big types, whatever those of their types are. */
const GROUPS: Readonly<Record<string, Extension>> = {
  player: 'CmdWorldPlayerExtend',
  launch_town: 'CmdWorldLaunchTownExtend',
  battle_fort: 'CmdWorldBattleFortExtend',
};

/** The big type that a world type belongs to. */
export function bigTypeOf(worldType: number): WorldBigType | undefined {
  const { RefWorldBigType, RefWorldType } = Game.RefMgr;
  const type = RefWorldType.getData(worldType);
  return type && RefWorldBigType.getData(type.bigType);
}

export const bigTypeKey = (worldType: number): string | undefined => bigTypeOf(worldType)?.key;

export const isJungle = (worldType: number): boolean => !!Game.RefMgr.RefWorldType.getData(worldType)?.key.includes('jungle');

function kindOf(worldType: number): Extension | undefined {
  if (isJungle(worldType)) return 'CmdWorldJungleNpcExtend';
  return GROUPS[bigTypeKey(worldType) ?? ''] ?? KINDS[Game.RefMgr.RefWorldType.getData(worldType)?.key ?? ''];
}

const read = new WeakMap<messages.CmdWorldPoint, object | null>();

/** What the server has added to a point. Its bytes are let go then: several records may hold the point. */
export function readExtension(point: messages.CmdWorldPoint): object | null {
  const known = read.get(point);
  if (known !== undefined) return known;
  const { cmdGameExtend } = point;
  let extension: object | null = null;
  try {
    if (!cmdGameExtend) throw new Error('it has none');
    extension = ProtoCoder.decodeDataByName(cmdGameExtend.clazzName, cmdGameExtend.message);
    Object.assign(cmdGameExtend, { clazzName: null, message: null });
  } catch (error) {
    logSink.write('error', 'WorldItem', `no extension at ${point.gridId}`, error);
  }
  read.set(point, extension);
  return extension;
}

type Getters = { readonly [N in Extension as `get${N}`]: () => Extensions[N] | undefined };

/**
 * Something on the map of the world. What is special to its kind has a getter each, such as `getCmdWorldPlayerExtend`, which
 * answers nothing for all other kinds.
 */
export class WorldItem {
  /** The cells that lead to it, as the store has marked them. */
  cells: readonly number[] = [];
  private point!: messages.CmdWorldPoint;
  /** Found when it is first asked for, like the extension itself. */
  private kind: Extension | undefined | null = null;
  private extension: object | null | undefined;

  getCmdWorldPoint(): messages.CmdWorldPoint {
    return this.point;
  }

  setCmdWorldPoint(point: messages.CmdWorldPoint): void {
    this.point = point;
    this.kind = null;
    this.extension = undefined;
    Game.ModelMgr.ModelLeagueZoneInfo.updateLeagueZoneInfo(this);
  }

  /** The land of a league around its fort. */
  getTlCmdWorldLeagueZoneCover(): readonly messages.CmdWorldPosition[] | undefined {
    const cover = this.getCmdWorldLeagueZoneExtend()?.tlCmdWorldLeagueZoneCover;
    return cover?.length ? cover : undefined;
  }

  protected getExtension(name: Extension): object | undefined {
    if (this.kind === null) this.kind = kindOf(this.point.worldType);
    if (this.kind !== name) return undefined;
    if (this.extension === undefined) this.extension = readExtension(this.point);
    return this.extension ?? undefined;
  }
}

export interface WorldItem extends Getters {}

for (const name of new Set<Extension>(['CmdWorldJungleNpcExtend', ...Object.values(GROUPS), ...Object.values(KINDS)]))
  Object.defineProperty(WorldItem.prototype, `get${name}`, {
    value(this: WorldItem) {
      return this.getExtension(name);
    },
  });

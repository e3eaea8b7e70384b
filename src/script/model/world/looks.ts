import type { CmdWorldPlayerExtend } from '../../../netProto/messages';
import { bigTypeKey } from '../../controller/worldCommon/WorldItem';
import type { WorldItem } from '../../controller/worldCommon/WorldItem';
import { Game } from '../../Game';
import type { Ornament } from '../../ref/rows/ornaments';
import type { WorldType } from '../../ref/rows/world';
import { serverNow } from '../../utils/serverCalendar';

/** Too large for panels. */
const BIG = ['capital', 'launch_town', 'battle_fort'];

/** A city without a skin is drawn as this world type and the owner's gender. */
const PLAIN_CITY = 100;

interface Skin {
  readonly row: Ornament;
  /** The owner's, when the skin doesn't suit it: his city looks plain then. */
  readonly misfit: number | undefined;
}

function skinOf(city: CmdWorldPlayerExtend | undefined): Skin | undefined {
  const row = city?.baseSkinRefId ? Game.RefMgr.RefOrnament.getData(city.baseSkinRefId) : undefined;
  if (!row) return undefined;
  const { gender } = city!.cmdBasePlayer;
  return { row, misfit: row.sex && gender && row.sex !== gender ? gender : undefined };
}

/** Cells along each side of an ornament. */
const sizeOf = (row: Ornament | undefined): number | undefined => [row?.range].flat()[0] || undefined;

// As what world type something on the map is drawn, and how much of it it covers.

// ---- Size ----

/** Cells along each side. */
export function getWorldItemSkinRange(item: WorldItem): number | undefined {
  const { RefWorldType } = Game.RefMgr;
  const { range, worldType } = item.getCmdWorldPoint();
  return (
    getCityRange(item) ??
    RefWorldType.getData(getWorldItemSkinRef(item) ?? worldType)?.range ??
    RefWorldType.getData(worldType)?.range ??
    range
  );
}

function getCityRange(item: WorldItem): number | undefined {
  const skin = skinOf(item.getCmdWorldPlayerExtend());
  const plain = skin?.misfit && Game.RefMgr.RefOrnamentKey.getData(`ornament_103000${skin.misfit}`);
  return sizeOf(plain || skin?.row);
}

/** That of a city's skin, whomever it suits. */
export function getWorldItemPlayerSkinRange(item: WorldItem): number | undefined {
  return sizeOf(skinOf(item.getCmdWorldPlayerExtend())?.row);
}

// ---- World type ----

/** Nothing when it looks like what it is. */
export function getWorldItemSkinRef(item: WorldItem): number | undefined {
  return getWorldItemPlayerSkinRef(item) ?? getLeagueZoneSkin(item) ?? getResFieldSkin(item);
}

export function getWorldItemPlayerSkinRef(item: WorldItem): number | undefined {
  const skin = skinOf(item.getCmdWorldPlayerExtend());
  return skin?.misfit ? PLAIN_CITY + skin.misfit : skin?.row.worldTypeId;
}

function getLeagueZoneSkin(item: WorldItem): number | undefined {
  const zone = item.getCmdWorldLeagueZoneExtend();
  if (!zone) return undefined;
  const { worldType } = item.getCmdWorldPoint();
  // Members still build it
  if (!zone.level && zone.buildProgress < zone.maxProgress)
    return Game.RefMgr.RefWorldTypeKey.getData('league_zone_building', false)?.id ?? worldType;
  if (!Game.ModelMgr.ModelActivity.checkHalloweenBtn()) return worldType;
  const isLit = zone.halloweenProgress >= (Game.RefMgr.RefGameConfig.setting('leagueLampMax') ?? Infinity);
  return Game.RefMgr.RefWorldTypeKey.getData(isLit ? 'league_zone_halloweenLight' : 'league_zone_halloween')?.id ?? worldType;
}

function getResFieldSkin(item: WorldItem): number | undefined {
  if (!item.getCmdWorldResFieldExtend()) return undefined;
  const { RefWorldType, RefWorldTypeKey } = Game.RefMgr;
  const { worldType } = item.getCmdWorldPoint();
  if (!isWorldItemResFieldIsBuild(item)) return worldType;
  const key = RefWorldType.getData(worldType)!.key;
  return RefWorldTypeKey.getData(`${key}_${isWorldItemResFieldIsBuildIng(item) ? 'building' : 'build'}`)?.id;
}

/** Somebody has built on the field, or is about to. */
export function isWorldItemResFieldIsBuild(item: WorldItem): boolean {
  const field = item.getCmdWorldResFieldExtend();
  return !!field && field.buildPlayerId > 0n && Math.max(field.buildEndTime, field.defendEndTime) > serverNow();
}

/** He still builds. */
export function isWorldItemResFieldIsBuildIng(item: WorldItem): boolean {
  return (item.getCmdWorldResFieldExtend()?.buildEndTime ?? 0) > serverNow();
}

// ---- Panels ----

export function getSkinRefIdBySkin(ornament: number): number | undefined {
  return Game.RefMgr.RefOrnament.getData(ornament)?.worldTypeId;
}

export function getWorldTypeScaleShowInPanel(worldType: number): number {
  return BIG.includes(bigTypeKey(worldType) ?? '') ? 0.5 : 1;
}

export function getRefWorldTypeScaleShowInPanel({ id }: WorldType): number {
  return getWorldTypeScaleShowInPanel(id);
}

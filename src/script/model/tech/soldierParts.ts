import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdSoldierCompoment, CmdSoldierCompomentSite } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { SoldierCompoment } from '../../ref/rows/army';

const partOf = (id: number): SoldierCompoment | undefined => Game.RefMgr.RefSoldierCompoment.getData(id);

// Components that strengthen all soldiers of a type. They are mounted on sites; several equal ones merge into a better one.

export const soldierCompomentSort = (a: CmdSoldierCompoment, b: CmdSoldierCompoment): number =>
  (partOf(b.refId)?.sort ?? 0) - (partOf(a.refId)?.sort ?? 0);

function parts(): CmdSoldierCompoment[] {
  return (GameCacheMgr.instance.getValues('CmdSoldierCompoment') ?? []).filter(({ number }) => number > 0);
}

function sites(): CmdSoldierCompomentSite[] {
  return GameCacheMgr.instance.getValues('CmdSoldierCompomentSite') ?? [];
}

export function getNextLevelCmdSoldierCompoment(id: number): CmdSoldierCompoment | undefined {
  return GameCacheMgr.instance.get('CmdSoldierCompoment', id) ?? undefined;
}

/** Besides those that are mounted. */
export function getTypeNumber(id: number): number {
  return getNextLevelCmdSoldierCompoment(id)?.number ?? 0;
}

/** Those that soldiers of a type can carry, or all. */
export function getCmdSoldierCompomentList(soldierType?: number, minLevel = 1): CmdSoldierCompoment[] {
  const fits = ({ refId }: CmdSoldierCompoment): boolean => {
    const part = partOf(refId);
    const isForThem = soldierType === undefined || part?.soldierType === soldierType || (part?.soldierType ?? 0) < 0;
    return !!part && isForThem && part.level >= minLevel;
  };
  return parts().reverse().filter(fits).sort(soldierCompomentSort);
}

// ---- Merging ----

export function getNextLevelRefSoldierCompoment(id: number): SoldierCompoment | undefined {
  const next = Game.RefMgr.RefItemCompose.getData(id, false)?.composeRefId;
  return next ? partOf(next) : undefined;
}

export function getPreLevelRefSoldierCompoment(id: number): SoldierCompoment | undefined {
  const previous = Game.RefMgr.RefItemCompose.getTlRef().find(({ data }) => data.composeRefId === id);
  return previous && partOf(previous.data.id);
}

/** Takes one that is mounted: it counts among those that merge. */
export function checkCanLvup(id: number): boolean {
  const needed = getNextLevelRefSoldierCompoment(id)?.need?.[0]?.number;
  return !!needed && getTypeNumber(id) + 1 >= needed;
}

// ---- Mounting ----

/** Whether the player has a better one of the same kind. */
export function checkCanChange(id: number): boolean {
  const own = partOf(id);
  if (!own) return false;
  return parts().some(({ refId }) => {
    const part = partOf(refId);
    return part?.type === own.type && part.soldierType === own.soldierType && part.level > own.level;
  });
}

/** Whether an empty site can be filled: each kind of components may be mounted once for a type of soldiers. */
export function checkCanSet(site: number, soldierType: number): boolean {
  if (GameCacheMgr.instance.get('CmdSoldierCompomentSite', site)?.refId !== 0) return false;
  const typeOf = (id: number): number | undefined => Game.RefMgr.RefSoldierCompomentSite.getData(id)?.type;
  const kind = typeOf(site);
  const mounted = sites()
    .filter(({ id, refId }) => refId && typeOf(id) === kind)
    .map(({ refId }) => partOf(refId)?.type);
  return parts().some(({ refId }) => {
    const part = partOf(refId);
    return part?.soldierType === soldierType && !mounted.includes(part.type);
  });
}

/** Whether the player can pay for opening a site. */
export function checkMoneyEnough(site: number): boolean {
  const cost = Game.RefMgr.RefSoldierCompomentSite.getData(site)?.consume[0];
  return Game.ModelMgr.ModelPlayer.isPropertyOKByKey(cost?.number, 'gold');
}

import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdSoldierCompoment, CmdSoldierCompomentSite } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { SoldierCompoment } from '../../ref/rows/army';
import { ModelImpl } from '../ModelImpl';

const partOf = (id: number): SoldierCompoment | undefined => Game.RefMgr.RefSoldierCompoment.getData(id);

/** Components that strengthen all soldiers of a type. They are mounted on sites; several equal ones merge into a better one. */
export abstract class SoldierParts extends ModelImpl {
  static override readonly __cname: string = 'SoldierParts';

  readonly soldierCompomentSort = (a: CmdSoldierCompoment, b: CmdSoldierCompoment): number =>
    (partOf(b.refId)?.sort ?? 0) - (partOf(a.refId)?.sort ?? 0);

  private parts(): CmdSoldierCompoment[] {
    return (GameCacheMgr.instance.getValues('CmdSoldierCompoment') ?? []).filter(({ number }) => number > 0);
  }

  private sites(): CmdSoldierCompomentSite[] {
    return GameCacheMgr.instance.getValues('CmdSoldierCompomentSite') ?? [];
  }

  getNextLevelCmdSoldierCompoment(id: number): CmdSoldierCompoment | undefined {
    return GameCacheMgr.instance.get('CmdSoldierCompoment', id) ?? undefined;
  }

  /** Besides those that are mounted. */
  getTypeNumber(id: number): number {
    return this.getNextLevelCmdSoldierCompoment(id)?.number ?? 0;
  }

  /** Those that soldiers of a type can carry, or all. */
  getCmdSoldierCompomentList(soldierType?: number, minLevel = 1): CmdSoldierCompoment[] {
    const fits = ({ refId }: CmdSoldierCompoment): boolean => {
      const part = partOf(refId);
      const isForThem = soldierType === undefined || part?.soldierType === soldierType || (part?.soldierType ?? 0) < 0;
      return !!part && isForThem && part.level >= minLevel;
    };
    return this.parts().reverse().filter(fits).sort(this.soldierCompomentSort);
  }

  // ---- Merging ----

  getNextLevelRefSoldierCompoment(id: number): SoldierCompoment | undefined {
    const next = Game.RefMgr.RefItemCompose.getData(id, false)?.composeRefId;
    return next ? partOf(next) : undefined;
  }

  getPreLevelRefSoldierCompoment(id: number): SoldierCompoment | undefined {
    const previous = Game.RefMgr.RefItemCompose.getTlRef().find(({ data }) => data.composeRefId === id);
    return previous && partOf(previous.data.id);
  }

  /** Takes one that is mounted: it counts among those that merge. */
  checkCanLvup(id: number): boolean {
    const needed = this.getNextLevelRefSoldierCompoment(id)?.need?.[0]?.number;
    return !!needed && this.getTypeNumber(id) + 1 >= needed;
  }

  // ---- Mounting ----

  /** Whether the player has a better one of the same kind. */
  checkCanChange(id: number): boolean {
    const own = partOf(id);
    if (!own) return false;
    return this.parts().some(({ refId }) => {
      const part = partOf(refId);
      return part?.type === own.type && part.soldierType === own.soldierType && part.level > own.level;
    });
  }

  /** Whether an empty site can be filled: each kind of components may be mounted once for a type of soldiers. */
  checkCanSet(site: number, soldierType: number): boolean {
    if (GameCacheMgr.instance.get('CmdSoldierCompomentSite', site)?.refId !== 0) return false;
    const typeOf = (id: number): number | undefined => Game.RefMgr.RefSoldierCompomentSite.getData(id)?.type;
    const kind = typeOf(site);
    const mounted = this.sites()
      .filter(({ id, refId }) => refId && typeOf(id) === kind)
      .map(({ refId }) => partOf(refId)?.type);
    return this.parts().some(({ refId }) => {
      const part = partOf(refId);
      return part?.soldierType === soldierType && !mounted.includes(part.type);
    });
  }

  /** Whether the player can pay for opening a site. */
  checkMoneyEnough(site: number): boolean {
    const cost = Game.RefMgr.RefSoldierCompomentSite.getData(site)?.consume[0];
    return Game.ModelMgr.ModelPlayer.isPropertyOKByKey(cost?.number, 'gold');
  }
}

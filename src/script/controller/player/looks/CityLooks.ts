import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';

/** Which looks of their families the player tries on while he is on the page of his city's looks. */
export class CityLooks {
  private readonly tried = new Map<number, number>();

  clear(): void {
    this.tried.clear();
  }

  tryOn({ belonesId = 0, id }: Ornament): void {
    this.tried.set(belonesId, id);
  }

  /** How an ornament looks now: one of a family as its member on trial, or that which the player wears. */
  shown(ornament: Ornament): Ornament {
    const { belonesId } = ornament;
    if (!belonesId) return ornament;
    const id = this.tried.get(belonesId) ?? Game.ModelMgr.ModelPlayer.getCmdOrnament(belonesId)?.childRefId;
    return Game.RefMgr.RefOrnament.getData(id || belonesId) ?? ornament;
  }

  /** What the city wears now, if he has tried another look of its family on. */
  get changed(): Ornament | undefined {
    const worn = Game.ModelMgr.ModelPlayer.getCmdOrnamentUseByTypeKey('baseSkin');
    const look = worn && this.tried.get(worn.refId);
    return look && look !== worn.childRefId ? Game.RefMgr.RefOrnament.getData(look) : undefined;
  }
}

/*
 * Puts a locked plot into the city as an entity and decides whether it is seen, hit and open to
 * taps. Hits are tested in map coordinates against the plot's cells, while isCanClick asks the
 * guide and ModelBaseMass about its state.
 */
import { Game } from '../../../Game';
import type { BaseMass } from '../../../ref/rows/town';
import { ComMainCityBaseMass } from '../com/ComMainCityBaseMass';
import { ComMainCityCut } from '../com/ComMainCityCut';
import { ComMainCityPosition } from '../com/ComMainCityPosition';
import { EntityMainCityBase, MainCityEntityType } from '../EntityMainCityBase';
import type { MainCity } from '../MainCity';

/** A plot that isn't open yet. */
export class EntityMainCityBaseMass extends EntityMainCityBase {
  static override readonly __cname: string = 'EntityMainCityBaseMass';

  /**
   * Static, so that a plot's row is enough to ask and no entity has to exist yet.
   */
  static isEntityVisible(city: MainCity, { massX, massY }: Pick<BaseMass, 'massX' | 'massY'>): boolean {
    return city.isScreenIntersects(city.mainCityHelp.getMassRect(massX, massY));
  }

  readonly com: ComMainCityBaseMass;

  constructor(ecs: MainCity, { id, massX, massY }: BaseMass) {
    super(ecs, ComMainCityBaseMass.getEntityId(id));
    this.com = this.addCom(ComMainCityBaseMass, { id, massX, massY, ignore: false });
    this.addCom(ComMainCityPosition, ecs.mainCityHelp.getMassCenterPos(massX, massY));
    this.addCom(ComMainCityCut, undefined);
  }

  override getEntityType(): MainCityEntityType {
    return MainCityEntityType.mass;
  }

  override isVisible(): boolean {
    return EntityMainCityBaseMass.isEntityVisible(this.ecs, this.com);
  }

  /**
   * Purely a matter of place; whether the plot may react is left to isCanClick.
   */
  override isClickEntity(stageX: number, stageY: number): boolean {
    const { com, ecs } = this;
    const [x, y] = [ecs.getMapXByStageX(stageX), ecs.getMapYByStageY(stageY)];
    return !com.ignore && ecs.mainCityHelp.isMapPosInMass(x, y, com.massX, com.massY);
  }

  /** One that is fought for, and the next one to be unlocked. */
  override isCanClick(): boolean {
    // The order counts: a running guide can block even an embattled plot, and a battle skips the
    // tests that follow. Any other plot must be near open land, be the permitted one if it is the
    // player's first, and be next in its order.
    const { ModelBaseMass } = Game.ModelMgr;
    const { id } = this.com;
    if (Game.CtrlMgr.CtrlGuide.isGuideRunning && !this.ecs.baseMass?.isCanOpenMass) return false;
    if (ModelBaseMass.isBattleByMassId(id)) return true;
    if (!ModelBaseMass.isNearOpenBassMass(id)) return false;
    if (ModelBaseMass.checkIsFirstOpenNewMass() && !ModelBaseMass.checkFirstOpenNewMass(id)) return false;
    return this.isNext();
  }

  /** Plots of a kind open in a fixed order. */
  isNext(): boolean {
    // With no next plot given there is no order to keep, so the answer is true.
    const next = Game.ModelMgr.ModelBaseMass.getNextOpenNewMass(this.com.id);
    return !next || next === this.com.id;
  }
}

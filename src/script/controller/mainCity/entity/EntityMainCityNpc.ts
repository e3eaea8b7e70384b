/*
 * Makes an entity of a walking figure and hands its description to the component. The id comes
 * from the type alone, so two of one type would share it.
 */
import { ComMainCityNpc } from '../com/ComMainCityNpc';
import type { Npc } from '../com/ComMainCityNpc';
import { EntityMainCityBase, MainCityEntityType } from '../EntityMainCityBase';
import type { MainCity } from '../MainCity';

/** Somebody who walks through the city. */
export class EntityMainCityNpc extends EntityMainCityBase {
  static override readonly __cname: string = 'EntityMainCityNpc';

  constructor(ecs: MainCity, npc: Npc) {
    super(ecs, ComMainCityNpc.getEntityId(npc.type));
    this.addCom(ComMainCityNpc, npc);
  }

  override getEntityType(): MainCityEntityType {
    return MainCityEntityType.npc;
  }
}

import { ComWorldDragonBoat } from '../com/ComWorldDragonBoat';
import { EntityWorldBase } from '../EntityWorldBase';
import type { World } from '../World';

export class EntityWorldDrgonBoat extends EntityWorldBase {
  static override readonly __cname: string = 'EntityWorldDrgonBoat';

  constructor(ecs: World, boat: ComWorldDragonBoat['boat']) {
    super(ecs, ComWorldDragonBoat.getEntityId(boat.id));
    this.addCom(ComWorldDragonBoat, boat);
  }
}

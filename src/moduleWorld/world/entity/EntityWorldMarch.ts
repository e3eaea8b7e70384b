import type { CmdMarch } from '../../../netProto/messages';
import { ComWorldMarch } from '../com/ComWorldMarch';
import { EntityWorldBase } from '../EntityWorldBase';
import type { World } from '../World';

export class EntityWorldMarch extends EntityWorldBase {
  static override readonly __cname: string = 'EntityWorldMarch';

  constructor(ecs: World, cmdMarch: CmdMarch) {
    super(ecs, ComWorldMarch.getEntityId(cmdMarch.id));
    this.addCom(ComWorldMarch, cmdMarch);
  }
}

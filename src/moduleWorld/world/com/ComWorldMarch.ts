import { Com } from '../../../framework/ecs/Com';
import type { CmdMarch } from '../../../netProto/messages';

/** An army, as the server tells of it: the row changes while it marches. */
export class ComWorldMarch extends Com {
  static override readonly __cname: string = 'ComWorldMarch';

  static getEntityId(march: number): string {
    return `ComWorldMarch${march}`;
  }

  constructor(readonly cmdMarch: CmdMarch) {
    super();
  }
}

import { SystemBattleBase } from '../../SystemBattleBase';

/** The ground. */
export class SystemBattleMap extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleMap';
}

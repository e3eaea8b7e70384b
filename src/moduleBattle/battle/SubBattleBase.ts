import { SubApp } from '../../script/base/ecs/SubApp';
import type { EntityBattleSoldier } from './entity/EntityBattleSoldier';
import type { SystemBattleBase } from './SystemBattleBase';

/** What a system of the battle does for one army. */
export class SubBattleBase<S extends SystemBattleBase = SystemBattleBase> extends SubApp<S, EntityBattleSoldier> {
  static override readonly __cname: string = 'SubBattleBase';
}

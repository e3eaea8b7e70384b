import { SystemBattleBase } from '../../SystemBattleBase';

/** How much is left of each army, and how many wait behind it. */
export class SystemBattleSoldierInfo extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleSoldierInfo';
}

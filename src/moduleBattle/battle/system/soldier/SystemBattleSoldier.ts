import { SystemBattleBase } from '../../SystemBattleBase';

/** The armies themselves. All is asked of it by the army's id. */
export class SystemBattleSoldier extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleSoldier';

  playSoldierAction(_armyId: number, _action: string): void {}

  playAttackAction(_armyId: number): void {}

  /** Pushes it back. */
  playBackAction(_armyId: number): void {}

  /** Lets it fade away. */
  playOverEffect(_armyId: number): void {}
}

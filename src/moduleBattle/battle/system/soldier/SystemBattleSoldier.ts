/*
 * Hands each request about an army to the sub that draws it. The requests only set state there,
 * such as a push or a target alpha; the motion itself happens in the sub's update, frame by frame.
 */
import type { ComClass } from '../../../../framework/ecs/Com';
import { SoldierFace } from '../../../../script/controller/SoldierFace/SoldierFace';
import { ComBattlePosition } from '../../com/ComBattlePosition';
import { ComBattleSoldier } from '../../com/ComBattleSoldier';
import { zorderSoldierIcon } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';
import { SubBattleSoldier } from './SubBattleSoldier';

/** The armies themselves. All is asked of it by the army's id. */
export class SystemBattleSoldier extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleSoldier';

  override enableUpdate = true;

  override async initOnce(): Promise<void> {
    this.createGComponent(zorderSoldierIcon);
  }

  /**
   * In the order in which SubBattleSoldier unpacks its coms: soldier first, then position.
   */
  override getComOfInterest(): ComClass[] {
    return [ComBattleSoldier, ComBattlePosition];
  }

  override getSubConstructor(): typeof SubBattleSoldier {
    return SubBattleSoldier;
  }

  playSoldierAction(armyId: number, name: string): void {
    const action = SoldierFace.getActionTypeByActionName(name);
    // Compared with undefined so that an action whose value is 0 still plays. Unknown names are
    // ignored.
    if (action !== undefined) this.of(armyId)?.play(action);
  }

  playAttackAction(armyId: number): void {
    this.playSoldierAction(armyId, 'attack');
  }

  /** Pushes it back. */
  playBackAction(armyId: number): void {
    this.of(armyId)?.pushBack();
  }

  /** Lets it fade away. */
  playOverEffect(armyId: number): void {
    // Fading takes 0.05 of alpha per update, so about 20 updates from full sight.
    this.of(armyId)?.fade();
  }

  /**
   * Undefined if the army has no sub here, which the callers pass over silently.
   */
  private of(armyId: number): SubBattleSoldier | undefined {
    return this.getSub(ComBattleSoldier.getEntityId(armyId));
  }
}

/*
 * Sets up the two layers for life bars and counts and has one sub per army fill them. The layers
 * are public because each sub adds its own views to them when it is made, so initOnce has to come
 * first.
 */
import type { ComClass } from '../../../../framework/ecs/Com';
import type { Component } from '../../../../uikit';
import { ComBattlePosition } from '../../com/ComBattlePosition';
import { ComBattleSoldier } from '../../com/ComBattleSoldier';
import { zorderSoldierHP, zorderSoldierInfo } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';
import { SubBattleSoldierInfo } from './SubBattleSoldierInfo';

/** How much is left of each army, and how many wait behind it. */
export class SystemBattleSoldierInfo extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleSoldierInfo';

  counts!: Component;
  bars!: Component;
  override enableUpdate = true;

  override async initOnce(): Promise<void> {
    // Separate layers give bars and counts each their own depth across all armies.
    this.counts = this.createGComponent(zorderSoldierInfo, 'gcSoldierInfoFlag');
    this.bars = this.createGComponent(zorderSoldierHP, 'gcSoldierHPFlag');
  }

  override getComOfInterest(): ComClass[] {
    return [ComBattleSoldier, ComBattlePosition];
  }

  /**
   * Its constructor expects the two components in the order listed above.
   */
  override getSubConstructor(): typeof SubBattleSoldierInfo {
    return SubBattleSoldierInfo;
  }
}

/*
 * Passes each effect on to two places: the training damage count in the ui, and the sub of the
 * army now playing on the site that was hit, which makes the number fly.
 */
import type { ComClass } from '../../../../framework/ecs/Com';
import type { CmdBattleSiteEffect } from '../../../../netProto/messages';
import { ComBattlePosition } from '../../com/ComBattlePosition';
import { ComBattleSoldier } from '../../com/ComBattleSoldier';
import { zorderTip } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';
import { SubBattleEffectTip } from './SubBattleEffectTip';

/** Numbers that fly off those who are hit. */
export class SystemBattleEffectTip extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleEffectTip';

  override enableUpdate = true;

  override async initOnce(): Promise<void> {
    this.createGComponent(zorderTip);
  }

  override getComOfInterest(): ComClass[] {
    return [ComBattleSoldier, ComBattlePosition];
  }

  override getSubConstructor(): typeof SubBattleEffectTip {
    return SubBattleEffectTip;
  }

  /** After some milliseconds, off the army in front on the site. */
  showEffectTip(effect: CmdBattleSiteEffect, delay = 0): void {
    // Comes before the search for an army, so the damage is counted even if nobody stands in front
    // to show it.
    this.ecs.ui.updateExerciseDamageCount(effect);
    const front = this.ecs.getSitePlayingSoldier(effect.site);
    // Without a front army or its sub, no number is shown.
    if (front) this.getSub(front.id)?.showEffectTip(effect, delay);
  }
}

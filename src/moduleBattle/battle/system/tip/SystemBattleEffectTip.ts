import type { CmdBattleSiteEffect } from '../../../../netProto/messages';
import { SystemBattleBase } from '../../SystemBattleBase';

/** Numbers that fly off those who are hit. */
export class SystemBattleEffectTip extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleEffectTip';

  /** After some milliseconds. */
  showEffectTip(_effect: CmdBattleSiteEffect, _delay = 0): void {}
}

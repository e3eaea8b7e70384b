import type { CmdBattleAction, CmdBattleRound } from '../../../../netProto/messages';
import { SystemBattleBase } from '../../SystemBattleBase';

/** Plays what armies and heroes do. */
export class SystemBattleEffect extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleEffect';

  playBattleRound(_round: CmdBattleRound): void {}

  playBattleAction_(_action: CmdBattleAction): void {}

  /** Whether all of the action has been played. */
  isBattleActionFinish(): boolean {
    return true;
  }
}

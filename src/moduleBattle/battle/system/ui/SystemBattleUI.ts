import type { CmdBattleSiteEffect } from '../../../../netProto/messages';
import { SystemBattleBase } from '../../SystemBattleBase';

/** Who fights, the round, and what the player can do. */
export class SystemBattleUI extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleUI';

  startFight(): void {}

  /** The heroes of a wave, by its position. */
  playBattleBatch(_wave: number): void {}

  updateRound(_roundIndex: number): void {}

  /** The army that acts or is hit, and whose it is. */
  updatePlayingInfo(_armyId: number | undefined, _playerId?: bigint): void {}

  playHeroSkill(_heroId: number | undefined, _playerId?: bigint, _icon?: string, _title?: string): void {}

  playHeroHeadEffect(_playerId: bigint): void {}

  updateExerciseDamageCount(_effect: CmdBattleSiteEffect): void {}
}

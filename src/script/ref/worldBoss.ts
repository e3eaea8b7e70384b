import { CmdMarchStatus } from '../../netProto/CmdInterface';
import type { CmdMarch } from '../../netProto/messages';

/** Attacks on the boss of the world that count for a player's day: those he has fought, and armies on their way there. */
export const attacksOnBoss = (
  fought: number,
  marches: readonly Pick<CmdMarch, 'cmdMarchStatus' | 'toType'>[],
  boss: number,
): number =>
  fought + marches.filter(({ cmdMarchStatus, toType }) => toType === boss && cmdMarchStatus !== CmdMarchStatus.march_back).length;

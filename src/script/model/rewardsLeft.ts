import { ProtoCoder } from '../../framework/net/ProtoCoder';
import type { CmdGameExtend, CmdMailBattleTeamMateRewardTimeExtend } from '../../netProto/messages';

const TIMES = 'CmdMailBattleTeamMateRewardTimeExtend';

/** How often something can still reward the player today, if the server has told so with it. */
export function rewardsLeft(told: { readonly cmdGameExtend: CmdGameExtend | null } | null | undefined): number | undefined {
  const extend = told?.cmdGameExtend;
  if (extend?.clazzName !== TIMES) return undefined;
  return ProtoCoder.decodeDataByName<CmdMailBattleTeamMateRewardTimeExtend>(TIMES, extend.message).times;
}

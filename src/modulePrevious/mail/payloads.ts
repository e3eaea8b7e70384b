import { ProtoCoder } from '../../framework/net/ProtoCoder';
import type {
  CmdGameExtend,
  CmdMailAdvancedInvestigation,
  CmdMailBattle,
  CmdMailBattleMagicDragonExtend,
  CmdMailBattlePlayer,
  CmdMailBattleTeamMateRewardTimeExtend,
  CmdMailByInvestigation,
  CmdMailInvestigation,
} from '../../netProto/messages';

/** What scouts have seen. */
export type Investigation = Omit<CmdMailInvestigation, 'tlCmdMailBattlePlayer'> & {
  readonly tlCmdMailBattlePlayer: CmdMailBattlePlayer[];
};

/** What mails carry beside their words. */
interface Payloads {
  CmdMailBattle: CmdMailBattle;
  CmdMailBattleMagicDragonExtend: CmdMailBattleMagicDragonExtend;
  CmdMailBattleTeamMateRewardTimeExtend: CmdMailBattleTeamMateRewardTimeExtend;
  CmdMailInvestigation: Investigation;
  CmdMailAdvancedInvestigation: CmdMailAdvancedInvestigation;
  CmdMailByInvestigation: CmdMailByInvestigation;
}

/** Nothing if it is something else. */
export function payload<N extends keyof Payloads>(carried: CmdGameExtend | null, name: N): Payloads[N] | undefined {
  return carried?.clazzName === name ? ProtoCoder.decodeDataByName<Payloads[N]>(name, carried.message) : undefined;
}

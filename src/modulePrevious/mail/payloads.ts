/*
 * Decodes the typed content a mail carries, choosing the message type by its class name. `payload`
 * compares the carried name with the one asked for before it decodes, and `goodsIn` builds on it
 * to join two lists of goods into one new array. A mail with nothing, or with something else,
 * gives undefined from the first and an empty array from the second.
 */
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import type {
  CmdGameExtend,
  CmdGoodsList,
  CmdMailAdvancedInvestigation,
  CmdMailBattle,
  CmdMailBattleMagicDragonExtend,
  CmdMailBattlePlayer,
  CmdMailByInvestigation,
  CmdMailInvestigation,
  CmdMailResFieldCollect,
} from '../../netProto/messages';
import type { Received } from '../../script/controller/tip/rewards/Received';

/** What scouts have seen. */
export type Investigation = Omit<CmdMailInvestigation, 'tlCmdMailBattlePlayer'> & {
  /**
   * The array has to be writable: `getDataSpy` splices the owner of a field out of this very list.
   */
  readonly tlCmdMailBattlePlayer: CmdMailBattlePlayer[];
};

/** What mails carry beside their words. */
interface Payloads {
  CmdMailBattle: CmdMailBattle;
  CmdMailBattleMagicDragonExtend: CmdMailBattleMagicDragonExtend;
  CmdMailInvestigation: Investigation;
  CmdMailAdvancedInvestigation: CmdMailAdvancedInvestigation;
  CmdMailByInvestigation: CmdMailByInvestigation;
  CmdMailResFieldCollect: CmdMailResFieldCollect;
  CmdGoodsList: CmdGoodsList;
}

/** Nothing if it is something else. */
export function payload<N extends keyof Payloads>(carried: CmdGameExtend | null, name: N): Payloads[N] | undefined {
  // With null the left side is undefined, which equals no name, so nothing is decoded.
  return carried?.clazzName === name ? ProtoCoder.decodeDataByName<Payloads[N]>(name, carried.message) : undefined;
}

/** What a mail brings. */
export function goodsIn(carried: CmdGameExtend | null): readonly Received[] {
  const { tlCmdGoods = [], tlRewardCmdGoods = [] } = payload(carried, 'CmdGoodsList') ?? {};
  return [...tlCmdGoods, ...tlRewardCmdGoods];
}

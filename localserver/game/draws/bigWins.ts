import type { CmdMysticalTreasuresRecord } from '../../../src/netProto/accounts';
import type { Sent } from '../../../src/script/net/messages';
import type { Accounts } from '../../accounts';
import { now } from '../../protocol';
import { named } from '../requests';
import type { Player } from '../Session';
import { SERVERS } from '../../documents';
import type { BigWin } from './oldTreasure';

export type BigWinRecord = Sent<CmdMysticalTreasuresRecord> & { readonly time: number };

/** Of players, the last ones first. */
const wins = new WeakMap<Accounts, BigWinRecord[]>();
const KNOWN = 20;

export const bigWinsOf = (accounts: Accounts): readonly BigWinRecord[] => wins.get(accounts) ?? [];

/** The name of a combination, for clients to show in the language of their players. */
export const nameOfWin = (id: number): string => named('mysticalTreasuresTotemReward', id);

/** All servers hear of whoever has won a share of the pool. */
export function noteBigWin({ game, role, store }: Player, { diamonds, id }: BigWin): void {
  const told = {
    time: now(),
    server: SERVERS.find((server) => server.id === role?.serverId)?.name ?? '',
    name: store.get('CmdPlayer')!.name,
    code: store.get('CmdPlayerLeagueInfo')?.code ?? '',
    rewardLevel: nameOfWin(id),
    rewardDiamond: diamonds,
  };
  wins.set(game.accounts, [told, ...bigWinsOf(game.accounts)].slice(0, KNOWN));
}

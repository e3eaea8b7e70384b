/*
 * Plays one trade of goods between two players through the network request and compares what both
 * own afterwards. An offer is agreed to three times: it is refused before the player is in the
 * league, carried out once he is, and refused again because it has been used up.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import type { CmdPlayerClientInfo } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import { addRole } from '../../../roles';
import { offer } from '../../trade/exchanges';
import { joinLeague } from '../../people/leagues';
import type { Store } from '../../Store';

const IRON = 504_033;
const LEATHER = 504_034;

const ownedOf = (store: Store): (number | undefined)[] =>
  [IRON, LEATHER].map((refId) => store.get('CmdItem', String(refId))?.number);

it('changes goods between two players of a league, once', async () => {
  const { accounts, player, server } = await enterGame();
  const tom = addRole(server, accounts.add('Tom'), {} as CmdPlayerClientInfo);
  joinLeague(tom.store);
  tom.store.put('CmdItem', { refId: IRON, number: 1 }, IRON);
  player.put('CmdItem', { refId: LEATHER, number: 2 }, LEATHER);
  const exchangeId = offer(server, tom, IRON, LEATHER);
  const agree = () => Game.AppNetwork.send('CmdExchangeFinishReqMsg', { playerId: tom.id, exchangeId });
  // Not in the league yet
  expect(await agree()).toBeUndefined();
  player.change(() => joinLeague(player.store));
  await agree();
  expect(await agree()).toBeUndefined();
  // Rows are the player and Tom, columns iron and leather. The player gave 1 of his 2 leather for
  // the iron, and Tom gave his only iron, which leaves him 0.
  expect([ownedOf(player.store), ownedOf(tom.store)]).toEqual([
    [1, 1],
    [0, 1],
  ]);
});

import { expect, it } from 'vitest';
import { CmdConnectType, CmdShareType } from '../../../src/netProto/CmdInterface';
import { Game } from '../../../src/script/Game';
import { startGame } from '../../../tests/kit/game';
import { addRole } from '../../roles';
import { addBuilding, kinds } from '../city/buildings';
import { freeCell } from '../city/ground';
import { DRAGON, stateOfDragon } from './dragonHelp';
import { guestsSince } from './guests';
import { claimForShare, INVITED, sharesOf, waitingGuests } from './sharing';

const { friend_help, invite_new, save_dragon } = CmdShareType;
const dragon = [...kinds.values()].find(({ key }) => key === DRAGON)!.id;

it('counts whoever follows the card of another player: as a guest if he is new, and as a helper once a day', async () => {
  const { accounts, server } = await startGame();
  const { AppNetwork: net } = Game;
  const tom = accounts.add('Tom');
  const { id, store } = addRole(server, tom, {} as never);
  if (!store.rows('CmdBaseBuilding').some(({ refId }) => refId === dragon))
    addBuilding(store, dragon, 1, freeCell(store, dragon));
  const say = (name: string, SharePlayerId: bigint, cmdShareType: CmdShareType) => ({
    userType: 1,
    linkKey: (accounts.byName(name) ?? accounts.add(name)).key,
    img: '',
    cmdPlayerClientInfo: {},
    cmdPlayerShareInfo: { SharePlayerId, cmdShareType, isNewUser: true },
  });
  const register = (...card: Parameters<typeof say>) => net.send('CmdPlayerRegistReqMsg', say(...card));
  const guests = () => [sharesOf(store).inviteNumber, guestsSince(store, 0).length];
  const helpers = () => store.get('CmdShareFriendHelp')!.tlCmdFriendHelp.length;

  await net.connectServer(1);
  await register('Mira', id, invite_new);
  await register('Mira', id, invite_new);
  await register('Ada', 5n, invite_new);
  expect([guests(), stateOfDragon(store).status]).toEqual([[1, 1], 0]);
  await register('Nera', id, save_dragon);
  expect([guests(), stateOfDragon(store).status]).toEqual([[2, 2], 1]);

  for (const name of ['Mira', 'Mira', 'Tom', 'Ada']) await net.send('CmdPlayerLoginReqMsg', say(name, id, friend_help));
  const back = { ...say('Nera', id, friend_help), connectType: CmdConnectType.reconnect };
  await net.send('CmdPlayerLoginReqMsg', back);
  expect([helpers(), guests()]).toEqual([2, [2, 2]]);

  // Neither further roles of a player nor his own are guests
  await net.connectServer(2);
  await register('Ada', id, invite_new);
  await register('Tom', id, invite_new);
  expect(guests()).toEqual([2, 2]);
  claimForShare(store, INVITED);
  claimForShare(store, INVITED);
  expect(waitingGuests(store)).toBe(0);
});

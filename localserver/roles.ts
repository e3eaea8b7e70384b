import type { CmdPlayer, CmdPlayerClientInfo } from '../src/netProto/messages';
import { foundCity } from './game/city/found';
import type { GameServer } from './game/GameServer';
import { arrive } from './game/newcomers/week';
import { greet } from './game/people/greetings';
import { NO_MEMBERSHIP } from './game/people/leagues';
import { beginTutorial, skipTutorial } from './game/player/guide';
import { countQueues } from './game/player/marches';
import { notePower } from './game/player/power';
import { dress } from './game/player/wardrobe';
import { Store } from './game/Store';
import { beginTasks } from './game/tasks/tasks';
import { IDS } from './accounts';
import type { Account, Role } from './accounts';
import { now } from './protocol';

const BEGINNER = {
  level: 1,
  exp: '0',
  gold: '1000',
  supplies: '1000',
  oil: '0',
  stamina: 100,
  staminaLimit: 100,
  fightPower: '0',
  socialTimes: 1,
  captainLevel: 1,
};

/** New players look different until they choose a picture of their own. */
const FACES = ['01', '08', '12', '10', '03', '14'];

/** Gives an account a new role on a server. */
export function addRole(game: GameServer, account: Account, client: CmdPlayerClientInfo, player: Partial<CmdPlayer> = {}): Role {
  const id = BigInt(game.id * IDS + ++game.rolesMade);
  const store = new Store(game.schema);
  const img = `heads/avatar${FACES[game.rolesMade % FACES.length]}.png`;
  store.put('CmdPlayer', { id, registerTime: now(), name: account.name, gender: 1, img, ...BEGINNER, ...player });
  store.put('CmdRecharge', { days: 1 });
  store.put('CmdPlayerLeagueInfo', NO_MEMBERSHIP);
  store.put('CmdGiftBag', { heroGiftId: 0, heroGiftTime: 0, heroGiftIsShow: false });
  store.put('CmdShopVipExclusive', { isShow: true });
  store.put('CmdRechargeLevel', { id: -1, buyLimitTime: 0 });
  store.put('CmdPuzzle', { curFinishChapterId: 0, chapterRemindList: [] });
  countQueues(store);
  foundCity(store);
  dress(store);
  notePower(store);
  beginTasks(store);
  greet(store);
  arrive(store, account.daysHere);
  if (account.playsTutorial) beginTutorial(store);
  else skipTutorial(store);
  const role = { id, serverId: game.id, store, client, lastLogin: 0, lastSeen: 0 };
  account.roles.push(role);
  return role;
}

import type { Role } from '../../accounts';
import { keyOf } from '../city/buildings';
import type { GameServer } from '../GameServer';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { registerOf } from './register';

/** Of the building that is an injured dragon. */
export const DRAGON = 'shoushangdejulong';
/** `status` of a dragon whom a friend has healed. */
const HEALED = 1;
/** Milliseconds until somebody whom the player has called is there. */
const WAY = 5000;

const help = (store: Store) => store.note('dragon', () => ({ img: '', isUnderWay: false }));

export const stateOfDragon = (store: Store) => ({ status: help(store).img ? HEALED : 0, img: help(store).img });

const waitsForHelp = (store: Store): boolean =>
  !help(store).img && store.rows('CmdBaseBuilding').some((row) => keyOf(row) === DRAGON);

/** Somebody with this face looks after a player's dragon, unless it is well already. */
export function healDragon(game: GameServer, host: Role, img: string): void {
  const { store } = host;
  if (!waitsForHelp(store)) return;
  help(store).img = img;
  game.sessionOf(host)?.push('CmdShareSaveDargonBroMsg', stateOfDragon(store));
}

/** The player has called others into the game: one of them looks after his dragon. */
export async function callHelper({ game, role, store }: Session): Promise<void> {
  const own = help(store);
  if (!waitsForHelp(store) || own.isUnderWay) return;
  own.isUnderWay = true;
  try {
    await game.pause(WAY);
  } finally {
    own.isUnderWay = false;
  }
  healDragon(game, role!, registerOf(game).hosts[0]!.player.img);
}

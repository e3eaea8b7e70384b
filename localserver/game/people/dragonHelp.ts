import { keyOf } from '../city/buildings';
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

/** The player has called others into the game: one of them looks after his dragon. */
export async function callHelper({ game, role, store }: Session): Promise<void> {
  const own = help(store);
  if (!store.rows('CmdBaseBuilding').some((row) => keyOf(row) === DRAGON) || own.img || own.isUnderWay) return;
  own.isUnderWay = true;
  try {
    await game.pause(WAY);
    own.img = registerOf(game).hosts[0]!.player.img;
  } finally {
    own.isUnderWay = false;
  }
  game.sessionOf(role!)?.push('CmdShareSaveDargonBroMsg', stateOfDragon(store));
}

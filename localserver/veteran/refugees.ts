import { inviteCamp } from '../game/world/camps';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

const LETTER = 504_090;

/** Travellers have come to him, and others have written. */
export const equip: Equip = (role, game) => {
  inviteCamp(worldOf(game), role);
  role.store.put('CmdItem', { refId: LETTER, number: 2 }, LETTER);
};

import { findTreasure } from '../game/people/flowMessages';
import { registerOf } from '../game/people/register';
import type { Equip } from '../veteran';

/** After he has joined the league. */
export const equip: Equip = (_role, game) => findTreasure(game, registerOf(game).hosts[2]!);

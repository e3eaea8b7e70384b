import { joinLeague } from '../game/people/leagues';
import type { Equip } from '../veteran';

const LEADER = 5;

export const equip: Equip = ({ store }) => joinLeague(store, LEADER);

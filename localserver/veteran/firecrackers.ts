import { keepOn } from '../game/activities';
import { activity } from '../game/festivals/newYear/firecrackers/activity';
import type { Equip } from '../veteran';

/** For him the year always begins. */
export const equip: Equip = ({ store }) => keepOn(store, activity);

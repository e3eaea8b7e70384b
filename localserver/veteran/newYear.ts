/*
 * Celebrates the new year's activity for the veteran, then recalls his sign-ins for it.
 */
import { activity } from '../game/activities/newYear';
import { signIns } from '../game/trade/newYear';
import type { Equip } from '../veteran';
import { celebrate } from './christmas';

export const equip: Equip = ({ store }) => {
  celebrate(store, activity);
  signIns.recall(store, 3, [1]);
};

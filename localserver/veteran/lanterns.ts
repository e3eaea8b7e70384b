import { activity, recall } from '../game/activities/lanterns';
import type { Equip } from '../veteran';
import { celebrate } from './christmas';

/** He has seen four of the lanterns. */
export const equip: Equip = ({ store }) => {
  celebrate(store, activity);
  recall(store, 4, 12);
};

/*
 * Notes the news towers' activity among the news that the veteran has liked.
 */
import { activity } from '../game/activities/newsTowers';
import { liked } from '../game/people/news';
import type { Equip } from '../veteran';

export const equip: Equip = ({ store }) => void liked(store).add(activity.id);

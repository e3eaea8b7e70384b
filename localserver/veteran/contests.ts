import { count } from '../game/tasks/deeds';
import type { Equip } from '../veteran';

/** He has begun with whatever a race may ask for today. */
export const equip: Equip = ({ store }) => {
  const deeds = { building_compose: 34, jungle_win: 9, hero_recruit: 12, resfield_collect: 5, soldier_compose: 40 };
  for (const [key, times] of Object.entries({ ...deeds, soldier_product: 80, tech_level_up: 8 })) count(store, key, times);
};

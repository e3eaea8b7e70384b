import { count } from '../game/tasks/deeds';
import type { Equip } from '../veteran';

/** He has begun with whatever a race may ask for today. */
export const equip: Equip = ({ store }) => {
  const deeds = { building_compose: 34, jungle_win: 9, hero_recruit: 12, resfield_collect: 5, soldier_compose: 40 };
  const rest = { soldier_product: 80, tech_level_up: 8, hero_recruit_high: 34, diamond_consume: 2400 };
  for (const [key, times] of Object.entries({ ...deeds, ...rest })) count(store, key, times);
};

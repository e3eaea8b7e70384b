import { findBuilding, setInfo } from '../game/city/buildings';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** His miners are back. */
export const equip: Equip = ({ store }) =>
  setInfo(store, findBuilding(store, 'baoshikuangchang')!, 'baoshikuangchang', { endTime: now() });

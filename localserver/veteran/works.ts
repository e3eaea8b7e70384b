/*
 * Fills the harvester to 60 per cent of its capacity, rounded and stored as text: 1000 would give
 * "600".
 */
import { findBuilding, setInfo } from '../game/city/buildings';
import { capacityOf } from '../game/city/infos';
import type { Equip } from '../veteran';

/** The harvester has worked a good while. */
export const equip: Equip = ({ store }) => {
  const harvester = findBuilding(store, 'zidongshougeji')!;
  setInfo(store, harvester, 'zidongshougeji', { num: String(Math.round(Number(capacityOf(store)) * 0.6)) });
};

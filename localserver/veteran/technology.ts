import type { SoldierCompoment, SoldierCompomentSite } from '../../src/script/ref/rows/army';
import type { Tech } from '../../src/script/ref/rows/technology';
import { now } from '../protocol';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const HOUR = 3600;
const LEVEL = 12;

const techs = rowsOf<Tech>('tech');
const parts = rowsOf<SoldierCompoment>('soldierCompoment');
const sites = rowsOf<SoldierCompomentSite>('soldierCompomentSite');

/** Much is researched, and one technology is under way. Soldiers have components; the last site of each type is free. */
export const equip: Equip = ({ store }) => {
  for (const { id: refId, initLevel } of techs)
    store.put('CmdTech', { refId, level: Math.max(initLevel, LEVEL), levelUpTime: 0 }, refId);
  store.put('CmdTech', { levelUpTime: now() + HOUR }, techs.at(-1)!.id);
  store.put('CmdTechConsume', { techConsumeadd: 50 });
  for (const { id: refId, level } of parts)
    if (level < 5) store.put('CmdSoldierCompoment', { refId, number: 5 - level, showWord: 0 }, refId);
  for (const { site: id, type } of sites) {
    const place = id % 10;
    const mounted = parts.find((part) => part.soldierType === type && part.type === place && part.level === 4);
    store.put('CmdSoldierCompomentSite', { id, refId: place < 4 ? mounted!.id : 0 }, id);
  }
};

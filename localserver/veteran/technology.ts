import type { SoldierCompoment, SoldierCompomentSite } from '../../src/script/ref/rows/army';
import { techs } from '../game/player/effects';
import { now } from '../protocol';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

/** Seconds. */
const RUNS = 7200;

/** What he has researched: most can go on at once, some needs the centre or something else first. */
const CENTRE = 300_013;
const LEVELS: Readonly<Record<number, number>> = {
  [CENTRE]: 26,
  300_001: 12,
  300_003: 10,
  300_004: 15,
  300_006: 9,
  300_009: 18,
  300_011: 23,
};
const LEVEL = 12;
/** Against one of the six kinds of enemies something is under way; he knows little of the last ones. */
const COUNTERS: Readonly<Record<number, number>> = { 310_001: 6, 310_002: 4, 310_003: 5, 310_004: 2, 310_005: 1, 310_006: 0 };
const RUNNING = 310_004;

const parts = rowsOf<SoldierCompoment>('soldierCompoment');
const sites = rowsOf<SoldierCompomentSite>('soldierCompomentSite');

/** Much is researched, and one technology is under way. Soldiers have components; the last site of each type is free. */
export const equip: Equip = ({ store }) => {
  for (const refId of techs.keys()) {
    const level = COUNTERS[refId] ?? LEVELS[refId] ?? LEVEL;
    store.put('CmdTech', { refId, level, levelUpTime: refId === RUNNING ? now() + RUNS : 0 }, refId);
  }
  store.put('CmdTechConsume', { techConsumeadd: 50 });
  for (const { id: refId, level } of parts)
    if (level < 5) store.put('CmdSoldierCompoment', { refId, number: 5 - level, showWord: 0 }, refId);
  for (const { site: id, type } of sites) {
    const place = id % 10;
    const mounted = parts.find((part) => part.soldierType === type && part.type === place && part.level === 4);
    store.put('CmdSoldierCompomentSite', { id, refId: place < 4 ? mounted!.id : 0 }, id);
  }
};

import { CmdRankType } from '../../../src/netProto/CmdInterface';
import { now } from '../../protocol';
import { DAY, dayOf, midnight } from '../calendar';
import type { Store } from '../Store';

/** Days of the welcome for whoever is new here. */
export const WEEK = 7;

const RACES = [CmdRankType.player_level, CmdRankType.hero_fight_power, CmdRankType.soldier_compoment];

/** Days of the calendar. */
interface Arrival {
  readonly begun: number;
  /** On which he has been here. */
  readonly visits: number[];
}

const today = (): number => dayOf(now());

const arrivalOf = (store: Store): Arrival => store.note('newcomer', () => ({ begun: today(), visits: [] }));

/** Has a player's first days, with their races, begin some days ago. He was here on each of them. */
export function arrive(store: Store, daysAgo = 0): void {
  const begun = today() - daysAgo;
  Object.assign(arrivalOf(store), { begun, visits: Array.from({ length: daysAgo }, (_, i) => begun + i) });
  for (const cmdRankType of RACES) store.put('CmdRankActivity', { cmdRankType, ...firstDays(store) }, cmdRankType);
}

/** The day of the calendar on which his first, second… day was. */
export const calendarDay = (store: Store, day: number): number => arrivalOf(store).begun + day - 1;

/** 1 on the day on which he came. */
export const dayHere = (store: Store): number => today() - arrivalOf(store).begun + 1;

/** In seconds. */
export const firstDays = (store: Store, days = WEEK): { readonly startTime: number; readonly endTime: number } => {
  const startTime = midnight(arrivalOf(store).begun);
  return { startTime, endTime: startTime + days * DAY };
};

/** The days on which he was here, with today: only whoever is there is asked about. */
export function visitsOf(store: Store): readonly number[] {
  const { visits } = arrivalOf(store);
  if (visits.at(-1) !== today()) visits.push(today());
  return visits;
}

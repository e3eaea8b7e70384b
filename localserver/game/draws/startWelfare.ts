import type { StartWelfarePack } from '../../../src/script/ref/rows/activities';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf, settingsIn } from '../../tables';
import { weekdayOf } from '../calendar';
import { today } from '../daily';
import { grant } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { pick } from '../trade/boxes';
import { packFor } from '../trade/offered';
import type { Purchase } from '../trade/offered';
import { checkDay, weekdays } from './weekdays';

const pool = rowsOf<{ id: number; rewards: GoodsList }>('startWelfarePool');
const startPacks = rowsOf<StartWelfarePack>('startWelfareRecharge');
const { startWelfareOpenDay } = settingsIn<{ startWelfareOpenDay: readonly number[] }>('startWelfareConfig');

/** Draws that each day brings; a pack brings another one. */
const FREE = 2;
/** Of the tables, where weeks begin with Sunday as 0. */
const SUNDAY = 7;
const inTables = (weekday: number): number => weekday % SUNDAY;

interface Week {
  readonly monday: number;
  readonly drawn: number[];
  readonly bought: number[];
  /** Draws of former weeks that were paid for. */
  readonly kept?: number;
}

const paidIn = ({ bought, kept = 0 }: Week): number => kept + bought.length;
const leftIn = (week: Week, days: number): number => Math.max(0, days * FREE + paidIn(week) - week.drawn.length);

/** Free draws go with their week, and are taken first. */
function weekOf(store: Store): Week {
  const monday = today() - weekdayOf(today()) + 1;
  const week = store.note<Week>('startWelfare', () => ({ monday, drawn: [], bought: [] }));
  if (week.monday === monday) return week;
  const kept = Math.min(paidIn(week), leftIn(week, startWelfareOpenDay.length));
  return Object.assign(week, { monday, drawn: [], bought: [], kept });
}

export function startState(store: Store) {
  const week = weekOf(store);
  const days = startWelfareOpenDay.filter((day) => (day || SUNDAY) <= weekdayOf(today())).length;
  return { times: leftIn(week, days), tlRecharge: week.bought, tlGoods: week.drawn };
}

/** Each cell of the wheel is drawn once a week. */
export function drawWelfare(store: Store): { readonly refId: number; readonly rewards: GoodsList } {
  checkDay(startWelfareOpenDay.map((day) => day || SUNDAY));
  const { drawn } = weekOf(store);
  const cell = pick(pool.filter(({ id }) => !drawn.includes(id)));
  if (!cell || startState(store).times < 1) throw new Refusal(keyed('no_attempts'));
  drawn.push(cell.id);
  grant(store, cell.rewards);
  return { refId: cell.id, rewards: cell.rewards };
}

export function packToBuy(store: Store, { id, product }: Purchase): GoodsList | undefined {
  const pack = packFor(startPacks, id, product);
  const isOpen = pack && weekdays().map(inTables).includes(pack.openDay) && !weekOf(store).bought.includes(id);
  return isOpen ? pack.rewards : undefined;
}

/** It brings another draw. */
export const notePack = (store: Store, { id }: Purchase): unknown => weekOf(store).bought.push(id);

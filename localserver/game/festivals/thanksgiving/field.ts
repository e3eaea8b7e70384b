/*
 * Runs a field of 16 plots that are dug for corn and other finds. The state holds the plots dug,
 * the corn they gave and the number of the field; dig chooses plots, digAll pays, records and
 * grants, and renewField starts the next field. What lies where is not stored but worked out from
 * plot and field number.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { sumOf } from '../../../../src/script/ref/sumOf';
import { duringActivity } from '../../daily';
import { DIAMOND, GOLD, goods, grant, pay, several } from '../../goods';
import { noteTokens } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';
import { CORN, SHOVEL, THANKSGIVING } from './goods';

const PLOTS = 16;
const ONE_PLOT = goods([SHOVEL, 1]);
noteTokens(THANKSGIVING, [SHOVEL]);
const NEW_FIELD = goods([DIAMOND, 50]);

export const settings = [
  { key: 'excavateConsume', value: ONE_PLOT },
  { key: 'refreshMassConsume', value: NEW_FIELD },
];

/** Under every fourth plot lies nothing, under some lies more than corn. */
const FOUND: readonly GoodsList[] = [
  goods([CORN, 2]),
  goods([CORN, 3]),
  [],
  goods([CORN, 1], [GOLD, 3000]),
  goods([CORN, 4]),
  goods([CORN, 2]),
  [],
  goods([CORN, 1], [DIAMOND, 5]),
];

/** What lies where moves on with each field. */
const fields = duringActivity(THANKSGIVING, () => ({ tlMassId: [] as number[], cornNum: 0, number: 0 }));

export function fieldOf(store: Store) {
  const { cornNum, tlMassId } = fields(store);
  // A copy, because digAll pushes to the stored list.
  return { cornNum, tlMassId: [...tlMassId] };
}

/** Digs some plots, and answers what was there. */
function digAll(store: Store, plots: readonly number[]): GoodsList {
  const field = fields(store);
  // Paying comes before any change, so if it throws, no plot counts as dug.
  pay(store, several(ONE_PLOT, plots.length));
  // On field 0, plot 2 gives index 2, which is empty; on field 1 it gives (2 + 3) % 8 = 5, which
  // is 2 corn. All 16 plots pass through the eight finds twice, for 26 corn.
  const found = sumOf(plots.flatMap((plot) => FOUND[(plot + field.number * 3) % FOUND.length]!));
  field.tlMassId.push(...plots);
  // find takes a single entry, so this relies on sumOf merging all corn into one.
  field.cornNum += found.find(({ refId }) => refId === CORN)?.number ?? 0;
  grant(store, found);
  return found;
}

/** One plot, or all that are left. */
export function dig(store: Store, plot: number | undefined): GoodsList {
  whileRunning(store, THANKSGIVING);
  const { tlMassId } = fields(store);
  const left = Array.from({ length: PLOTS }, (_, i) => i + 1).filter((id) => !tlMassId.includes(id));
  // A plot that is already dug, or outside 1 to 16, leaves nothing chosen and is refused.
  const chosen = plot === undefined ? left : left.filter((id) => id === plot);
  if (!chosen.length) throw new Refusal(keyed('no_such'));
  return digAll(store, chosen);
}

/** A field without anything left costs nothing. */
export function renewField(store: Store): void {
  whileRunning(store, THANKSGIVING);
  const field = fields(store);
  // An untouched field cannot be renewed.
  if (!field.tlMassId.length) throw new Refusal(keyed('no_such'));
  if (field.tlMassId.length < PLOTS) pay(store, NEW_FIELD);
  Object.assign(field, { tlMassId: [], cornNum: 0, number: field.number + 1 });
}

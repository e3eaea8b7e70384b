import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdSoldierCompomentItem } from '../../../src/netProto/messages';
import type { SoldierCompoment } from '../../../src/script/ref/rows/army';
import { sumOf } from '../../../src/script/ref/sumOf';
import { rowsOf } from '../../tables';
import type { Activity } from '../activities';
import { held, payDiamonds, reward, take } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import type { Store } from '../Store';

const parts = rowsOf<SoldierCompoment>('soldierCompoment');

/** In diamonds, by the level of a component. Merging three of the level below is cheaper, but slower. */
const prices = [
  { level: 3, consume: 10 },
  { level: 4, consume: 25 },
  { level: 5, consume: 70 },
  { level: 6, consume: 200 },
];

/** Each becomes any of the same level for soldiers of another type. */
export function recast(store: Store, items: readonly CmdSoldierCompomentItem[], type: number) {
  const given = sumOf(items.map(({ num: number, refId }) => ({ refId, number }))).map(({ number, refId }) => {
    const part = parts.find(({ id }) => id === refId);
    const price = prices.find(({ level }) => level === part?.level)?.consume;
    if (!part || !price || part.soldierType === type) throw new Refusal(keyed('no_such'));
    if (number < 1 || held(store, refId, 'CmdSoldierCompoment') < number) throw new Refusal(lacking(refId));
    return { refId, number, part, cost: price * number };
  });
  const isMixed = given.some(({ part }) => part.soldierType !== given[0]!.part.soldierType);
  const targets = parts.filter(({ soldierType }) => soldierType === type);
  if (!given.length || isMixed || !targets.length) throw new Refusal(keyed('no_such'));
  payDiamonds(
    store,
    given.reduce((sum, { cost }) => sum + cost, 0),
  );
  for (const { number, refId } of given) take(store, 'CmdSoldierCompoment', refId, number);
  const made = given.flatMap(({ number, part }) => {
    const equal = targets.filter(({ level }) => level === part.level);
    return Array.from({ length: number }, () => ({ refId: equal[Math.floor(Math.random() * equal.length)]!.id, number: 1 }));
  });
  return reward(store, sumOf(made));
}

export const activity: Activity = {
  id: 142,
  type: CmdActivityTypeEnum.soldierconpoment_recast,
  name: '装备重铸',
  tables: { soldierComponementRecast: prices },
};

import { byLevel } from '../../../../src/script/model/city/decorationLevels';
import type { Effect } from '../../../../src/script/ref/rows/effects';
import type { BaseBuildingLevel, BaseBuildingType } from '../../../../src/script/ref/rows/town';
import { now } from '../../../protocol';
import { rowsOf, settingsIn } from '../../../tables';
import { items, openBox, openSeveral } from '../../trade/boxes';
import { grant, held, reward, takeItem } from '../../goods';
import { countQueues } from '../../player/marches';
import { effectOf } from '../../player/support';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const BOXES = ['chuji', 'zhongji', 'gaoji'].map((grade) => `item_${grade}zhuangshibaoxiang`);
const FREE = [...items.values()].find(({ key }) => key === BOXES[0])!.id;
/** Seconds from one free box to the next, as long as the player has fewer than the limit. */
const FREE_TIME = 4 * 3600;
const freeLimit = settingsIn<{ boxAacquireLimit: number }>('itemTreasureConfig').boxAacquireLimit;

const most = new Map(rowsOf<BaseBuildingType>('baseBuildingType').map(({ id, maxEffectNum = 0 }) => [id, maxEffectNum]));
const effects = new Map(
  rowsOf<BaseBuildingLevel>('baseBuildingLevel').map(({ effect, id, level }) => [`${id}_${level}`, effect]),
);

/** When the next free box comes. */
const nextFree = new WeakMap<Store, number>();

/** Gives those that have come meanwhile, and answers with the time of the next one, or 0. */
function freeBoxes(store: Store): number {
  let next = nextFree.get(store) ?? now() + FREE_TIME;
  for (; held(store, FREE) < freeLimit && next <= now(); next += FREE_TIME) grant(store, [{ refId: FREE, number: 1 }]);
  if (held(store, FREE) < freeLimit) nextFree.set(store, next);
  else nextFree.delete(store);
  return nextFree.get(store) ?? 0;
}

/** What decorations do for the city: all of them, or those of one kind. */
function bonusesOf(store: Store, only?: number): Effect[] {
  const standing = store.rows('CmdDecorateBuilding').filter(({ continueTime }) => !continueTime || continueTime > now());
  const kinds = new Set(standing.map(({ refId }) => refId).filter((refId) => only === undefined || refId === only));
  const sums = new Map<string, Effect>();
  for (const kind of kinds)
    for (const { effective, level } of byLevel(
      standing.filter(({ refId }) => refId === kind),
      most.get(kind) ?? 0,
    ))
      for (const { number, subType, type } of effects.get(`${kind}_${level}`) ?? []) {
        const key = `${type}_${subType}`;
        const sum = (sums.get(key)?.number ?? 0) + number * effective;
        if (sum) sums.set(key, { type, subType, number: sum });
      }
  return [...sums.values()];
}

/** What the bonuses of decorations are called where all that the city does stands together, by type and sub-type. */
const CITY_EFFECTS: Readonly<Record<string, number>> = {
  '5_1001': 1,
  '5_1002': 2,
  '5_1011': 11,
  '1_1': 12,
  '1_2': 13,
  '1_3': 17,
};

const told = (bonuses: readonly Effect[]) => ({
  tlcmdDecorationAttribute: bonuses.map((bonus) => ({ ...bonus, number: String(bonus.number) })),
});

export const answers: Handlers = {
  CmdBoxInfoReqMsg: (_, { store }) => ({ time: freeBoxes(store) }),

  CmdBoxUseReqMsg({ num, refId }, { store }) {
    if (!BOXES.includes(items.get(refId)?.key ?? '')) throw new Refusal(keyed('no_such'));
    takeItem(store, refId, num);
    return reward(
      store,
      openSeveral(num, () => openBox(store, refId)),
    );
  },

  CmdBoxSingleAttributeReqMsg: ({ refId }, { store }) => told(bonusesOf(store, refId)),
  CmdBoxCityAttributeReqMsg: (_, { store }) => told(bonusesOf(store)),

  /** Together with what research and his league do for him. */
  CmdBaseCityEffectReqMsg(_, { store }) {
    const bonuses = bonusesOf(store);
    return {
      tlCmdBaseCityEffect: Object.entries(CITY_EFFECTS).flatMap(([kind, effectId]) => {
        const [type, subType] = kind.split('_').map(Number) as [number, number];
        const own = bonuses.find((bonus) => bonus.type === type && bonus.subType === subType)?.number ?? 0;
        const num = own + effectOf(store, type, subType);
        return num ? [{ effectId, num: String(num) }] : [];
      }),
    };
  },

  /** A buff has run out. */
  CmdBuffOverReqMsg({ subType, type }, { store }) {
    const buffKey = `${type}_${subType}`;
    const buff = store.get('CmdBuff', buffKey);
    if (buff && buff.endTime <= now()) store.remove('CmdBuff', { buffKey }, buffKey);
    countQueues(store);
    return {};
  },
};

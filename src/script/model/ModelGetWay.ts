import { only } from '../../framework/base/only';
import { Game } from '../Game';
import type { GoodsList } from '../ref/rows/goods';
import type { MajorCityType } from '../ref/rows/world';
import { ModelImpl } from './ModelImpl';

const KEY = 'majorCity';
/** The kind of major city that only owners of the permanent card may attack, and the row of `RefGoto` that says so. */
const CITADEL = 4;
const LIMIT = 'checkForeverCard';

/** One kind of major city that has an item, with its levels that do. */
export interface CityWay {
  readonly key: typeof KEY;
  readonly type: number;
  readonly list: MajorCityType[];
  readonly limit?: string;
}

/** Where the player finds items that only major cities have. */
export class ModelGetWay extends ModelImpl {
  static override readonly __cname: string = 'ModelGetWay';

  static get instance(): ModelGetWay {
    return only(ModelGetWay);
  }

  async getTlItemGetwayGetRef(ways: readonly { readonly key: string }[] | undefined, refId: number): Promise<CityWay[]> {
    return (ways ?? []).filter(({ key }) => key === KEY).flatMap(() => citiesWith(refId));
  }
}

function citiesWith(item: number): CityWay[] {
  const ways = new Map<number, CityWay>();
  for (const { data } of Game.RefMgr.RefMajorCityTypeNew.getTlRef()) {
    if (!has(data.rewards, item) && !has(data.aidRewards, item)) continue;
    const { type } = data;
    const way = ways.get(type) ?? { key: KEY, type, list: [], ...(type === CITADEL ? { limit: LIMIT } : {}) };
    way.list.push(data);
    ways.set(type, way);
  }
  return [...ways.values()];
}

/** Whether an item is among rewards, or in a box among them. */
const has = (rewards: GoodsList, item: number): boolean => {
  const { RefItemTreasure, RefItemTreasurePro } = Game.RefMgr;
  return rewards.some(
    ({ refId }) =>
      refId === item ||
      RefItemTreasurePro.get(refId, false)?.some(({ data }) => data.refId === item) ||
      RefItemTreasure.getData(refId, false)?.fixedReward.some((each) => each.refId === item),
  );
};

export const model = ModelGetWay;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelGetWay: ModelGetWay;
  }
}

import type { Goods } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { buildingOf, findBuilding, infoOf, keyOf, setInfo } from '../../city/buildings';
import { SUPPLY_TIME } from '../../city/infos';
import { release } from '../../city/training';
import { emptyDwelling, emptyHarvester, employ } from '../../city/work';
import { addProperty, reward } from '../../goods';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const supplies = rowsOf<{ id: number; reward: readonly Goods[] }>('financialCentreReward');
/** How many supplies a role has taken. They come round again. */
const taken = new WeakMap<Store, number>();
const nextSupply = (store: Store): (typeof supplies)[number] => supplies[(taken.get(store) ?? 0) % supplies.length]!;

/**
 * What buildings have ready. Clients ask when they think that it is time, and again after a refusal, which therefore says
 * nothing.
 */
export const answers: Handlers = {
  CmdBaseBuildingProductGetReqMsg({ baseBuildingId }, { store }) {
    const row = buildingOf(store, baseBuildingId);
    switch (keyOf(row)) {
      case 'minju':
        addProperty(store, 'gold', emptyDwelling(store, row));
        return {};
      case 'zidongshougeji': {
        const { gold, isDouble } = emptyHarvester(store, row);
        addProperty(store, 'gold', gold);
        return { isDouble };
      }
    }
    if (!release(store, row)) throw new Refusal('');
    return {};
  },

  CmdBaseBuildingProductBatchGetReqMsg({ baseBuildingId }, { store }) {
    const camps = [...new Set(baseBuildingId)].map((id) => buildingOf(store, id));
    if (!camps.map((row) => release(store, row)).includes(true)) throw new Refusal('');
    return {};
  },

  CmdBaseDwellingsCorrectReqMsg({ tlCmdBaseDwellings }, { store }) {
    employ(store, tlCmdBaseDwellings);
    return {};
  },

  CmdFinancialRewardInfoReqMsg(_, { store }) {
    const bank = findBuilding(store, 'jinrongzhongxin');
    return { id: nextSupply(store).id, time: bank ? infoOf(store, bank, 'jinrongzhongxin').endTime : 0 };
  },

  CmdFinancialRewardReqMsg({ id }, { store }) {
    const bank = buildingOf(store, id);
    if (keyOf(bank) !== 'jinrongzhongxin' || infoOf(store, bank, 'jinrongzhongxin').endTime > now()) throw new Refusal('');
    const supply = nextSupply(store);
    taken.set(store, (taken.get(store) ?? 0) + 1);
    const time = now() + SUPPLY_TIME;
    setInfo(store, bank, 'jinrongzhongxin', { startTime: now(), endTime: time });
    return { id: nextSupply(store).id, time, ...reward(store, supply.reward) };
  },
};

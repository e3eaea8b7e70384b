import { now } from '../../../protocol';
import { luckOf } from '../../city/adornment';
import { buildingOf, findBuilding, keyOf } from '../../city/buildings';
import { nextSupply, supplyTime, takeSupply } from '../../city/supplies';
import { release } from '../../city/training';
import { emptyDwelling, emptyHarvester, employ } from '../../city/work';
import { addProperty, reward } from '../../goods';
import { Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** Its well tells of a lucky harvest, which one of so many is. */
const WELL = 121_001;
const HARVESTS = 10;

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
        const luck = Math.random() * HARVESTS < 1 ? luckOf(store) : undefined;
        addProperty(store, 'gold', Math.round(gold * (luck ?? 1)));
        return { isDouble, tlBaseBuildingType: luck ? [WELL] : [] };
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
    return { id: nextSupply(store).id, time: supplyTime(store) };
  },

  CmdFinancialRewardReqMsg({ id }, { store }) {
    const bank = findBuilding(store, 'jinrongzhongxin');
    if (BigInt(id) !== BigInt(bank?.id ?? 0) || supplyTime(store) > now()) throw new Refusal('');
    const goods = takeSupply(store);
    return { id: nextSupply(store).id, time: supplyTime(store), ...reward(store, goods) };
  },
};

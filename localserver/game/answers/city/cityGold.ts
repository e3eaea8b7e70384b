import { CmdBaseBuildingStatus } from '../../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { buildingOf, keyOf } from '../../city/buildings';
import { chargeOf } from '../../city/infos';
import { limits, noteFreeTaxes, SHAKES, shaken, taxes } from '../../city/taxes';
import { harvest } from '../../city/work';
import { GOLD, payDiamonds, reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';
import type { Store } from '../../Store';
import { countVideo } from '../../trade/videos';

const presents = rowsOf<{ id: number; baseBuildingRefId: number; rewards: GoodsList }>('timeChangeBuilding');

// ---- The harvester's drive ----

const HOUR = 3600;
const VIDEO_HOURS = 4;

const restOf = (store: Store): number => Math.max(0, chargeOf(store).endTime - now());

/** What brings gold besides the dwellings. */
export const answers: Handlers = {
  CmdBaseMoneyTreeInfoReqMsg(_, { store }) {
    const { gold, percentRate } = taxes(store);
    return { ...shaken(store), ...limits, basicGoldProduct: String(gold), percentRate };
  },

  CmdBaseMoneyTreeShakeReqMsg(_, { store }) {
    const today = shaken(store);
    const { hasFreeShakedTimes, hasShakedTimes } = today;
    if (hasShakedTimes >= SHAKES) throw new Refusal(keyed('limit_today'));
    // Nobody pays taxes where nobody lives
    const { gold } = taxes(store);
    if (!gold) throw new Refusal(keyed('closed'));
    const isFree = hasFreeShakedTimes < limits.freeTimesLimit;
    if (!isFree) {
      const prices = settingOf('moneyTreeProductConsume');
      payDiamonds(store, prices[hasShakedTimes - hasFreeShakedTimes] ?? prices.at(-1)!);
    }
    today.hasShakedTimes++;
    if (isFree) today.hasFreeShakedTimes++;
    noteFreeTaxes(store);
    return { ...today, ...limits, ...reward(store, [{ refId: GOLD, number: gold }]) };
  },

  CmdBaseHarversterInfoReqMsg: (_, { store }) => ({ restSeconds: restOf(store) }),

  /** A charge is as long as the harvester's level allows, a video adds to what is left. */
  CmdBaseHarvesterChargeReqMsg({ baseHasvesterId, isWatchAD }, { store }) {
    const harvester = buildingOf(store, baseHasvesterId);
    if (keyOf(harvester) !== 'zidongshougeji') throw new Refusal(keyed('no_such'));
    const rest = restOf(store);
    const whole = settingOf('harvesterUpgradeTimeInc') * harvester.level * HOUR;
    if (isWatchAD) countVideo(store, 'charge_harvester');
    else if (rest >= whole) throw new Refusal(keyed('too_early'));
    const restSeconds = isWatchAD ? rest + VIDEO_HOURS * HOUR : whole;
    // What has come in before fits as usual
    harvest(store);
    chargeOf(store).endTime = now() + restSeconds;
    harvest(store);
    return { restSeconds };
  },

  /** What a building gives when an era begins. */
  CmdBaseBuildingTimeChangeReqMsg({ baseBuildingId }, { store }) {
    const { CmdBaseBuildingStatus_Perfect: status, CmdBaseBuildingStatus_Present: waiting } = CmdBaseBuildingStatus;
    const row = store.get('CmdBaseBuilding', String(baseBuildingId));
    const era = store.get('CmdPlayer')!.socialTimes;
    const present = presents.find(({ baseBuildingRefId, id }) => id === era && baseBuildingRefId === row?.refId);
    if (row?.status !== waiting || !present) throw new Refusal(keyed('no_such'));
    store.put('CmdBaseBuilding', { status }, baseBuildingId);
    return reward(store, present.rewards);
  },
};

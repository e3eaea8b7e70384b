import { CmdBaseBuildingStatus } from '../../../../src/netProto/CmdInterface';
import { rowsOf } from '../../../tables';
import { isIntact } from '../../city/buildings';
import { grant } from '../../goods';
import { eraBefore, rise } from '../../player/levels';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { chapterOf } from '../../tasks/tasks';

const presents = rowsOf<{ id: number; baseBuildingRefId: number }>('timeChangeBuilding');

/** Of each kind that has a present for the era, the least building hands it out: until then it does no work. */
function wrapPresents(store: Store, era: number): void {
  for (const { baseBuildingRefId } of presents.filter(({ id }) => id === era)) {
    const all = store.rows('CmdBaseBuilding').filter((row) => row.refId === baseBuildingRefId && isIntact(row));
    const [least] = all.toSorted((a, b) => a.level - b.level);
    if (least) store.put('CmdBaseBuilding', { status: CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present }, least.id);
  }
}

export const answers: Handlers = {
  /** The player enters the next era. What he has learned meanwhile takes him further at once. */
  CmdPlayerSocialTimesUpReqMsg(_, { store }) {
    const next = eraBefore(store);
    if (!next) throw new Refusal(keyed('closed'));
    store.put('CmdPlayer', { socialTimes: next.id });
    grant(store, next.levelUpReward);
    rise(store);
    wrapPresents(store, next.id);
    return { cmdGoodsList: { tlCmdGoods: next.levelUpReward }, cmdTaskPlayerTimeChange: chapterOf(store) };
  },
};

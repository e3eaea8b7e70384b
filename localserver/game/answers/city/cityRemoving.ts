import type { CmdBaseBuilding } from '../../../../src/netProto/messages';
import { itemsToRaise } from '../../../../src/script/model/city/decorationLevels';
import { GoodsType2, type2Of } from '../../../../src/script/ref/goodsTypes';
import { rowsOf } from '../../../tables';
import { infoOf, isIntact, keyOf, kinds, soldiers } from '../../city/buildings';
import { itemFor } from '../../city/placing';
import { cancelTraining, dismiss, remove } from '../../city/removing';
import { employBest, harvest } from '../../city/work';
import { grant, held, takeItem } from '../../goods';
import { keyed, lacking, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

/** How many of an item make one of the next level. */
const needed = new Map(rowsOf<{ id: number; number: number }>('itemCompose').map(({ id, number }) => [id, number]));

/** Rubbish, and the injured dragon. */
const UNWANTED = ['yiduilaji', 'shoushangdejulong'];

/** It can be placed again. One that is still locked stays. */
function packRelic(store: Store, row: CmdBaseBuilding): void {
  if (!isIntact(row)) throw new Refusal(keyed('closed'));
  grant(store, [{ refId: itemFor(row.refId, row.level), number: 1 }]);
}

function tearDown(store: Store, row: CmdBaseBuilding): void {
  const isFree = kinds.get(row.refId)?.delete === 1 || UNWANTED.includes(keyOf(row) ?? '');
  const isTraining = row.cmdBaseBuildingInfo?.clazz === 'CmdCampInfo' && infoOf(store, row, 'bingying').tlSoldierId.length > 0;
  if (!isFree || isTraining) throw new Refusal(keyed(isTraining ? 'busy' : 'no_such'));
}

/** What players take away. */
export const answers: Handlers = {
  CmdBaseBuildingDestroyReqMsg({ baseBuildingId }, { store }) {
    const row = store.get('CmdBaseBuilding', String(baseBuildingId));
    if (!row) throw new Refusal(keyed('no_such'));
    if (soldiers.has(row.refId)) {
      dismiss(store, [row]);
      return {};
    }
    const isDwelling = keyOf(row) === 'minju';
    if (type2Of(row.refId) === GoodsType2.relic) packRelic(store, row);
    else tearDown(store, row);
    if (isDwelling) harvest(store);
    remove(store, [row]);
    if (isDwelling) employBest(store);
    return {};
  },

  CmdBaseBuildingCancelProductSoldierReqMsg(trainee, { store }) {
    cancelTraining(store, [trainee]);
    return {};
  },

  CmdDecorateBuildingDeleteReqMsg({ buildingId }, { store }) {
    if (!store.get('CmdDecorateBuilding', String(buildingId))) throw new Refusal(keyed('no_such'));
    store.remove('CmdDecorateBuilding', { id: buildingId }, buildingId);
    return {};
  },

  /** They go back into the bag. */
  CmdDecorateBuildingRecycleReqMsg({ tlDecorateBuildingId }, { store }) {
    const rows = [...new Set(tlDecorateBuildingId)].map((id) => store.get('CmdDecorateBuilding', String(id)));
    const goods = rows.map((row) => ({ refId: row ? itemFor(row.refId, row.level) : 0, number: 1 }));
    if (!rows.length || goods.some(({ refId }) => !refId)) throw new Refusal(keyed('no_such'));
    if (rows.some((row) => row?.continueTime)) throw new Refusal(keyed('stays_there'));
    for (const row of rows) store.remove('CmdDecorateBuilding', { id: row!.id }, row!.id);
    grant(store, goods);
    return {};
  },

  CmdDecorateBuildingLevelUpReqMsg({ decorateBuildingId }, { store }) {
    const row = store.get('CmdDecorateBuilding', String(decorateBuildingId));
    const count = row && needed.get(itemFor(row.refId, row.level));
    if (!row || !count) throw new Refusal(keyed('max_level'));
    const ownedOf = (level: number): number => held(store, itemFor(row.refId, level));
    const taken = itemsToRaise(row.level, count, ownedOf);
    if (!taken) throw new Refusal(lacking(itemFor(row.refId, row.level)));
    for (const [level, number] of taken) takeItem(store, itemFor(row.refId, level), number);
    store.put('CmdDecorateBuilding', { level: row.level + 1 }, row.id);
    return {};
  },
};

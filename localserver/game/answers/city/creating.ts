import { Offer } from '../../../../src/script/ref/goodsTypes';
import type { BaseBuildingType } from '../../../../src/script/ref/rows/town';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { rowsOf } from '../../../tables';
import { addBuilding, addSoldier, kinds, levelOf } from '../../city/buildings';
import { noteLevels } from '../../city/found';
import { itemFor } from '../../city/placing';
import { checkCells, train } from '../../city/recruiting';
import { employBest } from '../../city/work';
import { addProperty, pay, takeItem } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const soldierItems = new Map(
  rowsOf<{ id: number; effect: GoodsList }>('itemSoldier').map(({ effect, id }) => [id, effect[0]!.refId]),
);

const refuse = (key: string, ...values: number[]): never => {
  throw new Refusal(keyed(key, ...values));
};

/** A kind that the player may choose now. */
function kindOf(store: Store, refId: number, isDecoration = false): BaseBuildingType {
  const kind = kinds.get(refId);
  if (!kind?.buildListShowType || (kind.buildListShowType === Offer.decoration) !== isDecoration) return refuse('no_such');
  const [needed] = kind.condition;
  if (needed && store.get('CmdPlayer')!.level < needed.number) return refuse('need_level', needed.number);
  const count = store.rows('CmdBaseBuilding').filter((row) => row.refId === refId).length;
  return kind.maxCount >= 0 && count >= kind.maxCount ? refuse('no_such') : kind;
}

/** What players place in their cities, and whom they have trained there. */
export const answers: Handlers = {
  CmdBaseBuildingBuildReqMsg({ cmdBaseBuildingLocation, level, refId }, { store }) {
    const kind = kindOf(store, refId);
    checkCells(store, [{ ...cmdBaseBuildingLocation, refId }]);
    const { buildCondition, consume = [], exp } = levelOf(refId, level) ?? refuse('no_such');
    if (kind.buildListShowType === Offer.fromItems) takeItem(store, itemFor(refId, level), 1);
    else {
      const tech = buildCondition?.[0];
      if (level > 1 && (!tech || (store.get('CmdTech', String(tech.refId))?.level ?? 1) < tech.number)) refuse('no_such');
      pay(store, consume);
    }
    addBuilding(store, refId, level, cmdBaseBuildingLocation);
    addProperty(store, 'exp', exp);
    if (kind.key === 'minju') employBest(store);
    noteLevels(store);
    return {};
  },

  CmdDecorateBuildingBuildReqMsg({ cmdBaseBuildingLocation, isConsumeGold, level, refId }, { store }) {
    kindOf(store, refId, true);
    checkCells(store, [{ ...cmdBaseBuildingLocation, refId }]);
    if (!isConsumeGold) takeItem(store, itemFor(refId, level), 1);
    else if (level === 1) pay(store, levelOf(refId, 1)?.consume ?? []);
    else refuse('no_such');
    addBuilding(store, refId, level, cmdBaseBuildingLocation);
    return {};
  },

  CmdItemProduceSoldierReqMsg({ num, refId, tlCmdBaseBuildingLocation }, { store }) {
    const soldier = soldierItems.get(refId) ?? refuse('no_such');
    const cells = tlCmdBaseBuildingLocation.slice(0, num);
    if (cells.length < num) refuse('no_room');
    checkCells(
      store,
      cells.map((cell) => ({ ...cell, refId: soldier })),
    );
    takeItem(store, refId, num);
    for (const cell of cells) addSoldier(store, soldier, cell);
    noteLevels(store);
    return {};
  },

  CmdBaseBuildingProductSoldierReqMsg({ baseBuildingId, cmdBaseBuildingLocation: cell }, { store }) {
    train(store, [{ baseBuildingId, cell }]);
    return {};
  },

  CmdBaseSoldierBatchProductReqMsg({ tlCmdBaseSoldierCreate }, { store }) {
    const orders = tlCmdBaseSoldierCreate.flatMap(({ baseBuildingId, cmdBaseBuildingLocation }) =>
      cmdBaseBuildingLocation.map((cell) => ({ baseBuildingId, cell })),
    );
    train(store, orders);
    return {};
  },
};

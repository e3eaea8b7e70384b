/*
 * Trains soldiers, either one in a single building or one in each of several buildings at once.
 * For one, orderSoldier checks the building and returns an order without sending it, and recruit
 * sends it. For many, recruitEverywhere sorts the camps, picks the least busy with leastBusy, lets
 * plan turn them into orders within gold and space, and sends these as one batch. While it runs,
 * plan marks cells in the city's shared mainCityHelp and clears them before it returns.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { FW } from '../../../framework/FW';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import type { Id } from '../../model/city/rows';
import type { Soldier } from '../../ref/rows/army';
import { sortBy } from '../../utils/sortBy';
import type { MainCity } from '../mainCity/MainCity';
import { campOf, getCamps, levelRowOf, queueOf, rankOf } from './entries';
import type { Camp } from './entries';

interface Cell {
  readonly x: number;
  readonly y: number;
}

/** Of soldiers who go into the soldier store at once. */
const STORE: Cell = { x: -1, y: -1 };

/**
 * Takes the first product of the row for the camp's level. Undefined if that row, its products or
 * the soldier is missing.
 */
export function soldierOf(camp: Camp): Soldier | undefined {
  const refId = levelRowOf(camp)?.product?.[0]?.refId;
  return refId === undefined ? undefined : Game.RefMgr.RefSoldier.getData(refId, false);
}

/**
 * A total of 10 with 7 in training leaves 3. Without a level row the total counts as 0, so the
 * camp appears full.
 */
const roomOf = (camp: Camp): number => (levelRowOf(camp)?.totalProduct ?? 0) - queueOf(camp);
const isAtWork = ({ row }: Camp): boolean => row.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect;

/** A free cell beside the building. */
function cellFor(city: MainCity, { row }: Camp, soldier: Soldier): Cell | undefined {
  const { x, y } = row.cmdBaseBuildingLocation;
  const cell = city.cells.getCanCreateBuildingGridPos(x, y, soldier.id);
  return cell && { x: cell.x, y: cell.y };
}

/**
 * Returns undefined so that a caller can show the reason and give up in one statement.
 */
function refuse(reason: string): undefined {
  Game.showTip(reason);
}

/** One soldier more for a building. */
export interface Order {
  readonly baseBuildingId: number;
  readonly cmdBaseBuildingLocation: Cell;
}

/** Nothing if the building can't train one now, which the player is told. */
export function orderSoldier(city: MainCity, id: Id): Order | undefined {
  const camp = campOf(id);
  // The one refusal made here without a tip: there is no such building.
  if (!camp) return undefined;
  if (roomOf(camp) <= 0) return refuse(FW.G_W('训练队列已满'));
  const soldier = soldierOf(camp);
  if (!soldier) return refuse(FW.G_W('找不到士兵配置'));
  // A soldier whose type has automatic store places left needs no free cell, so a crowded city
  // doesn't stop him.
  const isStored = Game.ModelMgr.ModelBaseBuilding.getBuildSoldierStoreAutoCount(soldier.type) > 0;
  const cell = isStored ? STORE : cellFor(city, camp, soldier);
  if (!cell) return refuse(FW.G_W('已经没有空闲位置'));
  // Only the first price counts; a soldier without one is free.
  const [price] = soldier.consume;
  if (price && !Game.CtrlMgr.CtrlCommon.checkPropertyOKById(price.number, price.refId, true)) return undefined;
  return { baseBuildingId: Number(id), cmdBaseBuildingLocation: cell };
}

/** False when the server refuses. */
export async function recruit(order: Order): Promise<boolean> {
  Game.CtrlMgr.CtrlPlayer.showPropertyChange('exp');
  const answer = await Game.AppNetwork.send('CmdBaseBuildingProductSoldierReqMsg', order);
  showNews(answer);
  return !!answer;
}

/** What has changed for kinds of buildings. */
function showNews(answer: { readonly tlBaseBuildingType: readonly number[] } | undefined): void {
  // Not awaited, so the tips don't hold up the caller's result.
  if (answer?.tlBaseBuildingType.length) void Game.CtrlMgr.CtrlMainCity.showBuildingTips(answer.tlBaseBuildingType);
}

// ---- Everywhere at once ----

const isAir = ({ kind }: Camp): boolean => kind.key === 'kongjunjidi';

/** Those that have as many soldiers in training as the one with the most room; nobody if all are full. */
function leastBusy(camps: readonly Camp[]): readonly Camp[] {
  // With queues of 2 out of 10, 2 out of 6 and 5 out of 12, the rooms are 8, 4 and 7. The first
  // camp has the most room, so the camps with 2 in training are chosen: the first and the second,
  // though the third has more room than the second.
  const free = camps.filter((camp) => isAtWork(camp) && roomOf(camp) > 0);
  // Sorts a copy, so that the order of the free camps stays as it was given.
  const [first] = sortBy([...free], (camp) => [-roomOf(camp)]);
  return first ? free.filter((camp) => queueOf(camp) === queueOf(first)) : [];
}

/** One soldier more for each of these camps, as far as gold and cells go; nothing if the player knows that he has no gold. */
function plan(city: MainCity, camps: readonly Camp[]): Order[] | undefined {
  // A copy, because it is counted down below and the model's own numbers must not change before
  // the server has agreed.
  const places = { ...Game.ModelMgr.ModelBaseBuilding.getTmBuildSoldierStoreAuto() };
  let gold: string | number = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gold ?? '0';
  const orders: Order[] = [];
  try {
    for (const camp of camps) {
      const soldier = soldierOf(camp);
      if (!soldier) continue;
      const isStored = !!places[soldier.type];
      const cell = isStored ? STORE : cellFor(city, camp, soldier);
      // Skips only this camp; a later one may still find a cell or go into the store.
      if (!cell) continue;
      const price = soldier.consume[0]?.number;
      if (price && !BigNumberUtil.isGreaterThan(gold, price)) {
        Game.showTip(FW.G_W('金币不足，无法继续征兵'));
        // Orders already paid for in the plan still go out. Undefined, unlike an empty list, tells
        // the caller that the player has had his tip.
        return orders.length ? orders : undefined;
      }
      // A running balance: 250 gold at a price of 100 leaves 150, then 50, and the third soldier
      // is refused.
      gold = BigNumberUtil.minus(gold, price);
      // Uses up one store place. With 1 left, the first soldier of the type goes into the store
      // and the next needs a cell.
      if (isStored) places[soldier.type]!--;
      else city.mainCityHelp.pushTempBaseBuild({ refId: soldier.id, ...cell });
      orders.push({ baseBuildingId: Number(camp.row.id), cmdBaseBuildingLocation: cell });
    }
  } finally {
    // Runs on every way out, also after an early return or an error, so no planned soldier stays
    // behind as a temporary building.
    city.mainCityHelp.clearTempBaseBuild();
  }
  return orders;
}

/** Answers how many soldiers have begun to train. */
export async function recruitEverywhere(city: MainCity): Promise<number> {
  if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('yijianzhaomu', true)) return 0;
  const camps = getCamps();
  if (!camps.length) {
    Game.showTip(FW.G_W('没有可招募兵营的建筑'));
    return 0;
  }
  // getCamps puts the best first, so the last camp has the lowest level, and its price stands for
  // the cheapest. This must be read before the camps are sorted anew below.
  const cheapest = soldierOf(camps.at(-1)!)?.consume[0];
  if (cheapest && !Game.CtrlMgr.CtrlCommon.checkPropertyOKById(cheapest.number, cheapest.refId, true)) return 0;
  if (!Game.ModelMgr.ModelSoldier.productLock) return 0;

  // The result is not used: this relies on sortBy reordering the array itself. The new order
  // decides who gets the gold first: a camp with 1 in training goes before one with 2, whatever
  // their levels.
  sortBy(camps, (camp) => [queueOf(camp), rankOf(camp), -camp.level]);
  // Air bases are compared only among themselves, so the queues on one side don't keep the other
  // from being chosen.
  const groups = [leastBusy(camps.filter((camp) => !isAir(camp))), leastBusy(camps.filter(isAir))];
  // Filters the sorted list instead of joining the groups, which would lose the order across both.
  const chosen = camps.filter((camp) => groups.some((group) => group.includes(camp)));
  const orders = plan(city, chosen);
  if (!orders?.length) {
    const isRoom = groups.every(({ length }) => length);
    // Undefined orders mean that plan has already shown a tip. With an empty list, both groups
    // having camps points to a lack of cells; otherwise at least one group had no free building.
    if (orders) Game.showTip(isRoom ? FW.G_W('已经没有空闲位置') : FW.G_W('已经没有空闲建筑'));
    return 0;
  }
  // The batch message takes a list of cells for each building, so the single cell is wrapped.
  const tlCmdBaseSoldierCreate = orders.map((order) => ({ ...order, cmdBaseBuildingLocation: [order.cmdBaseBuildingLocation] }));
  const answer = await Game.AppNetwork.send('CmdBaseSoldierBatchProductReqMsg', { tlCmdBaseSoldierCreate });
  if (!answer) return 0;
  Game.showTip(FW.G_W('一键招募成功'));
  showNews(answer);
  return orders.length;
}

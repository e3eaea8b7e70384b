import { beforeEach, expect, it } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame, reconnect, sleep } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { Game } from '../../../../src/script/Game';
import { EPIC_WILD_FRAGMENT, GOLD_CHEST, LEGENDARY_WILD_FRAGMENT, MARCHING_ORDERS } from '../../goods';
import { PALACE_BOX, RATIONS, SOLDIER_ITEM } from '../../goods';

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  for (const refId of [RATIONS, GOLD_CHEST, PALACE_BOX, MARCHING_ORDERS, SOLDIER_ITEM])
    game.player.put('CmdItem', { refId, number: 12 }, refId);
  await until(() => Game.ModelMgr.ModelItem.getItemCountById(SOLDIER_ITEM) === 12);
});

const use = async (refId: number, num: number) =>
  (await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num }))?.cmdGoodsList?.tlCmdGoods.map((each) => [
    each.refId,
    each.number,
  ]);
const left = (refId: number): number => Game.ModelMgr.ModelItem.getItemCountById(refId);

it('gives what the tables say for used items, and takes these', async () => {
  const { ModelPlayer } = Game.ModelMgr;
  game.player.put('CmdPlayer', { level: 12, gold: '0' });
  expect(await use(RATIONS, 2)).toEqual([[15, 40]]);
  expect(await use(GOLD_CHEST, 3)).toEqual([[12, 300_000]]);
  expect([left(RATIONS), left(GOLD_CHEST), ModelPlayer.getCmdPlayer()!.gold]).toEqual([10, 9, '300000']);
  expect(await use(MARCHING_ORDERS, 1)).toBeUndefined();
  expect(Game.CtrlMgr.CtrlUtil.checkUseAddMarchTips()).toBe(false);
});

it('has one more army offered anew to whose last one ran out while he was away', async () => {
  await use(MARCHING_ORDERS, 1);
  await reconnect(game, () => sleep(3 * 3600_000));
  expect(Game.CtrlMgr.CtrlUtil.checkUseAddMarchTips()).toBe(true);
});

it.each([
  { refId: RATIONS, num: 13 },
  { refId: RATIONS, num: 0 },
  { refId: RATIONS, num: -1 },
  // He needs a place in the city
  { refId: SOLDIER_ITEM, num: 1 },
])('takes nothing for $num of $refId, which can’t be used so', async ({ refId, num }) => {
  expect(await use(refId, num)).toBeUndefined();
  expect(left(refId)).toBe(12);
});

it('has the best of a box in every tenth one', async () => {
  const qualityOf = (refId: number): number => Game.RefMgr.RefItem.getData(refId)!.quality;
  const best = Math.max(...Game.RefMgr.RefItemTreasurePro.get(PALACE_BOX)!.map(({ data }) => qualityOf(data.refId)));
  await use(PALACE_BOX, 9);
  expect((await Game.AppNetwork.send('CmdItemBoxCertainlyRewardNumReqMsg', { refId: PALACE_BOX }))?.times).toBe(1);
  const [found] = (await use(PALACE_BOX, 1))![0]!;
  expect([qualityOf(found!), left(found!) > 0]).toEqual([best, true]);
});

it('now and then makes several better fragments at once', async () => {
  const merge = () => Game.AppNetwork.send('CmdItemFragmentComposeReqMsg', { refId: EPIC_WILD_FRAGMENT });
  const needed = Game.RefMgr.RefItemFragmentCompose.getData(EPIC_WILD_FRAGMENT)!.consumeBaseGoods[0]!.number;
  let made = 0;
  let isLucky = false;
  while (!isLucky) {
    game.player.put('CmdItem', { refId: EPIC_WILD_FRAGMENT, number: needed }, EPIC_WILD_FRAGMENT);
    const { cmdGoodsList, crit, result } = (await merge())!;
    const number = result ? cmdGoodsList!.tlCmdGoods[0]!.number : 0;
    expect([crit, result]).toEqual([number > 1, number > 0]);
    made += number;
    isLucky = crit;
  }
  expect(left(LEGENDARY_WILD_FRAGMENT)).toBe(made);
});

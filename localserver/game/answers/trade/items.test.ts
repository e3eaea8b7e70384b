import { beforeEach, expect, it } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { Game } from '../../../../src/script/Game';

const RATIONS = 500_108;
const GOLD_CHEST = 500_106;
const PALACE_BOX = 504_014;
const ONE_MORE_MARCH = 500_101;
const SOLDIER = 510_001;

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  for (const refId of [RATIONS, GOLD_CHEST, PALACE_BOX, ONE_MORE_MARCH, SOLDIER])
    game.player.put('CmdItem', { refId, number: 12 }, refId);
  await until(() => Game.ModelMgr.ModelItem.getItemCountById(SOLDIER) === 12);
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
  expect(await use(ONE_MORE_MARCH, 1)).toBeUndefined();
  expect(Game.CtrlMgr.CtrlUtil.checkUseAddMarchTips()).toBe(false);
});

it.each([
  { refId: RATIONS, num: 13 },
  { refId: RATIONS, num: 0 },
  { refId: RATIONS, num: -1 },
  // He needs a place in the city
  { refId: SOLDIER, num: 1 },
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

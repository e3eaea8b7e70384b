/*
 * Plays both ways of shortening training through the panels and checks them against the store of
 * the local server. Each case enters the game, is given 10,000 diamonds, puts three soldiers into
 * a camp with `train`, and taps its way from the list to the popup. What the popup promised is
 * then compared with what the store or the player's model holds. The second case goes on to cancel
 * the training of someone who waits.
 */
import { beforeEach, expect, it } from 'vitest';
import { addSoldier, findBuilding, infoOf, setInfo, STORED } from '../../../../../localserver/game/city/buildings';
import { trainingLeft } from '../../../../../localserver/game/city/training';
import { grant } from '../../../../../localserver/game/goods';
import type { Store } from '../../../../../localserver/game/Store';
import { now } from '../../../../../localserver/protocol';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../netProto/CmdInterface';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelTip } from '../../tip/boxes/PanelTip';
import { PanelProSpeedUpNew } from './PanelProSpeedUpNew';
import { PanelSpeedUpByDiamondBase } from './PanelSpeedUpByDiamondBase';
import { PanelSpeedUpByItemBase } from './PanelSpeedUpByItemBase';

/** Trains for long. */
const KNIGHT = 200_009;
/**
 * `building` is the status of a soldier in training, `remaining` the one he has when it is over.
 */
const { building, remaining } = CmdSoldierStatus;
/**
 * The id of diamonds serves twice: as goods to grant, and as the property of the player that
 * `diamonds` reads.
 */
const [DIAMOND, WHISTLE] = [11, 500_201];

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
  client.player.change(() => grant(store, [{ refId: DIAMOND, number: 10_000 }]));
});

const row = (id: number) => store.get('CmdBaseBuilding', String(id))!;
const statusOf = (id: number) => store.get('CmdSoldier', String(id))?.status;
const diamonds = (): number => Game.ModelMgr.ModelPlayer.getNumPropertyById(DIAMOND);

/**
 * Writes three knights straight into the store, without a request for training. The first of them
 * trains from now on, and the other two wait for their turn.
 */
async function train(): Promise<{ camp: number; trainees: number[] }> {
  const made = client.player.change(() => {
    const camp = Number(findBuilding(store, 'bingying')!.id);
    const trainees = [1, 2, 3].map(() => addSoldier(store, KNIGHT, STORED, { status: building }));
    setInfo(store, row(camp), 'bingying', { tlSoldierId: trainees, startTime: now() });
    return { camp, trainees };
  });
  // Gives the client time to hear of the change before a panel reads its models.
  await advance(50);
  return made;
}

it('ends the training of all for diamonds, each at its own price', async () => {
  const { camp, trainees } = await train();
  // Priced one by one before the list opens. The sum of three prices needn't equal one price for
  // the summed time, and the popup must show the former.
  const prices = trainingLeft(store, row(camp)).map((left) => Game.ModelMgr.ModelSpeedUp.calcSpeedUpCostDiamond(left, 1));
  const before = diamonds();
  void Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(camp);
  await tap((await panel(PanelProSpeedUpNew)).com, '按钮_全体加速');
  const { com } = await panel(PanelSpeedUpByDiamondBase);
  const price = Number(com.tm('按钮_立即完成', '文本_需要数量').text);
  expect(price).toBe(prices.reduce((sum, each) => sum + each));
  await tap(com, '按钮_立即完成');
  await until(() => client.tips.includes('加速成功'));
  // The list has nobody left to show
  await until(() => FW.GamePanelMgr.isNoPanel());
  // All three have finished, and the balance has fallen by exactly the price that was shown.
  expect([trainees.map(statusOf), before - diamonds()]).toEqual([[remaining, remaining, remaining], price]);
});

it('shortens the training of the first one with as many items as the player has', async () => {
  const { camp, trainees } = await train();
  client.player.change(() => grant(store, [{ refId: WHISTLE, number: 2 }]));
  await advance(50);
  // Opened with a soldier's id, where the case above passes the camp's; the panel takes either.
  void Game.CtrlMgr.CtrlUI.showPanelProSpeedUp(trainees[0]!);
  await tap((await panel(PanelProSpeedUpNew)).com, '按钮_加速');
  const { com } = await panel(PanelSpeedUpByItemBase);
  // The training takes longer than two items save, so the suggestion stops at the 2 that are
  // owned. Ten minutes for both make 300 seconds each.
  expect([com.tm('组件_数量选择').getSelectCount(), com.tm('文本_加速时间').text]).toEqual([2, '00:10:00']);
  await tap(com, '按钮_使用');
  await until(() => client.tips.includes('加速成功'));
  const { tlCmdBuffSystem, tlSoldierId } = infoOf(store, row(camp), 'bingying');
  const saved = tlCmdBuffSystem.map(({ value }) => value);
  // The camp keeps the saved time as a buff, 2 × 300 = 600, written as a string. The soldiers are
  // all still in the queue, and the used-up item stays in the store with the number 0.
  expect([saved, tlSoldierId, store.get('CmdItem', String(WHISTLE))?.number]).toEqual([['600'], trainees, 0]);

  // Only one who trains now can be sped up alone; one who waits can still be sent away
  const { com: list } = await panel(PanelProSpeedUpNew);
  // Row 0 is the one who trains, so row 1 is the first who waits.
  const second = list.tm('list').itemAt(1) as ViewAt<'ui://speedUp/组件_生产加速_士兵'>;
  await tap(second);
  expect(list.tmc('加速').selectedPage).toBe('no');
  await tap(second, '按钮_取消加速');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => infoOf(store, row(camp), 'bingying').tlSoldierId.length === 2);
  // Only the middle one has gone, and the others keep their order.
  expect(infoOf(store, row(camp), 'bingying').tlSoldierId).toEqual([trainees[0], trainees[2]]);
});

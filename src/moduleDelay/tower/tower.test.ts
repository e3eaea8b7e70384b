import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding, addSoldier } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { CHEST, isOf, mark, MONSTER, start, TAKEN, towerOf } from '../../../localserver/game/contests/climb';
import { tap, until } from '../../../tests/kit';
import { leaveBattle, sendArmy } from '../../../tests/kit/decidedFights';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { FW } from '../../framework/FW';
import type { CmdTowerBlock } from '../../netProto/messages';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { Floor } from './Floor';
import { PanelTower } from './PanelTower';
import { PanelTowerBlockInfo } from './PanelTowerBlockInfo';
import { PanelTowerDegree } from './PanelTowerDegree';
import { PanelTowerShop } from './PanelTowerShop';
import { PanelTowerShopBuy } from './PanelTowerShopBuy';

const TOWER = 110_008;
const [RECRUIT, LEGEND] = [200_001, 200_012];
/** Has a monster, a chest and a blessing in its first sections. */
const CHANCE = 0.5;

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  player.change(() => {
    const { store } = player;
    store.put('CmdPlayer', { level: 17, exploit: 120 });
    addBuilding(store, TOWER, 1, freeCell(store, TOWER));
  });
});

const visit = async () => (await Game.CtrlMgr.getCtrlTower())!.checkShowPanelTower();
const blocks = (): readonly CmdTowerBlock[] => towerOf(game.player.store).tlCmdTowerBlock;

/** Begins a climb that is always alike, and goes up some blocks by their places. */
async function climb(...places: number[]): Promise<PanelTower> {
  const { store } = game.player;
  const random = vi.spyOn(Math, 'random').mockReturnValue(CHANCE);
  start(store, 1);
  random.mockRestore();
  for (const place of places) mark(store, blocks()[place]!, TAKEN);
  await visit();
  const tower = await panel(PanelTower);
  await settled();
  return tower;
}

/** By its row from the lowest section up. */
function itemAt({ com }: PanelTower, section: number, index: number) {
  const rows = com.tm('组件_层', 'list');
  const row = rows.itemAt(rows.numItems - 1 - section) as ViewAt<'ui://tower/组件_通天塔_行'>;
  return row.tm('list').itemAt(index) as ViewAt<'ui://tower/组件_通天塔_格'>;
}

const statesIn = (tower: PanelTower, section: number, count: number): string[] =>
  Array.from({ length: count }, (_, i) => itemAt(tower, section, i).tmc('状态').selectedPage);
const isStill = ({ com }: PanelTower): boolean => com.tmc('表现中').selectedPage === '否';

async function take(tower: PanelTower, section: number, index: number): Promise<void> {
  await tap(itemAt(tower, section, index));
  const card = (await panel(PanelTowerBlockInfo)).com;
  await tap(card.tm('组件_弹窗'), card.tm('组件_弹窗').tmc('怪').selectedPage === '是' ? '按钮_攻击' : '按钮_前往');
}

it('asks how hard the climb shall be, once', async () => {
  await visit();
  const { com } = await panel(PanelTowerDegree);
  await tap(com.tm('list').itemAt(1)!);
  await tap((await panel(PanelTip)).com, '按钮_确定');
  const tower = await panel(PanelTower);
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelTowerDegree));
  expect([tower.com.tm('文本_难度').text, statesIn(tower, 1, 2), statesIn(tower, 2, 3)]).toEqual([
    'Normal',
    ['可以打', '可以打'],
    ['没到', '没到', '没到'],
  ]);
  await tower.closePanel();
  await visit();
  expect(FW.GamePanelMgr.getRunningGamePanel()).toBeInstanceOf(PanelTower);
});

it('goes up to what the player takes, and passes by all else', async () => {
  const tower = await climb();
  const [first, second] = blocks();
  // Whatever lies there is a chest now
  for (const block of [first!, second!]) mark(game.player.store, { ...block, towerType: 11 }, 0);
  await tower.closePanel();
  await visit();
  const again = await panel(PanelTower);
  await settled();
  await take(again, 1, 1);
  await panel(PanelShowReward);
  expect(isOf(blocks()[1]!, CHEST)).toBe(true);
  expect([statesIn(again, 1, 2), statesIn(again, 2, 3), isStill(again)]).toEqual([
    ['消失', '停这里'],
    ['没到', '可以打', '可以打'],
    true,
  ]);
});

it('shows what was in a chest also to whoever leaves on the way to it', async () => {
  const tower = await climb();
  for (const block of blocks().slice(0, 2)) mark(game.player.store, { ...block, towerType: 11 }, 0);
  await tower.closePanel();
  await visit();
  const again = await panel(PanelTower);
  await settled();
  const shown = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  await take(again, 1, 1);
  await until(() => !isStill(again));
  expect(shown).not.toHaveBeenCalled();
  await again.closePanel();
  await settled();
  expect(shown).toHaveBeenCalledOnce();
});

it('lets the fallen rise a few times', async () => {
  const { player, tips } = game;
  player.change(() => addSoldier(player.store, RECRUIT, freeCell(player.store, RECRUIT)));
  const tower = await climb();
  mark(player.store, { ...blocks()[0]!, towerType: 1, soldierType: 1 }, 0);
  await tower.closePanel();
  await visit();
  const again = await panel(PanelTower);
  await settled();
  const fall = async (): Promise<void> => {
    await take(again, 1, 0);
    await sendArmy();
    await leaveBattle();
  };
  await fall();
  expect(itemAt(again, 1, 0).tmc('复活').selectedPage).toBe('是');
  await take(again, 1, 1);
  await until(() => tips.includes('已阵亡，需要复活后才能继续战斗'));
  for (const left of [2, 1, 0]) {
    await tap(itemAt(again, 1, 0), '按钮_复活');
    await until(() => again.com.tm('文本_次数').text === `${left}`);
    expect(FW.GamePanelMgr.getRunningGamePanel()).toBe(again);
    expect(itemAt(again, 1, 0).tmc('状态').selectedPage).toBe('可以打');
    await fall();
  }
  await tap(itemAt(again, 1, 0), '按钮_复活');
  expect(tips.at(-1)).toBe('复活次数已用完');
});

it('leads from the last block of a floor to the next one, also when the server was silent at first', async () => {
  const { player, server, tips } = game;
  player.change(() => {
    for (let i = 0; i < 5; i++) addSoldier(player.store, LEGEND, freeCell(player.store, LEGEND));
  });
  const tower = await climb(0, 2, 5, 7, 10, 12, 15, 17, 20);
  expect(isOf(blocks().at(-1)!, MONSTER)).toBe(true);
  await take(tower, 10, 0);
  server.misbehaviour.refuse = { name: 'CmdTowerInfoReqMsg', content: 'Later' };
  await sendArmy();
  await leaveBattle();
  await until(() => tips.includes('Later'));
  // He is back on his block
  await until(() => isStill(tower) && tower.com.tm('组件_层', '组件_通用_行军').visible);
  expect(tips).toEqual(['恭喜通关the Ivy Stairs', 'Later']);
  await settled();
  server.misbehaviour.refuse = undefined;
  await tap(itemAt(tower, 10, 0));
  await until(() => tower.com.tmc('层').selectedPage === '2');
  expect(statesIn(tower, 1, 2)).toEqual(['可以打', '可以打']);
});

it('shows floors above those that have scenery of their own', async () => {
  const tower = await climb();
  const pages: string[] = [];
  for (const floor of [4, 5, 6]) {
    game.server.answers.CmdTowerInfoReqMsg = () => ({ cmdTower: { ...towerOf(game.player.store), floor } });
    await tower.closePanel();
    await visit();
    pages.push((await panel(PanelTower)).com.tmc('层').selectedPage);
  }
  expect(pages).toEqual(['4', '1', '2']);
});

it('leads on to the next floor also where each one counts its sections anew', () => {
  useTables({
    RefTowerType: [{ id: 1, bigType: 1 }],
    RefTowerBlock: [
      { id: 1, floor: 1, section: 1, next: [2] },
      { id: 2, floor: 1, section: 2 },
      { id: 3, floor: 2, section: 1, next: [4] },
      { id: 4, floor: 2, section: 2 },
    ],
  });
  const after = (...taken: number[]) => {
    const tlCmdTowerBlock = taken.map((blockRefId) => ({ blockRefId, towerType: 1, status: TAKEN }) as CmdTowerBlock);
    const { hasNext, isDone } = new Floor({ degree: 1, floor: 1, reliveTimes: 0, startTime: 0, tlCmdTowerBlock });
    return [isDone, hasNext];
  };
  expect([after(1, 2), after(3, 4)]).toEqual([
    [true, true],
    [true, false],
  ]);
});

it('sells as much as merit and the day allow', async () => {
  await (await Game.CtrlMgr.getCtrlTower())!.showPanelTowerShop();
  const { com } = await panel(PanelTowerShop);
  await until(() => com.tm('列表_商品列表').numItems > 0);
  // It is noon, and the goods are new at midnight
  expect(com.tm('文本_倒计时').text).toMatch(/^(12:00:00|11:59:5\d)$/);
  const wild = () => com.tm('列表_商品列表').itemAt(1) as ViewAt<'ui://tower/组件_通天塔_商品'>;
  const left = (): string => wild().tm('文本_剩余数量').text;
  await settled();
  expect(left()).toBe('剩余:3');
  await tap(wild());
  const purchase = await panel(PanelTowerShopBuy);
  const chooser = purchase.com.tm('组件_数量选择');
  for (let i = 0; i < 5; i++) await tap(chooser, '按钮_加');
  expect(purchase.com.tm('文本_总价').text).toBe('总价： 75');
  await tap(purchase.com, '按钮_购买');
  await (await panel(PanelShowReward)).closePanel();
  await until(() => left() === '剩余:0');
  await settled();
  expect(com.tm('文本_贡献').text).toBe('45');
  await tap(wild());
  expect(game.tips).toEqual(['暂无购买次数,请等待商店刷新']);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../tests/kit';
import { enterGame, open, panel } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import type { Component, ViewAt } from '../uikit';
import { PanelNewGameFinishFail } from './PanelNewGameFinishFail';
import { PanelNewGameFinishWin } from './PanelNewGameFinishWin';
import { PanelNewGameMap } from './PanelNewGameMap';
import { PhysicsWorld } from './PhysicsWorld';

let client: Player;
const FINISH = 'CmdPuzzleChapterFinishReqMsg';

beforeEach(async () => {
  client = await enterGame();
  vi.spyOn(Game.ModuleMgr, 'loadModuleByName').mockResolvedValue(true);
});

const reach = (curFinishChapterId: number, level = 14): void => {
  client.player.put('CmdPlayer', { level });
  client.player.put('CmdPuzzle', { curFinishChapterId, chapterRemindList: [] });
};

/** The cave of a chapter on the map. */
const caveOf = ({ com }: PanelNewGameMap, chapter: number) => {
  const list = com.tm('list');
  list.scrollToView(list.numItems - chapter);
  return (list.itemAt(list.numItems - chapter) as ViewAt<'ui://newGame/组件_关卡_行'>).tm('关卡');
};

const levelIn = ({ com }: PhysicsWorld): Component | undefined =>
  com.tm('组件_关卡_节点').children.find(({ resourceObjName }) => resourceObjName === '组件_关卡') as Component | undefined;

async function pull(screen: PhysicsWorld, ...pins: readonly number[]): Promise<void> {
  await until(() => !!levelIn(screen));
  for (const pin of pins) await tap(levelIn(screen)!.getChild(`body_rect_switch${pin}`)!);
}

/** Taps a button of a panel that has come up. */
async function press({ com }: PanelNewGameFinishWin | PanelNewGameFinishFail, button: string): Promise<void> {
  await advance(400);
  await tap(com.getChild(button)!);
}

it('shows which caves the player has cleared, may enter and has to wait for', async () => {
  reach(1, 4);
  const map = await open(PanelNewGameMap);
  const seen = [1, 2, 3, 4, 8].map((id) => {
    const cave = caveOf(map, id);
    return [cave.tmc('状态').selectedPage, cave.tmc('红点').selectedPage, cave.tm('文本_提示').text];
  });
  expect(seen).toEqual([
    ['通关', '否', '已通关'],
    ['未通关', '是', '未通关'],
    ['未通关', '是', '未通关'],
    ['未解锁', '否', '7级解锁'],
    ['未开启', '否', '未开启'],
  ]);
  for (const id of [3, 4]) await tap(caveOf(map, id));
  expect(client.tips).toEqual(['请先完成前面关卡', '7级解锁']);
  await until(() => caveOf(map, 3).tmc('红点').selectedPage === '否');
  await tap(caveOf(map, 2));
  await panel(PhysicsWorld);
});

it('rewards the first victory in a cave, and opens the next one', async () => {
  reach(1);
  const map = await open(PanelNewGameMap);
  await tap(caveOf(map, 2));
  await pull(await panel(PhysicsWorld), 2, 1);
  const won = await panel(PanelNewGameFinishWin);
  expect(won.com.tm('list').numItems).toBe(2);
  await press(won, '按钮_确定');
  await until(() => FW.GamePanelMgr.getRunningGamePanel() === map);
  expect(caveOf(map, 2).tmc('状态').selectedPage).toBe('通关');

  client.server.received.length = 0;
  await tap(caveOf(map, 2));
  await pull(await panel(PhysicsWorld), 2, 1);
  expect((await panel(PanelNewGameFinishWin)).com.tm('list').numItems).toBe(0);
  expect(client.server.received).not.toContain(FINISH);
});

it('tells the loser why, and lets him try again at once or leave', async () => {
  reach(1);
  const screen = await open(PhysicsWorld, { chapterid: 2 });
  await pull(screen, 1);
  const first = levelIn(screen);
  const lost = await panel(PanelNewGameFinishFail);
  expect(lost.com.tm('文本_原因').text).toBe('火烧到了他');
  await press(lost, '按钮_挑战');
  await until(() => !!levelIn(screen) && levelIn(screen) !== first);
  await pull(screen, 1);
  await press(await panel(PanelNewGameFinishFail), '按钮_ 退出');
  await until(() => screen.destroyed);
});

it('runs one level at a time, and none once the player has left', async () => {
  const screen = await open(PhysicsWorld, { chapterid: 1 });
  for (let i = 0; i < 3; i++) await tap(screen.com, '按钮_重玩');
  await advance(500);
  expect(screen.com.tm('组件_关卡_节点').children.filter(({ name }) => !name)).toHaveLength(1);
  const make = vi.spyOn(FW.PackageMgr, 'createObject');
  void screen.initCustomsPass();
  await screen.closePanel();
  const late = await make.mock.results[0]?.value;
  await advance(100);
  expect(late?.destroyed ?? true).toBe(true);
});

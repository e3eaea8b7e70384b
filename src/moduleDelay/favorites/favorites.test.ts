import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { enterWorld } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import type { Component } from '../../uikit';
import { Game } from '../../script/Game';
import type { CtrlFavorites } from './CtrlFavorites';
import { PanelFavorites } from './PanelFavorites';
import { PanelFavoritesOperate } from './PanelFavoritesOperate';

const MONSTER = 201;
const ZONE = 3003;

let client: Player;
let ctrl: CtrlFavorites;
beforeEach(async () => {
  client = await enterWorld();
  ctrl = (await Game.CtrlMgr.getCtrlFavorites())!;
});

async function agree(kind?: '按钮_朋友' | '按钮_敌人'): Promise<void> {
  const { com } = await panel(PanelFavoritesOperate);
  if (kind) await tap(com, kind);
  await tap(com, '按钮_确认');
  await until(() => FW.GamePanelMgr.isNoPanel());
}

async function openList() {
  await ctrl.showPanelFavorites();
  const { com } = await panel(PanelFavorites);
  await settled();
  const rows = com.tm('收藏夹列表');
  const row = (index: number): Component => rows.getChildAt(index) as Component;
  return { com, row, rows };
}

it('notes places under names that each player reads in his own language, and leads there', async () => {
  void ctrl.showPanelFavoritesOperateByWordItem(MONSTER, 'world/jungle.png', -1, 5, 6);
  await agree();
  void ctrl.showPanelFavoritesOperateByMajor(ZONE, 'world/jungle.png', 0, 7, 8);
  await agree();
  void ctrl.showPanelFavoritesOperateByPlayer('Zela', 'heads/jorun.png', 28, 9, 10);
  await agree('按钮_敌人');
  const { com, row, rows } = await openList();
  const { name } = Game.RefMgr.RefWorldType.getData(MONSTER)!;
  const { name: zone } = Game.RefMgr.RefWorldZone.getData(ZONE)!;
  expect([texts(row(0)), texts(row(1))]).toEqual([
    [name, 'X:5', 'Y:6'],
    ['Lv. 0', zone, 'X:7', 'Y:8'],
  ]);
  await tap(com.tm('分页列表').getChildAt(2) as Component);
  await until(() => rows.numItems === 1);
  expect(texts(row(0))).toEqual(['Lv. 28', 'Zela', 'X:9', 'Y:10']);
  const camera = vi.spyOn(Game.CtrlMgr.CtrlWorld!.world!, 'cameraAtGridPos');
  await tap(row(0));
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(camera).toHaveBeenCalledWith(9, 10);
});

it('deletes what is selected, also after a change of tabs', async () => {
  for (const x of [1, 2, 3]) {
    void ctrl.showPanelFavoritesOperateByPlayer('Zela', 'heads/jorun.png', 28, x, 1);
    await agree();
  }
  const { com, row, rows } = await openList();
  const tab = async (index: number): Promise<void> => {
    await tap(com.tm('分页列表').getChildAt(index) as Component);
    await settled();
  };
  const remove = async () => {
    await tap(com, '按钮_删除');
    await settled();
    return [client.server.lastRequest('CmdBookmarkDeleteReqMsg'), rows.numItems];
  };
  await tap(com, '按钮_设置');
  await tap(com, '按钮_全选');
  await tap(com, '按钮_全选');
  expect([(await remove())[1], client.tips.at(-1)]).toEqual([3, '未选择删除项']);
  await tap(row(1));
  expect(await remove()).toEqual([{ isAllSelected: false, cmdBookmarkType: 1, tlCmdBookmarkLocation: [{ x: 2, y: 1 }] }, 2]);
  await tap(com, '按钮_全选');
  await tab(1);
  await tab(0);
  await tap(com, '按钮_全选');
  expect(await remove()).toEqual([{ isAllSelected: true, cmdBookmarkType: 1, tlCmdBookmarkLocation: [] }, 0]);
});

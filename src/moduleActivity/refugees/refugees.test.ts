/*
 * Follows a letter from the bag to a ruin and on to the map, then checks the tips for a player who
 * has neither. The first test uses the real answers of the local server, and the second replaces
 * one with an empty list.
 */
import { expect, it } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { visit } from '../../../tests/kit/pages';
import { enterSettled } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelRefugeeList } from './PanelRefugeeList';
import type { TabRefugee } from './TabRefugee';

const LETTER = 504_090;

it('brings travellers near the city for a letter, and leads there', async () => {
  const { player, tips } = await enterSettled();
  // Two letters are given so that one must be left after the use.
  player.put('CmdItem', { refId: LETTER, number: 2 }, LETTER);
  // Asked before and after, so the test looks for one ruin more and not for a fixed number.
  const find = async () => (await Game.AppNetwork.send('CmdRefugeeInfoReqMsg', {}))!.tlCmdWorldPosition;
  const before = (await find()).length;
  const page = (await visit<TabRefugee>('TabRefugee')).com;
  expect(page.tm('组件_获取求助信', '文本_拥有').text).toContain('2');
  const place = await Game.AppNetwork.send('CmdItemProduceWorldPointReqMsg', { refId: LETTER });
  const ruins = await find();
  expect([ruins.length, player.store.get('CmdItem', String(LETTER))!.number]).toEqual([before + 1, 1]);

  await tap(page.tm('组件_前往难民营'), '按钮_前往');
  const { com } = await panel(PanelRefugeeList);
  const { x, y } = place!.cmdWorldPosition;
  // The new ruin may stand anywhere in the list, so its row is found by the coordinates.
  const index = ruins.findIndex((each) => each.x === x && each.y === y);
  const row = com.tm('list').itemAt(index) as ViewAt<'ui://activityRefugee/组件_活动_拯救难民_行'>;
  expect(row.tm('文本_坐标').text).toBe(`X:${x}  Y:${y}`);
  await tap(row);
  // The way to the ruin also closes the hub and the list, so both conditions are awaited.
  await until(() => Game.onWorld && !FW.GamePanelMgr.getAllRunningGamePanel().length);
  // The middle of the screen need not hit the ruin exactly: less than 4 off in x and less than 8
  // in y will do.
  const middle = Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos();
  expect([Math.abs(middle.x - x) < 4, Math.abs(middle.y - y) < 8]).toEqual([true, true]);
  expect(tips).toEqual([]);
});

it('says so where there is neither letter nor ruin', async () => {
  const { server, tips } = await enterGame();
  server.answers.CmdRefugeeInfoReqMsg = () => ({ tlCmdWorldPosition: [] });
  const page = (await visit<TabRefugee>('TabRefugee')).com;
  // This player was given no letter, so the tap must end in a tip.
  await tap(page.tm('组件_使用求助信'), '按钮_使用');
  await tap(page.tm('组件_前往难民营'), '按钮_前往');
  await settled();
  expect(tips.slice(-2)).toEqual(['道具数量不足', '暂时没有发现遗迹废墟']);
  // The hub is still in front, so neither the bag nor the list has opened.
  expect(FW.GamePanelMgr.getRunningGamePanel()?.className).toBe('PanelActivity');
});

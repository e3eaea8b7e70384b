/*
 * Tries panels, their pages, the view pool and a scene that can be dragged, mostly with the small
 * screens from `boot/framework`. The framework starts anew before each test, which also registers
 * the closing of all screens and the check for leftovers at its end. Tests act on the views by
 * touch and wait with `settled` before they look, since panels and pages don't change at once.
 */
import { beforeEach, expect, it } from 'vitest';
import { PanelBook } from '../../boot/framework/PanelBook';
import { PanelChat } from '../../boot/framework/PanelChat';
import { PanelQuestion } from '../../boot/framework/PanelQuestion';
import { SceneTown } from '../../boot/framework/SceneTown';
import type { TabBag } from '../../boot/framework/TabBag';
import type { TabTasks } from '../../boot/framework/TabTasks';
import { FW } from '../../src/framework/FW';
import { GamePanelUsePool } from '../../src/framework/gsm/GamePanelUsePool';
import { freshFramework, open, settled } from './framework';
import { holdings } from './traces';
import { advance, drag, tap, texts } from '.';

beforeEach(freshFramework);

/**
 * Without an `answer` it sets no click handler, so one that was left on a reused view would show.
 */
class PanelNote extends GamePanelUsePool {
  static override readonly __cname: string = 'PanelNote';
  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗' as const;
  }
  init(answer?: () => void): void {
    if (answer) this.com.tm('按钮_确定').setClick(this, answer);
  }
}

const top = () => FW.GamePanelMgr.getRunningGamePanel();

it('asks in a panel of its own, and goes on where it was', async () => {
  const book = await open(PanelBook, '任务');
  const { com } = book.getRunningGameTab() as TabTasks;
  expect(texts(com)).toContain('领取');
  await tap(com, '按钮_全部领取');
  await settled();
  const question = FW.GamePanelMgr.getRunningGamePanelByClass(PanelQuestion)!;
  expect(texts(question.com)).toContain('领取3个任务的奖励？');
  await tap(question.com, '按钮_确定');
  await settled();
  expect(top()).toBe(book);
  expect(texts(com)).not.toContain('领取');
});

it('turns to another page and back, and finds that as it was left', async () => {
  const book = await open(PanelBook, '背包');
  const buttons = book.com.tm('分页列表', '分页列表');
  const things = (book.getRunningGameTab() as TabBag).com.tm('列表_道具');
  await drag(things, { x: 320, y: 0 });
  await tap(buttons.itemAt(0)!);
  await settled();
  expect(texts(book.com)).toContain('石头城墙');
  // The page is hidden but not thrown away: the same list object shows again below, still
  // scrolled.
  expect(things.reallyShown).toBe(false);
  await tap(buttons.itemAt(1)!);
  await settled();
  expect(things.reallyShown).toBe(true);
  expect(things.firstInView).toBeGreaterThan(0);
});

it('takes a view from the pool that no longer answers to its former panel', async () => {
  let answers = 0;
  const first = await open(PanelNote, () => answers++);
  const { com } = first;
  await tap(com, '按钮_确定');
  await first.closePanel();
  const second = await open(PanelNote);
  // Only if both panels got the same view does the count below prove anything.
  expect(second.com).toBe(com);
  await tap(com, '按钮_确定');
  expect(answers).toBe(1);
});

it('moves the town under a finger, and a building that is tapped into the middle', async () => {
  const town = (await FW.GameSceneMgr.loadGameScene(SceneTown))!;
  await settled();
  const map = town.container.getChildAt(0)!;
  const { x, y } = map;
  // Measured from where the map began, not from the last move.
  const moved = () => [Math.round(map.x - x), Math.round(map.y - y)];
  await drag({ x: 500, y: 500 }, { x: 400, y: 600 });
  expect(moved()).toEqual([-100, 100]);
  // The castle, which began 336 pixels above the middle
  await tap({ x: 220, y: 332 });
  await advance(1000);
  // From [-100, 100] the map went 100 to the right and 236 down. That takes back the sideways
  // drag, and makes up the 336 pixels in height.
  expect(moved()).toEqual([0, 336]);
});

it('leaves nothing behind however often panels open and close', async () => {
  const round = async (): Promise<void> => {
    await open(PanelBook, '任务');
    await open(PanelBook, '背包');
    await open(PanelChat);
    await FW.GamePanelMgr.removeAllGamePanel();
    await settled();
  };
  // One round goes ahead of the count, so that whatever a first opening keeps for later is in
  // `before`. The 50 rounds after it may add nothing.
  await round();
  const before = holdings();
  for (let i = 0; i < 50; i++) await round();
  expect(holdings()).toEqual(before);
});

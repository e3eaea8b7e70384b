import { expect, it, vi } from 'vitest';
import { enterGame } from '../../../../../../tests/kit/game';
import { advance, nextFrame } from '../../../../../../tests/kit/player';
import type { Component } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { MainCity } from '../../MainCity';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityGridUseTip } from './SystemMainCityGridUseTip';

async function enter(): Promise<MainCity> {
  await enterGame();
  return Game.CtrlMgr.CtrlMainCity.mainCity!;
}

it('fills an arrow from cell to cell with pieces, and draws the same one once', async () => {
  const { guideArrow } = await enter();
  const body = (): Component => guideArrow!.getGCompont()!.children[0] as Component;
  const pieces = (): number[] => body().children.map(({ x }) => x);
  guideArrow!.showGuideArrow(53, 31, 54, 31);
  // Half a cell to the right and half a cell down: 80 pixels
  expect([Math.round(body().width), Math.round(body().rotation), pieces()]).toEqual([80, 37, [-42, 0]]);
  const [first] = body().children;
  guideArrow!.showGuideArrow(53, 31, 54, 31, 2);
  expect(body().children[0]).toBe(first);
  guideArrow!.showGuideArrow(53, 31, 53, 31);
  expect(pieces()).toEqual([]);
  guideArrow!.removeGuideArrow();
  expect(body().visible).toBe(false);
  guideArrow!.showGuideArrow(53, 31, 53, 31);
  expect(body().visible).toBe(true);
});

it('has a finger drag from cell to cell again and again', async () => {
  const { guideFinger, tileMapInfo } = await enter();
  guideFinger!.showGuideFinger(53, 31, 57, 31);
  const [finger] = guideFinger!.getGCompont()!.children;
  const start = tileMapInfo.getMapPosByGridPos(53, 31).x;
  await advance(500);
  expect(Math.abs(finger!.x - start - 128)).toBeLessThan(20);
  await advance(750);
  expect(finger!.x - start).toBeLessThan(90);
  guideFinger!.removeGuideFinger();
  const { x } = finger!;
  await advance(100);
  expect([finger!.visible, finger!.x]).toEqual([false, x]);
});

it('looks for its grip once, and again when the map has come to rest elsewhere', async () => {
  const city = await enter();
  const { building, guideFinger } = city;
  const { x, y } = Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuilding().find(
    ({ refId }) => refId === 100_001,
  )!.cmdBaseBuildingLocation;
  city.cameraAtGridPos(x, y);
  await advance(500);
  const look = vi.spyOn(building!.touches, 'find');
  const looks = async (time: number): Promise<boolean> => {
    look.mockClear();
    await advance(time);
    return look.mock.calls.length > 0;
  };
  guideFinger!.showGuideFinger(x, y, 57, 31);
  expect([look.mock.calls.length > 0, await looks(3000)]).toEqual([true, false]);
  city.cameraAtGridPos(x + 2, y);
  expect([await looks(1500), await looks(3000)]).toEqual([true, false]);
});

it('marks the free cells around what is dragged, and those that it stands on', async () => {
  const city = await enter();
  const marked = (): string[] =>
    city
      .getSystem(SystemMainCityGridUseTip)!
      .getGCompont()!
      .children.map(({ x, y }) => {
        const cell = city.tileMapInfo.getGridPosByMapPos(x, y);
        return `${cell.x},${cell.y}`;
      });
  const rows = Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuilding().filter(({ refId }) => refId === 100_001);
  const [dragged, other] = rows.map(({ cmdBaseBuildingLocation: { x, y } }) => `${x},${y}`);
  const select = MainCitySelectData.instance;
  select.selectEntityId = EntityMainCityBuilding.getBuildEntityId(rows[0]!.refId, rows[0]!.id);
  select.isMove = true;
  await advance(100);
  const cells = marked();
  expect([cells.includes(dragged!), cells.includes(other!), cells.length > 8]).toEqual([true, false, true]);
  // Land that is closed has no free cells
  expect(cells.some((cell) => cell.startsWith('52,'))).toBe(false);
  select.isMove = false;
  select.selectEntityId = undefined;
  for (let frame = 0; frame < 3; frame++) await nextFrame();
  expect(marked()).toEqual([]);
});

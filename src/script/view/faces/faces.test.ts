import { beforeEach, expect, it, vi } from 'vitest';
import { enterGame, overCity, settled } from '../../../../tests/kit/game';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import type { Ornament } from '../../ref/rows/ornaments';
import { SoldierActionType, SoldierShowType, SoldierType } from './soldierLook';

const SOLDIER = 200_003;
const BARRACKS = 100_001;
const CASTLE = 101;

beforeEach(() => enterGame());

/** Addresses of what faces in a view show. */
const shownIn = (view: Component): string[] =>
  Array.from({ length: view.numChildren }, (_, i) => view.getChildAt(i)!).flatMap(
    (child) => child.resourceURL ?? ('numChildren' in child ? shownIn(child as Component) : []),
  );

it('shows one face at a time, and gives it back', async () => {
  const cell = overCity('ui://common/组件_通用_建筑');
  const faces = (): string[] => shownIn(cell);
  cell.updateByRefId(BARRACKS, 3);
  cell.updateByRefId(SOLDIER, 1, true);
  await settled();
  expect(faces()).toEqual(['ui://soldier_200003_idle/com_idle_dir2']);
  cell.updateByRefId(BARRACKS, 3);
  await settled();
  expect(faces()).toEqual(['ui://zc_build_barracks/com_3']);
  cell.updateFacePos(7, 8);
  const face = cell.getChildAt(cell.numChildren - 1)!;
  expect([face.x, face.y]).toEqual([7, 8]);
  cell.resetItem();
  cell.updateByRefId(BARRACKS, 3);
  cell.setSize(300, 200);
  const next = cell.getChildAt(cell.numChildren - 1)!;
  expect([next.x, next.y]).toEqual([150, 100]);
  cell.removeFromParent();
  expect(faces()).toEqual([]);
  cell.dispose();
});

it('draws soldiers in battles as large as their row says, elsewhere as they are asked for', async () => {
  Object.assign(Game.RefMgr.RefSoldier.getData(SOLDIER)!, { offsetScale: 0.7 });
  const cell = overCity('ui://common/组件_通用_士兵');
  const scales: number[] = [];
  for (const showType of [SoldierShowType.battle, SoldierShowType.center]) {
    cell.updateAniByRefId(SOLDIER, SoldierType.attack, SoldierActionType.move, showType, 2);
    await settled();
    scales.push(cell.getChildAt(cell.numChildren - 1)!.scaleX);
  }
  expect(scales).toEqual([0.7, 2]);
});

it('shows what stands on the map, and armies on the march', async () => {
  const object = overCity('ui://common/组件_通用_建筑_世界');
  object.updateByRefId(CASTLE);
  await settled();
  expect(shownIn(object)).toEqual([Game.RefMgr.RefWorldType.getData(CASTLE)!.faceUrl]);
  object.updateScale(CASTLE);
  expect(object.scaleX).toBe(1);
  const capital = Game.RefMgr.RefWorldType.getTlRef().find(({ data }) => data.key === 'capital')!;
  object.updateScale(capital.data.id);
  expect(object.scaleX).toBe(0.5);

  const army = overCity('ui://common/组件_通用_行军');
  void army.updateByRefId();
  await army.updateByRefId();
  await settled();
  expect(army.numChildren).toBe(1);
  const chosen = vi.spyOn(Game.RefMgr.RefOrnament, 'getData');
  // There are three looks
  for (const [iconId, look] of [
    [3, 3],
    [4, 1],
  ]) {
    chosen.mockReturnValue({ iconId } as Ornament);
    await army.updateByRefId(1);
    expect(shownIn(army)).toEqual([`ui://soldier_march_${look}_2/com_0`]);
  }
  army.removeFromParent();
  expect(army.numChildren).toBe(0);
  army.dispose();
});

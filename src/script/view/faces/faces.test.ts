import { beforeEach, expect, it, vi } from 'vitest';
import { enterGame, overCity, settled } from '../../../../tests/kit/game';
import { Component } from '../../../uikit';
import { Game } from '../../Game';
import { later } from '../../later';
import { SoldierActionType, SoldierShowType, SoldierType } from './soldierLook';

const SOLDIER = 200_003;
const BARRACKS = 100_001;
const CASTLE = 101;

beforeEach(() => enterGame());

/** Has a pool lend faces, and notes what it is asked for. */
function lend(faces: { getFromPool: unknown; returnToPool: unknown }) {
  const asked: unknown[][] = [];
  const out = new Set<object>();
  vi.spyOn(faces as typeof later.buildFace, 'getFromPool').mockImplementation((...what) => {
    asked.push(what);
    const face = { container: new Component(), play: (...how: unknown[]) => asked.push(how) };
    out.add(face);
    return face;
  });
  vi.spyOn(faces as typeof later.buildFace, 'returnToPool').mockImplementation((face) => {
    face.container.dispose();
    out.delete(face);
  });
  return { asked, out };
}

it('shows one face at a time, and gives it back', async () => {
  const [soldiers, buildings] = [lend(later.soldierFace), lend(later.buildFace)];
  const cell = overCity('ui://common/组件_通用_建筑');
  cell.updateByRefId(BARRACKS, 3, false, true);
  cell.updateByRefId(SOLDIER, 1, true);
  const { offsetScale } = Game.RefMgr.RefSoldier.getData(SOLDIER)!;
  const [idle, def] = [SoldierActionType.idle, SoldierType.def];
  expect([buildings.asked, buildings.out.size]).toEqual([[[BARRACKS, 3, true], [false]], 0]);
  expect([soldiers.asked, soldiers.out.size]).toEqual([
    [
      [SOLDIER, idle, def, offsetScale],
      [idle, def],
    ],
    1,
  ]);
  cell.updateFacePos(7, 8);
  const [face] = soldiers.out as Set<{ container: Component }>;
  expect([face!.container.x, face!.container.y]).toEqual([7, 8]);
  cell.removeFromParent();
  expect(soldiers.out.size).toBe(0);
  cell.dispose();
});

it('draws soldiers in battles as large as their row says, elsewhere as they are asked for', () => {
  const { asked } = lend(later.soldierFace);
  vi.spyOn(Game.RefMgr.RefSoldier, 'getData').mockReturnValue({ offsetScale: 0.7 } as never);
  const cell = overCity('ui://common/组件_通用_士兵');
  const { attack: other } = SoldierType;
  const { battle, center } = SoldierShowType;
  for (const showType of [battle, center]) cell.updateAniByRefId(SOLDIER, other, SoldierActionType.move, showType, 2);
  const { move } = SoldierActionType;
  expect(asked).toEqual([
    [SOLDIER, move, other, 0.7, battle],
    [move, other],
    [SOLDIER, move, other, 2, center],
    [move, other],
  ]);
});

it('shows pictures in place of faces that nobody has, and armies on the march', async () => {
  const object = overCity('ui://common/组件_通用_建筑_世界');
  object.updateByRefId(CASTLE);
  object.updateScale(CASTLE);
  expect([object.tm('icon').url, object.scaleX]).toEqual([`res/public/${Game.RefMgr.RefWorldType.getData(CASTLE)!.icon}`, 1]);
  const capital = Game.RefMgr.RefWorldType.getTlRef().find(({ data }) => data.key === 'capital')!;
  object.updateScale(capital.data.id);
  expect(object.scaleX).toBe(0.5);

  const army = overCity('ui://common/组件_通用_行军');
  void army.updateByRefId();
  await army.updateByRefId();
  await settled();
  expect(army.numChildren).toBe(1);
  army.removeFromParent();
  expect(army.numChildren).toBe(0);
  army.dispose();
});

import { beforeEach, expect, it, vi } from 'vitest';
import type { Session } from '../../../localserver/game/Session';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../Game';
import { MassType } from './ModelBaseMass';
import type { ModelBaseMass } from './ModelBaseMass';

let land: ModelBaseMass;
let player: Session;
let tips: readonly string[];

beforeEach(async () => {
  ({ player, tips } = await enterGame());
  land = Game.ModelMgr.ModelBaseMass;
});

const { ground_force: GROUND, air_force: AIR } = MassType;
const allOf = (type: MassType): number[] =>
  Game.RefMgr.RefBaseMass.getTlRef()
    .filter(({ data }) => data.massType === type)
    .map(({ data }) => data.id);

async function open(...tlOpenMassId: number[]): Promise<void> {
  player.put('CmdBase', { tlOpenMassId, tlCmdBattlingMass: [] });
  await advance(100);
}

it('opens the next plot to who has the level and the gold', async () => {
  const next = land.getNextOpenNewMassId(GROUND)!;
  const golds = vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelGetGolds');
  const ask = async (level: number, gold: string): Promise<boolean> => {
    player.put('CmdPlayer', { level, gold });
    await advance(100);
    return land.isCanOpenNewMass(next);
  };
  const { condition = 0, consume } = land.getMassOpenData(next, 2)!;
  expect(await ask(condition - 1, '1000000')).toBe(false);
  expect([tips, golds.mock.calls]).toEqual([['您的等级未达到解锁等级'], []]);
  expect(await ask(condition, String(consume[0]!.number - 1))).toBe(false);
  expect(golds).toHaveBeenCalledOnce();
  expect(await ask(condition, String(consume[0]!.number))).toBe(true);
  expect(land.getMassOpenBuildingByMassId(next)?.refId).toBe(110_003);
});

it('counts a plot that is fought for as unlocked, not as open', async () => {
  const [next, open] = [land.getNextOpenNewMassId(GROUND)!, land.getOpenCount(GROUND)];
  player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: next, progress: 1, index: 2 }], openLandIndex: 2 });
  await advance(100);
  expect([land.isBaseMassOpen(next), land.isBaseMassUnlock(next)]).toEqual([false, true]);
  expect([land.getOpenCount(GROUND), land.getUnlockCount(GROUND), land.getNextOpenNewMassId(GROUND)]).toEqual([open, 2, next]);
  expect(land.getGuideMassId()).toEqual({ massId: next, isBattleing: true });
  expect(land.getGuideMassId(AIR)).toMatchObject({ isBattleing: false });
  expect(land.getTlRefBassOpenChapter(next, 2).map(({ chapterId }) => chapterId)).toEqual([1, 2]);
});

it('leads to other land when a kind has none left', async () => {
  await open(...allOf(GROUND));
  expect(land.getNextOpenMassId(GROUND)).toBeUndefined();
  await open(...allOf(GROUND), 31);
  // Beside 31 lie 32, above, and 34, to the right
  expect([land.getNextOpenMassId(GROUND), land.getNextOpenMassId(AIR)]).toEqual([34, 32]);
});

it.each([
  { plots: [5, 6], near: true },
  { plots: [5, 7], near: true },
  // At a corner, further away, and of another kind
  { plots: [6, 14], near: false },
  { plots: [5, 18], near: false },
  { plots: [4, 5], near: false },
])('knows neighbours: $plots', ({ plots, near }) => {
  expect(land.isNearBassMass(plots[0]!, plots[1]!)).toBe(near);
});

it('hands over once what a battle has brought, the last one first', () => {
  const buildings = player.store.snapshot('CmdBaseBuilding');
  land.setOpenMassGetRewards({ cmdCacheOperaterList: buildings });
  const ids = GameCacheMgr.instance.getValues('CmdBaseBuilding')!.map(({ id }) => id);
  expect(land.getOpenMassGetRewards().map(({ id }) => id)).toEqual(ids.reverse());
  expect(land.getOpenMassGetRewards()).toEqual([]);
});

it('leads to closed land where the next step opens none', async () => {
  const [next] = land.getMassGroundForceUnlockId().filter((id) => !land.isBaseMassOpen(id));
  vi.spyOn(land, 'getNextRefBaseMassOpen').mockReturnValue({ number: 2, openMassId: -1, consume: [] });
  expect([land.getNextOpenMassId(GROUND), land.getGuideMassId().massId]).toEqual([next, next]);
});

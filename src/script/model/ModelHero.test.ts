import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { putHero, UNREFINED } from '../../../localserver/game/heroes';
import type { CmdHero } from '../../netProto/messages';
import { Game } from '../Game';
import type { ModelHero } from './ModelHero';

let player: Player['player'];
let model: ModelHero;

beforeEach(async () => {
  ({ player } = await enterGame());
  model = Game.ModelMgr.ModelHero;
});

async function own(...heroes: Partial<CmdHero>[]): Promise<void> {
  for (const hero of heroes)
    player.put(
      'CmdHero',
      { quality: 3, level: 1, starRefId: 0, cmdHeroStateEnum: 1, tlCmdHeroAttribute: [], ...hero },
      hero.refId,
    );
  await advance(50);
}

const steps = [0, 0, 1, 1, 2].map((starNumber, id) => ({ id, quality: 3, starNumber, consumeFragment: id * 10 }));

it('lists who can be recruited, then the player’s own, then all others', async () => {
  const heroes = [1, 2, 3, 4, 5, 6, 7].map((n) => ({ id: 1_200_000 + n, quality: 3, order: n, zhiye: n % 2 }));
  const limited = { zhiye: 1, quality: 6, order: 0, limitShow: 1 };
  useTables({
    RefHero: [...heroes, { ...limited, id: 1_200_008 }, { ...limited, id: 1_200_009 }],
    RefHeroQuality: [3, 6].map((quality) => ({ quality, resolveFragment: 20 })),
    RefHeroStarConsume: steps,
  });
  await own({ refId: 1_200_001 }, { refId: 1_200_002 }, { refId: 1_200_003, level: 9 }, { refId: 1_200_004, quality: 4 });
  // The second is ready for a star, the sixth for being recruited
  for (const [id, number] of [
    [2, 10],
    [6, 20],
    [5, 19],
  ] as const)
    player.put('CmdFragment', { refId: 1_300_000 + id, number }, 1_300_000 + id);
  const time = Game.ModelMgr.ModelTime.serverTime!;
  for (const [refId, wait] of [
    [1_200_008, 0],
    [1_200_009, 60],
  ] as const)
    player.put('CmdHeroConfig', { refId, time: time + wait }, refId);
  await advance(50);
  const list = (profession?: number): number[] => model.getSortRefHeroList(profession).map(({ id }) => id - 1_200_000);
  expect(list()).toEqual([6, 2, 4, 3, 1, 8, 5, 7]);
  expect(list(1)).toEqual([3, 1, 8, 5, 7]);
  await own({ refId: 1_200_009 });
  expect(list(1)).toEqual([3, 9, 1, 8, 5, 7]);
});

it('counts a hero as new once, for ten seconds', async () => {
  const ask = (): boolean[] => [1_200_001, 1_200_002, 1_200_003].map((id) => model.isHaveHero(id));
  await own({ refId: 1_200_001 });
  sleep(10_000);
  await own({ refId: 1_200_002 });
  expect([ask(), ask()]).toEqual([
    [true, false, false],
    [true, true, false],
  ]);
});

it.each([
  { starRefId: 0, fragments: 30 },
  { starRefId: 2, fragments: 70 },
  { starRefId: 4, fragments: 0 },
])('needs $fragments fragments from step $starRefId to the next whole star', async ({ starRefId, fragments }) => {
  useTables({ RefHeroStarConsume: steps });
  await own({ refId: 1_200_001, starRefId });
  expect(model.getStarUpConsumeByHeroId(1_200_001)).toBe(fragments);
});

it('opens places for skills with the hero’s level, once the function is open', () => {
  const skills = vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(false);
  const count = (level: number): number => model.getCountSkillByHero({ level });
  expect(count(60)).toBe(0);
  skills.mockReturnValue(true);
  expect([4, 5, 25, 60].map(count)).toEqual([0, 1, 3, 4]);
});

it('puts one piece in each place of a hero', async () => {
  const [hero, other] = [1_200_001, 1_200_002];
  for (const id of [hero, other]) putHero(player.store, id);
  // Two blades, and a cape that somebody else wears
  const pieces = [2_000_101, 2_000_111, 2_000_301];
  for (const [i, refId] of pieces.entries())
    player.put('CmdEquip', { id: i + 1, refId, heroId: i === 2 ? other : 0, cmdEquipRefine: UNREFINED }, i + 1);
  const worn = (): number[][] => [hero, other].map((id) => model.getHeroEquipByHeroId(id).map((piece) => piece.id));
  expect(await model.doUpHeroEquip(hero, 1)).toBe(true);
  expect(worn()).toEqual([[1], [3]]);
  expect(await model.doUpHeroEquipNew(hero, [2, 3])).toBe(true);
  expect(worn()).toEqual([[3, 2], []]);
  expect([
    await model.doDownHeroEquip(other, 2),
    await model.doUpHeroEquip(1_200_003, 2),
    await model.doUpHeroEquip(hero, 9),
  ]).toEqual([false, false, false]);
  expect(await model.doDownHeroEquip(hero, 2)).toBe(true);
  expect(worn()).toEqual([[3], []]);
});

import { expect, it } from 'vitest';
import type { CmdBattleWrap } from '../../../src/netProto/messages';
import { strangerAt } from './captains';
import { fight } from './fight';
import { foe } from './foes';
import { lineUp, recruitsFrom } from './forces';
import type { Force } from './forces';

const RECRUIT = 200_001;
const GUARDIAN = 1_200_001;

/** One wave for each number of recruits. */
const force = (id: bigint, ...numbers: readonly number[]): Force => ({
  player: { ...foe('', 1, ''), id },
  waves: numbers.map((number) => ({
    sites: lineUp(recruitsFrom([{ refId: RECRUIT, number }]).map((recruit, i) => ({ ...recruit, id: i + 1 }))),
    captains: [strangerAt(GUARDIAN, 5)],
  })),
});

const SEEDS = Array.from({ length: 40 }, (_, seed) => seed);
const wins = (own: Force, others: Force): number =>
  SEEDS.filter((seed) => fight([own], [others], { seed }).isWon).length / SEEDS.length;

it('lets the stronger side win, and neither of equal ones always', () => {
  expect([wins(force(1n, 20), force(2n, 12)), wins(force(1n, 12), force(2n, 20)), wins(force(1n, 9), force(2n, 4, 4))]).toEqual([
    1, 0, 1,
  ]);
  expect(wins(force(1n, 15), force(2n, 15))).toBeGreaterThan(0.2);
  expect(wins(force(1n, 15), force(2n, 15))).toBeLessThan(0.8);
});

/** What is left of each army after all that the report tells of. */
function replay({ cmdBattleField, tlCmdBattleBatch }: CmdBattleWrap): Map<number, { life: bigint; group: bigint; wave: number }> {
  const armies = new Map(
    cmdBattleField.tlCmdBattlePlayer.flatMap(({ group, tlCmdBattleArmy }) =>
      tlCmdBattleArmy.map((army) => [army.id, { life: army.soldierLife, group, wave: army.batchIndex }]),
    ),
  );
  for (const { batchIndex, tlCmdBattleRound } of tlCmdBattleBatch)
    for (const { tlCmdBattleCombat } of tlCmdBattleRound)
      for (const action of tlCmdBattleCombat.flatMap(({ tlCmdBattleAction }) => tlCmdBattleAction))
        for (const { actualNumber, tlCmdBattleEffectEntity } of action.tlCmdBattleSiteEffect) {
          let lost = 0n;
          for (const { effecterId, soldierLife } of tlCmdBattleEffectEntity) {
            const army = armies.get(effecterId)!;
            // Nobody is hit before he comes, after he has fallen, or healed
            expect([army.wave <= batchIndex, army.life > 0n, army.life >= soldierLife]).toEqual([true, true, true]);
            lost += army.life - soldierLife;
            army.life = soldierLife;
          }
          expect(lost).toBe(actualNumber);
        }
  return armies;
}

it('tells of a fight in several waves so that it can be shown', () => {
  const { isWon, report, wounded } = fight([force(1n, 9, 9)], [force(2n, 8), force(3n, 3)], { seed: 3 });
  const armies = [...replay(report).values()];
  const left = new Set(armies.filter(({ life }) => life > 0n).map(({ group }) => group));
  expect([...left]).toEqual([report.cmdBattleFinish.winGroup]);
  expect([isWon, report.tlCmdBattleBatch.map(({ batchIndex }) => batchIndex)]).toEqual([true, [1, 2]]);
  // Half of those who fall
  expect([wounded.get(2n)?.length, wounded.get(3n)?.length]).toEqual([4, 2]);
});

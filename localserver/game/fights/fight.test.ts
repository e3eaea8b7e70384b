/*
 * Runs whole fights with fixed seeds and checks what they answer. Some tests count wins over many
 * seeds, to see that power foretells who wins; others read a single report, replaying each loss of
 * life or following one fire from round to round. Helpers build the armies, by waves or by kinds
 * of soldiers. As `fight` draws all its chances from the seed, a change in the order of its draws
 * can shift any of these results.
 */
import { expect, it } from 'vitest';
import { CmdBattleEffectEnum } from '../../../src/netProto/CmdInterface';
import type { CmdBattleBuff, CmdBattleWrap } from '../../../src/netProto/messages';
import { strangerAt } from './captains';
import type { Captain } from './captains';
import { fight } from './fight';
import { foe, forceWorth } from './foes';
import { lineUp, recruitsFrom } from './forces';
import type { Force } from './forces';
import { powerOf } from './troops';

const RECRUIT = 200_001;
const GUARDIAN = 1_200_001;
const FIRE = 1_200_018;

/** One wave for each number of recruits. */
const force = (id: bigint, ...numbers: readonly number[]): Force => ({
  player: { ...foe('', 1, ''), id },
  waves: numbers.map((number) => ({
    sites: lineUp(recruitsFrom([{ refId: RECRUIT, number }]).map((recruit, i) => ({ ...recruit, id: i + 1 }))),
    captains: [strangerAt(GUARDIAN, 5)],
  })),
});

const SEEDS = Array.from({ length: 60 }, (_, seed) => seed);
/**
 * Share of fights that `own` wins as attacker. If patience runs out while defenders still stand,
 * that counts as lost.
 */
const wins = (own: Force, others: Force): number =>
  SEEDS.filter((seed) => fight([own], [others], { seed }).isWon).length / SEEDS.length;

/** A wave of some kinds, on so many sites at most. */
const army = (goods: Readonly<Record<number, number>>, captains: readonly Captain[] = [], sites = 9): Force => ({
  player: foe('', 1, ''),
  waves: [
    { sites: lineUp(recruitsFrom(Object.entries(goods).map(([refId, number]) => ({ refId: +refId, number }))), sites), captains },
  ],
});
const [SERGEANT, CATAPULT, GLIDER] = [200_006, 201_004, 202_004];

// Armies of very different shapes, because power has to mean the same for few sites or many, for
// machines and for each way in which heroes act.
it.each([
  ['few sites against many', army({ [RECRUIT]: 15 }, [], 3)],
  ['one strong soldier', army({ [SERGEANT]: 1 })],
  ['machines', army({ [CATAPULT]: 7 })],
  ['flyers and recruits', army({ [GLIDER]: 3, [RECRUIT]: 9 })],
  ['one who leads the attack', army({ [RECRUIT]: 20 }, [strangerAt(1_200_002, 20)])],
  ['one who sets fire', army({ [RECRUIT]: 20 }, [strangerAt(FIRE, 20)])],
  ['one who protects his soldiers', army({ [RECRUIT]: 20 }, [strangerAt(GUARDIAN, 20)])],
])('lets power tell who wins: %s', (_, own) => {
  // The enemy has this share of our own power: 1.5 makes him half as strong again.
  const against = (share: number): number => wins(own, forceWorth({ ...foe('', 4, ''), id: 2n }, powerOf(own) * share));
  // With 60 seeds, equal power must win 16 to 44 fights.
  expect(against(1)).toBeGreaterThan(0.25);
  expect(against(1)).toBeLessThan(0.75);
  // Against two thirds of our power each fight is won, and against half as much again none.
  expect([against(0.67), against(1.5)]).toEqual([1, 0]);
});

it('lets whoever comes in waves be as strong as they are together', () => {
  // Nine and then eight are worth about as much as twelve at once, since the second wave meets
  // enemies who are already worn and strike less hard.
  const [one, two] = [force(1n, 12), force(2n, 9, 8)];
  expect(powerOf(two) / powerOf(one)).toBeCloseTo(1, 1);
  // Wider than above: 13 to 47 wins out of 60 will do.
  expect(Math.abs(wins(one, two) - 0.5)).toBeLessThan(0.3);
});

/** What is left of each army after all that the report tells of. */
function replay({ cmdBattleField, tlCmdBattleBatch }: CmdBattleWrap): Map<number, { life: bigint; group: bigint; wave: number }> {
  // Starts everybody at full life, including those who come only in a later wave.
  const armies = new Map(
    cmdBattleField.tlCmdBattlePlayer.flatMap(({ group, tlCmdBattleArmy }) =>
      tlCmdBattleArmy.map((army) => [army.id, { life: army.soldierLife, group, wave: army.batchIndex }]),
    ),
  );
  // Goes through blows and burns alone. What a round lists outside its combat only tells that a
  // shield or fire has ended, and takes no life.
  for (const { batchIndex, tlCmdBattleRound } of tlCmdBattleBatch)
    for (const { tlCmdBattleCombat } of tlCmdBattleRound)
      for (const action of tlCmdBattleCombat.flatMap(({ tlCmdBattleAction }) => tlCmdBattleAction))
        for (const { actualNumber, tlCmdBattleEffectEntity } of action.tlCmdBattleSiteEffect) {
          // `actualNumber` is for all whom one effect hits together, so their losses are added up
          // first. A dodged blow names somebody whose life hasn't changed, which gives 0n on both
          // sides.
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

it('keeps armies apart that one player has sent', () => {
  // Both have the player id 2n, so soldiers and heroes sorted by player would end up in both
  // lists.
  const [first, second] = [force(2n, 8), force(2n, 3)];
  const { cmdBattleField } = fight([force(1n, 4)], [first, second], { seed: 3 }).report;
  const [, ...defenders] = cmdBattleField.tlCmdBattlePlayer;
  expect(defenders.map(({ tlCmdBattleArmy, tlCmdBattleHero }) => [tlCmdBattleArmy.length, tlCmdBattleHero.length])).toEqual([
    [8, 1],
    [3, 1],
  ]);
});

it('has fire hurt whoever a hero has hit, until it goes out', () => {
  const [own, others] = [army({ [RECRUIT]: 20 }, [strangerAt(FIRE, 5)], 2), army({ [RECRUIT]: 20 }, [], 2)];
  const rounds = fight([own], [others], { seed: 5 }).report.tlCmdBattleBatch.flatMap(({ tlCmdBattleRound }) => tlCmdBattleRound);
  // What ends at the start of a round goes before its blows, as it does in the fight.
  const effects = rounds.map(({ tlCmdBattleCombat: [combat], tlCmdBattleSiteEffect: begun }) => [
    ...begun,
    ...combat!.tlCmdBattleAction.flatMap(({ tlCmdBattleSiteEffect }) => tlCmdBattleSiteEffect),
  ]);
  // The first fire that is set; others may follow, so the story below keeps to its id.
  const fire = effects.flat().find(({ cmdBattleEffectEnum }) => cmdBattleEffectEnum === CmdBattleEffectEnum.persist_buff)!;
  const [{ id }] = fire.tlCmdBattleBuff as [CmdBattleBuff];
  // For each round, what becomes of this fire: 1 when it is set, true when it takes life, and 2
  // when it goes out.
  const story = effects.map((each) =>
    each.flatMap(({ actualNumber, fromBuffId, tlCmdBattleBuff: [buff] }) =>
      fromBuffId === id ? actualNumber > 0n : buff?.id === id ? buff.status : [],
    ),
  );
  // Set in round 1 for two rounds, it burns at the end of rounds 1 and 2 and is gone as round 3
  // begins. The 2 is told only because somebody still lives on that site.
  expect(story.slice(0, 3)).toEqual([[1, true], [true], [2]]);
});

it('tells of a fight in several waves so that it can be shown', () => {
  // Both defenders fight side by side, 11 against the first 9, so it takes the second wave to beat
  // them. Every other one of the fallen is wounded, counted from the first: 8 give 4, and 3 give
  // 2.
  const { isWon, report, wounded } = fight([force(1n, 9, 9)], [force(2n, 8), force(3n, 3)], { seed: 3 });
  const armies = [...replay(report).values()];
  const left = new Set(armies.filter(({ life }) => life > 0n).map(({ group }) => group));
  // Whoever is left alive must belong to the winner, and somebody must be left.
  expect([...left]).toEqual([report.cmdBattleFinish.winGroup]);
  expect([isWon, report.tlCmdBattleBatch.map(({ batchIndex }) => batchIndex)]).toEqual([true, [1, 2]]);
  // Half of those who fall
  expect([wounded.get(2n)?.length, wounded.get(3n)?.length]).toEqual([4, 2]);
});

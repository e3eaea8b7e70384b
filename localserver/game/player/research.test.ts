/*
 * Checks that single technologies change the figures they are meant to change and no others. One
 * function takes a snapshot of economy, fight and march figures; another sets a level, takes a
 * second snapshot, undoes the level and returns only what differs. Each case thus has to start
 * from the same state.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { trainingSeconds } from '../../../src/script/model/city/training';
import { soldiers } from '../city/buildings';
import { buffTypes } from '../city/training';
import { goldAMinute } from '../city/work';
import { fighterOf, helpOf } from '../fights/fighters';
import { capacitiesOf } from '../fights/troops';
import { marchHelpers, wayTime } from '../world/marches/ways';
import { applyResearch } from './research';
import { standingHelp } from './support';

const RECRUIT = 200_001;
const MACHINES = 2;
/** To gather gold. */
const GATHERING = 1012;

it('lets each technology help where it says so', async () => {
  const { player } = await enterGame();
  const { store } = player;
  const state = () => {
    const recruit = fighterOf(RECRUIT, standingHelp(store));
    const training = trainingSeconds(soldiers.get(RECRUIT)!, store.rows('CmdBuffSystem'), (key) => buffTypes.get(key));
    return {
      gold: goldAMinute(store),
      training,
      attack: recruit.attack,
      againstMachines: recruit.against(MACHINES),
      way: wayTime({ x: 0, y: 0 }, { x: 100, y: 0 }, marchHelpers(store, [])),
      gathering: helpOf(marchHelpers(store, []), GATHERING),
      army: capacitiesOf(store).reduce((sum, each) => sum + each),
      marches: store.get('CmdMarchQueue')!.maxQueue,
    };
  };
  const before = state();
  const learn = (refId: number, level: number): object => {
    player.change(() => {
      // Written straight into the store, so neither the price nor the required levels matter here.
      store.put('CmdTech', { refId, level, levelUpTime: 0 }, refId);
      applyResearch(store);
    });
    const now = state();
    player.change(() => {
      store.remove('CmdTech', { refId }, refId);
      // CmdEffect and CmdMarchQueue keep their figures until this runs again. With only the row
      // removed, the next case would start with this bonus.
      applyResearch(store);
    });
    const changed = Object.entries(now).filter(([key, value]) => value !== before[key as keyof typeof before]);
    return Object.fromEntries(changed);
  };
  expect(learn(300_009, 20)).toEqual({ gold: before.gold * 1.2 });
  // Speed divides time: training that is 25% faster takes 1 / 1.25, or 80%, of the time.
  expect(learn(300_010, 25)).toEqual({ training: before.training / 1.25 });
  expect(learn(300_011, 10)).toEqual({ attack: expect.closeTo(before.attack * 1.1) });
  expect(learn(310_001, 5)).toEqual({ againstMachines: 1.05 });
  expect(learn(300_008, 25)).toEqual({ way: Math.ceil(before.way / 1.25) });
  expect(learn(300_012, 10)).toEqual({ gathering: 1.1 });
  expect([before.marches, learn(300_013, 2)]).toEqual([1, { marches: 2 }]);
  // Levels add up: the third brings its soldier on top of the march that the second has brought.
  expect(learn(300_013, 3)).toEqual({ marches: 2, army: before.army + 1 });
  expect(state()).toEqual(before);
});

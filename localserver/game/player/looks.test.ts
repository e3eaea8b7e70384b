/*
 * Checks what ornaments bring a player who owns or wears them, in a running game with an open
 * city. Bonuses are read where they take effect: on a garrison fighter, in the player's power, in
 * the rows the client is told and in the kit of the defence. The steps build on each other, from
 * the first measurement to the end of the lent look.
 */
import { expect, it } from 'vitest';
import { Game } from '../../../src/script/Game';
import { enterOpenCity } from '../../../tests/kit/city';
import { sleep } from '../../../tests/kit/game';
import { soldiers } from '../city/buildings';
import { garrisonOf } from '../fights/defence';
import { fighterOf } from '../fights/fighters';
import { kitOf } from '../fights/kits';
import { grant, ROSE_PALACE } from '../goods';
import { effectOf } from './support';
import { renewWardrobe } from './wardrobe';

const RECRUIT = 200_001;
/** Attack +2%, and +5% training speed while it is worn. The rose palace: life +3%, and +8% gold. */
const AMBER = 1_030_004;
/** March speed +2%, for a week. */
const FESTIVAL = 1_010_008;
const WEEK = 7 * 86_400_000;

it('lets looks do what they promise: owned ones always, others while they are worn, lent ones for their time', async () => {
  const { player } = await enterOpenCity();
  const { store } = player;
  const fighter = () => fighterOf(RECRUIT, garrisonOf(player.role!).waves[0]!.helpers);
  // A ratio to the bare soldier of the tables, rounded to four decimals so that 1.02 compares
  // exactly.
  const gain = (what: 'attack' | 'life') => Number((fighter()[what] / soldiers.get(RECRUIT)![what]).toFixed(4));
  const wear = (refId: number) => Game.AppNetwork.send('CmdOrnamentUseReqMsg', { type: 1, refId });
  const told = () => [store.get('CmdEffect')!.baseGoldAdd, store.rows('CmdBuffSystem').at(-1)?.value];
  const speed = () => effectOf(store, 5, 1011);
  const power = () => Number(store.get('CmdPlayer')!.fightPower);
  const [recruit] = store.rows('CmdSoldier');
  // Power is rounded to a whole number, so twenty more recruits help a gain of a few percent to
  // show.
  player.change(() => Array.from({ length: 20 }, (_, i) => store.put('CmdSoldier', { ...recruit!, id: 9000 + i }, 9000 + i)));
  const before = { power: power(), gold: store.get('CmdEffect')!.baseGoldAdd, speed: speed() };

  player.change(() =>
    grant(
      store,
      [AMBER, ROSE_PALACE, FESTIVAL].map((refId) => ({ refId, number: 1 })),
    ),
  );
  // Effects count in thousandths, so 2% of march speed is 20.
  expect([gain('attack'), gain('life'), speed() - before.speed]).toEqual([1.02, 1.03, 20]);
  expect(power()).toBeGreaterThan(before.power);
  const { tlCmdBaseCityEffect = [] } = kitOf(garrisonOf(player.role!));
  const attack = tlCmdBaseCityEffect.find(({ effectId }) => effectId === 1)!;
  expect([attack.num, attack.tlCmdBaseCityEffectSource!.at(-1)!.num]).toEqual(['20', '20']);

  await wear(AMBER);
  expect(told()).toEqual([before.gold, '50']);
  await wear(ROSE_PALACE);
  // Wearing the second look ends the first: the training bonus falls from 50 to 0, while 8% gold
  // adds 80.
  expect(told()).toEqual([before.gold + 80, '0']);

  sleep(WEEK);
  // The lent look has to stop helping by its end time alone, before renewWardrobe has run.
  expect(speed()).toBe(before.speed);
  player.change(() => renewWardrobe(store));
  expect(gain('life')).toBe(1.03);
});

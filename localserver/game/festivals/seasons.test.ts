/*
 * Plays festivals through real requests against a game server set up for each test. The first test
 * takes one step in each listed festival, once with all of them on and once with all off. The
 * second checks that the tasks of the Spring Festival count from its start. Both switch activities
 * first and announce them to the player's store afterwards, before any request depends on them.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import type { RequestName } from '../../../src/script/net/messages';
import { Game } from '../../../src/script/Game';
import { announceActivities, switchActivity } from '../activities';
import { count } from '../tasks/deeds';
import { countOutcome } from '../tasks/progress';
import { CHILDRENS_DAY } from './childrensDay/trade';
import { CHRISTMAS } from './christmas/goods';
import { DRAGON_BOAT } from './dragonBoat/goods';
import { LANTERN_FESTIVAL, RIDDLE_TICKET } from './lantern/goods';
import { MAY_DAY } from './mayDay/goods';
import { SPRING } from './springFestival/goods';
import { taskRows } from './springFestival/points';
import { SUMMER } from './summer/goods';
import { THANKSGIVING } from './thanksgiving/goods';

/**
 * The task claimed in four of the festivals; the 20 wins counted in the test are meant to complete
 * it.
 */
const BEATEN = { refId: 4 };
/**
 * This tech has level 9 before the festival and must not count; the other one is raised during it.
 */
const LAND_ARMY = 300_001;
const TRAPS = 310_001;

/** What a busy player may do on the first day: `first` is what his page asks for. */
const steps: readonly (readonly [activity: number, first: RequestName, step: RequestName, more?: object])[] = [
  [CHILDRENS_DAY, 'CmdActivityChildrenDayTaskInfoReqMsg', 'CmdActivityChildrenDayTaskRewardReqMsg', BEATEN],
  [CHRISTMAS, 'CmdActivityChristmasTaskInfoReqMsg', 'CmdActivityChristmasTaskRewardReqMsg', BEATEN],
  [SUMMER, 'CmdActivityCoolSummerTaskInfoReqMsg', 'CmdActivityCoolSummerTaskRewardReqMsg', BEATEN],
  [THANKSGIVING, 'CmdActivityThanksgivingTurkeyInfoReqMsg', 'CmdActivityThanksgivingTaskRewardReqMsg', BEATEN],
  [MAY_DAY, 'CmdActivityLaborSignInfoReqMsg', 'CmdActivityLaborRewardDailyReqMsg', { day: 1 }],
  [LANTERN_FESTIVAL, 'CmdActivityLanternFestivalVisitInfoReqMsg', 'CmdActivityLanternFestivalQuestionReqMsg'],
  [DRAGON_BOAT, 'CmdActivityDragonBoatInfoReqMsg', 'CmdActivityDragonBoatCheerReqMsg'],
  [DRAGON_BOAT, 'CmdActivityDragonBoatInfoReqMsg', 'CmdActivityDragonBoatStartReqMsg'],
];

it.each([false, true])('festivals give and take only while they last: %s', async (isOn) => {
  const { accounts, player } = await enterGame();
  const { store } = player;
  // Turns any answer into true and an empty one into false, so a refused step doesn't stop the
  // loop.
  const ask = async (name: RequestName, activityId: number, more?: object): Promise<boolean> =>
    !!(await Game.AppNetwork.send(name, { activityId, ...more } as never));
  // Diamonds and a ticket are there in both runs, so a refusal can't be put down to empty pockets.
  player.put('CmdPlayer', { diamond: 1000 });
  player.put('CmdItem', { refId: RIDDLE_TICKET, number: 1 }, RIDDLE_TICKET);
  // One festival is listed twice. That does no harm, as the wanted state is passed on instead of
  // being flipped.
  for (const [id] of steps) switchActivity(accounts, id, isOn);
  player.change(() => announceActivities(accounts, store));
  for (const [id, first] of steps) await ask(first, id);
  countOutcome(store, 'jungle_win', 20);
  const granted: RequestName[] = [];
  for (const [id, , step, more] of steps) if (await ask(step, id, more)) granted.push(step);
  // Compares names and order: every step when the festivals are on, none at all when they are off.
  expect(granted).toEqual(isOn ? steps.map(([, , step]) => step) : []);
});

it('asks for what is done during a festival, not for what was there before', async () => {
  const { accounts, player } = await enterGame();
  const { store } = player;
  player.put('CmdPlayer', { level: 25, supplies: '500000', oil: '500000', diamond: 1000 });
  player.put('CmdTech', { refId: LAND_ARMY, level: 9 }, LAND_ARMY);
  switchActivity(accounts, SPRING, true);
  player.change(() => announceActivities(accounts, store));
  // One number for each of the nine tasks, in their order, so a string like 000001000 shows
  // research at 1.
  const progress = (): string =>
    taskRows(store)
      .map(({ tlCmdTaskCondition: [condition] }) => condition!.number)
      .join('');
  // A soldier of the day before is called off
  count(store, 'soldier_product', -1);
  // The lost soldier must not push its task below 0, and the level 9 from before must not show in
  // the sixth place.
  expect(progress()).toBe('000000000');
  // A level that diamonds end early is still one
  for (const consumeDiamond of [false, true])
    await Game.AppNetwork.send('CmdTechRestrictLevelUpReqMsg', { refId: TRAPS, consumeDiamond });
  // Two requests make one level, and research counts it once. The ninth number, diamonds spent, is
  // cut off because paying for the early end may move it.
  expect([store.get('CmdTech', String(TRAPS))?.level, progress().slice(0, 8)]).toEqual([1, '00000100']);
});

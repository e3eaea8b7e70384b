/*
 * Enters a game before each test and puts the server's reminders into the player's data, then
 * looks at what the badges make of them. Some tests compare the numbers of the badges, others note
 * which badges dispatch a change. A change is told only when its third of the badges is counted,
 * one third each 330 ms, so the tests move the time on by parts of a round or by whole ones.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { expectReport } from '../../../tests/kit/reports';
import { CmdRemindType } from '../../netProto/CmdInterface';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';

type Kind = keyof typeof CmdRemindType;

/** Milliseconds in which each badge is counted once. */
const ROUND = 1100;

let client: Player;

beforeEach(async () => {
  client = await enterGame();
  // Three ticks of 330 ms end at 990, so each third has been counted before a test begins, and
  // what the start itself changed isn't heard as news.
  await advance(ROUND);
});

function remind(kind: Kind, number: number): void {
  const cmdRemindType = CmdRemindType[kind];
  client.player.put('CmdRemind', { cmdRemindType, number }, cmdRemindType);
}

/** Several things wait for newcomers, of which their sum tells one a round. */
const types = Object.values(RedDotType).filter((type) => typeof type === 'number' && type !== RedDotType.RDNewercarnival);
const counts = (): Map<string, number> =>
  new Map(types.map((type) => [RedDotType[type], Game.ModelMgr.ModelRedDot.getRD(type).getNumber()]));

/** Names of badges, in the order in which they tell that they have changed. */
function hear(): string[] {
  // Listeners may be added after a reminder was put, as long as no time has passed: nothing is
  // dispatched before the next tick.
  const heard: string[] = [];
  for (const type of types) Game.CtrlMgr.CtrlRedDot.eventProxy.addFunctionListener(type, () => heard.push(RedDotType[type]));
  return heard;
}

// The numbers are increases over the state before the reminder. A parent doesn't always take over
// its child's number: 7 for league_mass adds just 1 to RDLeagueBattle and to RDLeague.
it.each<[Kind, number, Readonly<Record<string, number>>]>([
  ['mail_battle', 3, { RDMailBattle: 3, RDMailAll: 3 }],
  ['league_tech', 2, { RDTech: 2, RDLeagueTech: 2, RDLeague: 2 }],
  ['league_mass', 7, { RDLeagueBattle: 1, RDLeague: 1 }],
  ['league_present_rare', 4, { RDLeagueGiftRare: 4, RDLeagueGift: 1, RDLeague: 1 }],
  ['drawcard_limit', 1, { RDHeroLimitTimeItem: 1, RDActivityAll2: 1, RDHeroRecruit: 1, RDHeroAll: 1 }],
  [
    'activity_halloween_lamp_player',
    2,
    { RDActivityHalloweenLampPlayer: 2, RDActivityHalloween: 2, RDActivityHalloweenLampAll: 2 },
  ],
  // Its draw is open on other days, and the player is too young to vote
  ['activity_sacred_animal_draw_task', 1, { RDSacredAnimalDrawTask: 1 }],
  ['activity_wicket_capital', 1, {}],
  // Nothing can be bought here
  ['present_recharge', 1, {}],
])('lights for %s what shows it, and nothing else', async (kind, number, lit) => {
  Game.ModelMgr.ModelSacredAnimalDraw.checkIsOpen = () => false;
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(false);
  const before = counts();
  remind(kind, number);
  // Shorter than a tick of 330 ms, so no full round can have passed: a badge has to give its new
  // number when it is asked, not only after its third was counted.
  await advance(50);
  const changed = [...counts()].filter(([name, count]) => count !== before.get(name));
  expect(Object.fromEntries(changed.map(([name, count]) => [name, count - before.get(name)!]))).toEqual(lit);
});

it('tells of each change once, to all who add it up, a third of the badges at a time', async () => {
  const heard = hear();
  remind('drawcard_limit', 1);
  remind('gm_question', 2);
  remind('mail_system', 2);
  await advance(ROUND);
  const first = ['RDMailSystem', 'RDMailAll', 'RDHead', 'RDActivityAll2'];
  const second = ['RDHeroAll', 'RDHeroLimitTimeItem', 'RDHeroRecruit'];
  const thirds = [first, second, ['RDGmQuestion']];
  expect(heard.toSorted()).toEqual(thirds.flat().toSorted());
  // The order is checked only within each third, because which third comes first depends on the
  // part that was due when the reminders came.
  for (const third of thirds) expect(heard.filter((name) => third.includes(name))).toEqual(third);
  heard.length = 0;
  await advance(2 * ROUND);
  expect(heard).toEqual([]);
});

it('goes on with the third that was due when the player has left and entered again', async () => {
  const { ModelRedDot } = Game.ModelMgr;
  const heard = hear();
  for (const kind of ['mail_system', 'shop_fund', 'gm_question'] as const) remind(kind, 2);
  await advance(340);
  ModelRedDot.onExitGame();
  const before = heard.length;
  await advance(ROUND);
  expect(heard).toHaveLength(before);
  ModelRedDot.onEnterGame();
  // Two ticks, at 330 and 660 ms after the loop has started anew. With the one before the exit
  // they make three, which reach all badges only if the part was kept meanwhile.
  await advance(680);
  expect(heard.toSorted()).toEqual(['RDFund', 'RDGmQuestion', 'RDHead', 'RDMailAll', 'RDMailSystem', 'RDShopAll']);
  expect([before, heard.length - before]).not.toContain(0);
});

it('goes on with all others when a badge fails, and reports that once', async () => {
  const { ModelHero } = Game.ModelMgr;
  vi.spyOn(ModelHero, 'getTlCmdHero').mockImplementation(() => {
    throw new Error('No heroes');
  });
  client.player.put('CmdFragment', { refId: 1_300_003, number: 1 }, 1_300_003);
  remind('drawcard_common', 2);
  const heard = hear();
  await advance(ROUND);
  // The fragment changes before each of the two rounds, yet the failure is expected in the reports
  // only once.
  client.player.put('CmdFragment', { number: 2 }, 1_300_003);
  await advance(ROUND);
  expectReport('No heroes');
  expect([heard.includes('RDHeroCommonRecruit'), counts().get('RDHeroAll')]).toEqual([true, 2]);
});

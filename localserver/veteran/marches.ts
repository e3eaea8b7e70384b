/*
 * Settles the veteran's city on the map and sets the world around it in motion. Two armies are
 * sent out through the world's marches, and their rows are then given new times, so that they are
 * seen midway. Works on two fields, treasure boxes and a dragon's line are written directly. The
 * hunters have to be in his store already, while the gatherers are added here.
 */
import { CmdMarchStatus } from '../../src/netProto/CmdInterface';
import { addSoldier } from '../game/city/buildings';
import { freeCell } from '../game/city/ground';
import { leagueOf } from '../game/people/leagues';
import { allowMarch } from '../game/player/marches';
import { wayBetween } from '../game/world/land';
import { idleOf } from '../game/world/strength';
import { FIELDS, isTaken, MONSTER } from '../game/world/things';
import type { Thing } from '../game/world/things';
import { worldOf } from '../game/world/World';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** Zone of his city. */
const HOME = 7005;

const { collect } = CmdMarchStatus;

/** Soldiers who gather, so many and of such a kind that they carry about all that a field of his level has. */
const GATHERERS = 10;
const CARRIER = 200_012;
/** The kind who go for a monster, and up to which level they beat one. */
const HUNTER = 200_010;
const EASY = 16;
/** Leads those who gather. */
const LEADER = 1_200_003;

/** One army is on its way, and one gathers. His works stand on two fields, and a dragon brings treasures. */
export const equip: Equip = (role, game) => {
  const { store } = role;
  const world = worldOf(game);
  const home = world.settle(role, HOME);
  // Keeps targets at some distance from the city, so that a march has a way to go.
  const isFar = (thing: Thing): boolean => wayBetween(home, thing) > 6;
  const monster = world.nearest(home, (thing) => thing.worldType === MONSTER && thing.level <= EASY && isFar(thing))!;
  const field = world.nearest(home, (thing) => thing.worldType === FIELDS.gold && isFar(thing))!;
  const armyOf = (tlSoldierId: number[], tlHeroRefId: number[]) => {
    // The first soldier decides the kind for the whole site, so the list must not be empty and
    // should hold one kind only.
    const soldierRefId = store.get('CmdSoldier', String(tlSoldierId[0]))!.refId;
    const site = { site: 1, tlSoldierId, soldierRefId, number: tlSoldierId.length, siteNum: tlSoldierId.length };
    return [{ tlCmdMarchFormationSite: [site], cmdHeroFormation: { index: 0, tlHeroRefId }, cmdTrapFormation: null }];
  };
  const gatherers = Array.from({ length: GATHERERS }, () => addSoldier(store, CARRIER, freeCell(store, CARRIER)));
  const army = armyOf(gatherers, [LEADER]);
  // Takes idle soldiers whom the city has already, such as the two of this kind that city.ts adds.
  // With none, armyOf would find no first soldier.
  const hunters = armyOf(
    idleOf(store).filter((id) => store.get('CmdSoldier', String(id))!.refId === HUNTER),
    [],
  );
  const { id: first } = world.marches.send({ role, store }, home, monster, hunters);
  // Replaces the times that sending gave it: a minute is behind the army, and two hours are still
  // to come.
  store.put('CmdMarch', { startTime: now() - MINUTE, endTime: now() + 2 * HOUR }, first);
  const second = world.marches.send({ role, store }, home, field, army);
  world.gathering.take(field, second);
  // Skips the way there: the army counts as gathering since nine minutes ago.
  store.put('CmdMarch', { cmdMarchStatus: collect, startTime: now() - 9 * MINUTE, endTime: now() + 2 * HOUR }, second.id);
  allowMarch(store, 2 * HOUR);

  for (const [worldType, begun] of [
    [FIELDS.gold, 5 * HOUR],
    [FIELDS.food, HOUR],
  ] as const) {
    const place = world.nearest(home, (thing) => thing.worldType === worldType && !isTaken(thing))!;
    const { x, y } = place;
    // Building takes two hours. The gold works, begun five hours ago, were ready three hours ago,
    // while the food works, begun one hour ago, need another hour.
    const times = { buildEndTime: now() - begun + 2 * HOUR, defendEndTime: now() + 8 * HOUR };
    // The kind of field is the row's id, so there is one row for each kind. The field on the map
    // gets the same times, so that both agree.
    store.put('CmdWorldResBuilding', { worldType, x, y, buildStartTime: now() - begun, ...times }, worldType);
    world.change(place, {
      extension: ['CmdWorldResFieldExtend', { buildPlayerId: role.id, leagueId: leagueOf(store), ...times }],
    });
  }

  // The first box has status 2 and the other two have 1, so both states can be seen.
  for (const [i, [x, y]] of [
    [60, 420],
    [250, 150],
    [230, 500],
  ].entries())
    store.put('CmdTreasureBox', { x: x!, y: y!, gridId: i + 1, status: i ? 1 : 2 }, i + 1);
  store.put('CmdTreasure', {
    firstCmdTreasureMarchLine: {
      startPoint: { x: 290, y: 60 },
      endPoint: { x: 40, y: 560 },
      startTime: now(),
      endTime: now() + 2 * HOUR,
    },
  });
};

import { footprint } from '../../../src/script/controller/worldCommon/footprint';
import { CmdBattleCrossServerState } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerLeagueZoneInfo } from '../../../src/netProto/messages';
import type { WorldTypePoint, WorldZone } from '../../../src/script/ref/rows/world';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { gridIdOf, originOf, STRONGHOLD, zones } from './land';
import type { Cell } from './land';
import { LEAGUES, settlerOf } from './settlers';
import { stepOf } from './strength';
import { BEHEMOTH, BOSS, FIELDS, kindOf, LEAGUE_FORT, MONSTER, sizeOf, STRONGHOLD_TYPE } from './things';
import type { Homeless, Thing } from './things';

/** So many of each kind live in a zone. */
const CITIES = 10;
const BEASTS = new Map([
  [MONSTER, 120],
  [BEHEMOTH, 3],
]);
const FIELD_COUNT = 60;
/** Levels that lie between two kinds of zones; the strongest are in the middle of the world. */
const LEVELS = 10;

/** Where new players begin, and the neighbours live. */
export const BIRTH_ZONE = 7005;

const monsterLife = rowsOf<{ key: string; value: number }>('jungleConfig').find(({ key }) => key === 'NpcAliveInterval')!.value;
const landRange = rowsOf<{ key: string; value: number }>('leagueConfig').find(({ key }) => key === 'leagueZoneCoverRange')!.value;

const levelIn = ({ majorCityType = 1 }: WorldZone, random: () => number): number =>
  (majorCityType - 1) * LEVELS + Math.ceil(random() * LEVELS);

/** Monsters and fields as they live in a zone. */
export function newLike(worldType: number, zone: WorldZone, random: () => number): Homeless {
  const level = levelIn(zone, random);
  if (!BEASTS.has(worldType)) return { worldType, level, extension: ['CmdWorldResFieldExtend', {}] };
  const refreshTime = now() - Math.floor(monsterLife * 0.8 * random());
  const extension =
    worldType === BEHEMOTH
      ? (['CmdWorldPrimitiveMonsterExtend', { refId: stepOf(level), refreshTime }] as const)
      : (['CmdWorldJungleNpcExtend', { refreshTime }] as const);
  return { worldType, level, until: refreshTime + monsterLife, extension };
}

const AT_PEACE = {
  capital: ['CmdWorldCapitalExtend', { status: 0 }],
  launch_town: ['CmdWorldLaunchTownExtend', { status: 0 }],
  battle_fort: [
    'CmdWorldBattleFortExtend',
    { cmdBattleCrossServerState: CmdBattleCrossServerState.CmdBattleCrossServerState_contribute },
  ],
} as const;

/** What has a place of its own: the capital with its towns, forts for wars between servers, and the boss, who sleeps mostly. */
export const landmarks: readonly Thing[] = [
  ...rowsOf<WorldTypePoint>('worldTypePoint').map(({ point: [x, y], type }): Thing => {
    const key = kindOf(type)!.key as keyof typeof AT_PEACE;
    return { id: BigInt(type), worldType: type, x, y, level: 1, extension: AT_PEACE[key] };
  }),
  { id: BigInt(BOSS), worldType: BOSS, x: 160, y: 296, level: 1 },
];

/** The stronghold of a zone, which nobody holds, and the fort of the league that has most of its land. */
export function fortsIn({ id, majorCityLevel = 1 }: WorldZone, ...ids: readonly [bigint, bigint]): Thing[] {
  const { x, y } = originOf(id);
  const league = leagueOf(id);
  const fort = fortPlaceIn(id);
  const margin = Math.floor((landRange - sizeOf({ worldType: LEAGUE_FORT })) / 2);
  const land = footprint(fort.x, fort.y - 2 * margin, landRange).map(({ gx, gy }) => ({ x: gx, y: gy }));
  return [
    {
      id: ids[0],
      worldType: STRONGHOLD_TYPE,
      level: majorCityLevel,
      x: x + STRONGHOLD[0],
      y: y + STRONGHOLD[1],
      extension: [
        'CmdWorldMajorCityExtend',
        { worldZoneId: id, status: 1, leagueId: 0n, playerId: 0n, occupyTime: 0, occupyNormalTime: 0 },
      ],
    },
    {
      id: ids[1],
      worldType: LEAGUE_FORT,
      level: 1,
      ...fort,
      name: league.name,
      extension: [
        'CmdWorldLeagueZoneExtend',
        {
          refId: id,
          leagueId: league.id,
          code: league.code,
          name: league.name,
          level: 1,
          buildProgress: 100,
          maxProgress: 100,
          tlCmdWorldLeagueZoneCover: land,
        },
      ],
    },
  ];
}

/** Neighbouring zones have other ones; where players begin, it is the one that takes them in. */
function leagueOf(zone: number): (typeof LEAGUES)[number] {
  const steps = (zone % 1000) + 3 * Math.floor(zone / 1000) - (BIRTH_ZONE % 1000) - 3 * Math.floor(BIRTH_ZONE / 1000);
  return LEAGUES.at(steps % LEAGUES.length)!;
}

function fortPlaceIn(zone: number): Cell {
  const { x, y } = originOf(zone);
  return { x: x + 10, y: y + 20 };
}

/** The forts of a league, as its members know them. */
export function fortsOf(league: bigint): CmdPlayerLeagueZoneInfo[] {
  const held = [...zones.keys()].filter((zone) => leagueOf(zone).id === league);
  return held.map((refId) => {
    const { x, y } = fortPlaceIn(refId);
    return { refId, gridId: gridIdOf(x, y) };
  });
}

/** All that stands somewhere in a zone, and is the same for a seed. */
export function* dwellersIn(zone: WorldZone, newId: () => bigint, random: () => number): Generator<Homeless> {
  for (let i = 0; i < CITIES; i++) yield settlerOf(newId(), levelIn(zone, random), leagueOf(zone.id), random);
  for (const [kind, count] of BEASTS) for (let i = 0; i < count; i++) yield newLike(kind, zone, random);
  const { food, gold, oil } = FIELDS;
  for (let i = 0; i < FIELD_COUNT; i++) yield newLike([gold, food, gold, food, oil][i % 5]!, zone, random);
}

import { CmdBattleCrossServerState } from '../../../src/netProto/CmdInterface';
import type { WorldTypePoint, WorldZone } from '../../../src/script/ref/rows/world';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { levelIn, originOf, STRONGHOLD } from './land';
import { campOf, levelsOf, stepOf } from './strength';
import { BEHEMOTH, BOSS, CAMP, FIELDS, isField, kindOf, MONSTER, OTHER_MONSTERS, STRONGHOLD_TYPE } from './things';
import type { Homeless, Thing } from './things';

/** So many of each kind live in a zone. */
const BEASTS = new Map([
  [MONSTER, 120],
  [BEHEMOTH, 3],
  [CAMP, 3],
]);
/** Who roams in turn where monsters live. */
const ROAMING = [MONSTER, MONSTER, OTHER_MONSTERS[0], MONSTER, OTHER_MONSTERS[1], MONSTER, OTHER_MONSTERS[2], MONSTER];
const FIELD_COUNT = 60;

const monsterLife = settingsIn<{ NpcAliveInterval: number }>('jungleConfig').NpcAliveInterval;

/** Monsters, camps and fields as they are in a zone. */
export function newLike(worldType: number, zone: WorldZone, random: () => number): Homeless {
  const level = levelIn(zone, random);
  return newAt(worldType, level, isField({ worldType }) ? 0 : Math.floor(monsterLife * 0.8 * random()));
}

/** One of a level, which has been there for some seconds. */
export function newAt(worldType: number, level: number, age = 0): Homeless {
  if (isField({ worldType })) return { worldType, level, extension: ['CmdWorldResFieldExtend', {}] };
  const come = now() - age;
  const until = come + monsterLife;
  return { worldType, until, ...detailsOf(worldType, level, come, until) };
}

/** Of common monsters it is told when they have come, of all others when they go. */
function detailsOf(worldType: number, level: number, come: number, until: number): Pick<Thing, 'level' | 'extension'> {
  if (worldType === BEHEMOTH) {
    const refId = stepOf(level);
    return { level: levelsOf(refId)[0], extension: ['CmdWorldPrimitiveMonsterExtend', { refId, refreshTime: until }] };
  }
  if (worldType === CAMP) {
    const camp = campOf(level);
    return { level: camp.level, extension: ['CmdWorldRefugeeExtend', { refId: camp.id, refreshTime: until, playerId: 0n }] };
  }
  return { level, extension: ['CmdWorldJungleNpcExtend', { refreshTime: come }] };
}

const AT_PEACE = {
  capital: ['CmdWorldCapitalExtend', { status: 0 }],
  launch_town: ['CmdWorldLaunchTownExtend', { status: 0 }],
  battle_fort: [
    'CmdWorldBattleFortExtend',
    { cmdBattleCrossServerState: CmdBattleCrossServerState.CmdBattleCrossServerState_contribute },
  ],
} as const;

/** As strong as those who fight for them. */
const LEVELS_OF_LANDMARKS = { capital: 40, launch_town: 32, battle_fort: 28 } as const;

/** What has a place of its own: the capital with its towns, forts for wars between servers, and the boss, who sleeps mostly. */
export const landmarks: readonly Thing[] = [
  ...rowsOf<WorldTypePoint>('worldTypePoint').map(({ point: [x, y], type }): Thing => {
    const key = kindOf(type)!.key as keyof typeof AT_PEACE;
    return { id: BigInt(type), worldType: type, x, y, level: LEVELS_OF_LANDMARKS[key], extension: AT_PEACE[key] };
  }),
  { id: BigInt(BOSS), worldType: BOSS, x: 160, y: 296, level: 1 },
];

/** The stronghold of a zone, which nobody holds. */
export function strongholdOf({ id: worldZoneId, majorCityLevel = 1 }: WorldZone, id: bigint): Thing {
  const { x, y } = originOf(worldZoneId);
  return {
    id,
    worldType: STRONGHOLD_TYPE,
    level: majorCityLevel,
    x: x + STRONGHOLD[0],
    y: y + STRONGHOLD[1],
    extension: [
      'CmdWorldMajorCityExtend',
      { worldZoneId, status: 1, leagueId: 0n, playerId: 0n, occupyTime: 0, occupyNormalTime: 0 },
    ],
  };
}

/** All that stands somewhere in a zone beside cities, and is the same for a seed. */
export function* dwellersIn(zone: WorldZone, random: () => number): Generator<Homeless> {
  for (const [kind, count] of BEASTS)
    for (let i = 0; i < count; i++) yield newLike(kind === MONSTER ? ROAMING[i % ROAMING.length]! : kind, zone, random);
  const { food, gold, oil } = FIELDS;
  for (let i = 0; i < FIELD_COUNT; i++) yield newLike([gold, food, gold, food, oil][i % 5]!, zone, random);
}

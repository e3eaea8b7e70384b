import type { CmdBasePlayer } from '../../../src/netProto/messages';
import type { Ornament, OrnamentType } from '../../../src/script/ref/rows/ornaments';
import type { WorldZone } from '../../../src/script/ref/rows/world';
import { IDS } from '../../accounts';
import { rowsOf } from '../../tables';
import { BIRTH_ZONE, levelIn, zones } from '../world/land';
import { leagueOf } from '../world/leagueLand';
import { pick, randomFrom } from '../world/random';
import { faceOf, namer } from './callings';
import type { Gender } from './callings';
import { LEADER, leagueOn, LEAGUES, membership } from './leagues';
import type { League } from './leagues';
import { Resident } from './Resident';
import { NEIGHBOURS } from './talk';

/** People who come to each zone, and how many of them join the league there, by the order of leagues. */
const SETTLERS = 10;
const MEMBERS = [3, 6, 5, 4, 5, 6, 3, 4];

const types = new Map(rowsOf<OrnamentType>('ornamentType').map(({ key, type }) => [key, type]));
const ornaments = rowsOf<Ornament>('ornament');
/** Those of a kind that suit everybody and can be seen. */
const looks = (kind: string): number[] =>
  ornaments.flatMap(({ icon, id, sex, type }) => (type === types.get(kind) && !sex && icon.includes('/') ? id : []));
const [SKINS, FRAMES] = [looks('baseSkin'), looks('headFrame')];
const flags = rowsOf<{ id: number }>('flag').map(({ id }) => id);

/** The server on which the neighbours are called as in `NEIGHBOURS`. */
const FIRST = 1;

type Given = Pick<CmdBasePlayer, 'gender' | 'img' | 'level' | 'name'>;

/** All who live on a server from its beginning, always the same ones. Their ids tell the zone. */
export function settle(serverId: number): Resident[] {
  const random = randomFrom(serverId);
  const nameFor = namer(serverId, random);
  const newcomer = (zone: WorldZone): Given => {
    const gender: Gender = random() < 0.5 ? 1 : 2;
    return { name: nameFor(gender), gender, level: levelIn(zone, random), img: faceOf(gender, random) };
  };
  const asHere = (neighbour: Given): Given =>
    serverId === FIRST ? neighbour : { ...neighbour, name: nameFor(neighbour.gender as Gender) };
  const choose = (among: readonly number[], share: number): number => (random() < share ? pick(among, random) : 0);

  const members = new Map<League, Resident[]>(LEAGUES.map((league) => [league, []]));
  const all = [...zones.values()].flatMap((zone) => {
    const hosts = zone.id === BIRTH_ZONE ? NEIGHBOURS.map(asHere) : [];
    const people = [...hosts, ...Array.from({ length: SETTLERS }, () => newcomer(zone))].map((given, i) => {
      const id = BigInt(serverId * IDS + zone.id * 100 + i + 1);
      const player = { id, ...given, headFrameRefId: choose(FRAMES, given.level / 60) };
      const [flag, baseSkin] = [pick(flags, random), choose(SKINS, 0.5)];
      return new Resident({ player, zone: zone.id, flag, baseSkin, isHost: i < hosts.length });
    });
    const league = leagueOf(zone.id);
    members.get(league)!.push(...people.slice(0, hosts.length + MEMBERS[LEAGUES.indexOf(league)]!));
    return people;
  });
  for (const [league, people] of members) rank(leagueOn(serverId, league), people);
  return all;
}

/** Shares of a league's members that have at least each rank from 4 on down, behind those who have founded it. */
const RANKS = [0.1, 0.3, 0.6, 1];

/** The strongest lead. */
function rank(league: League, members: readonly Resident[]): void {
  const founders = members.filter(({ isHost }) => isHost);
  const others = members.filter((member) => !founders.includes(member)).sort((a, b) => b.power - a.power);
  for (const [i, member] of [...founders, ...others].entries()) {
    const level = i ? LEADER - 1 - RANKS.findIndex((share) => i <= share * members.length) : LEADER;
    member.league = { ...membership(league, level, level * member.player.level * 100), tlCmdPlayerLeagueZoneInfo: [] };
  }
}

import type { CmdLeagueBattleRecord, CmdLeagueCombatants, CmdMarch } from '../../../../src/netProto/messages';
import { now } from '../../../protocol';
import { HOUR } from '../../calendar';
import type { GameServer } from '../../GameServer';
import type { Person } from '../../people/persons';
import { registerOf } from '../../people/register';
import { named } from '../../requests';
import { pick, randomFrom } from '../random';
import { pictureOf, playerOf } from '../things';
import type { Thing } from '../things';
import type { World } from '../World';

/** That a league remembers. */
const MOST = 30;
/** Those from before anybody looked. */
const EARLIER = 6;

const books = new WeakMap<GameServer, Map<bigint, CmdLeagueBattleRecord[]>>();

/** Fights of a league's members with others, and those of its rallies: the last one first. */
export function recordsOf(game: GameServer, league: bigint): CmdLeagueBattleRecord[] {
  let byLeague = books.get(game);
  if (!byLeague) books.set(game, (byLeague = new Map()));
  let records = byLeague.get(league);
  if (!records) byLeague.set(league, (records = league ? earlier(game, league) : []));
  return records;
}

const sideOf = (
  { league, player: { img, name } }: Pick<Person, 'league' | 'player'>,
  isAttack: boolean,
): CmdLeagueCombatants => ({
  name,
  code: league?.code ?? '',
  img,
  isAttack,
});

/** Its made-up members have met those of others. */
function earlier(game: GameServer, league: bigint): CmdLeagueBattleRecord[] {
  const random = randomFrom(Number(league));
  const { residents } = registerOf(game);
  const own = residents.filter((resident) => resident.league?.leagueId === league);
  const others = residents.filter((resident) => resident.league && resident.league.leagueId !== league);
  if (!own.length) return [];
  return Array.from({ length: EARLIER }, (_, i) => {
    const isAttack = random() < 0.5;
    return {
      ourSide: sideOf(pick(own, random), isAttack),
      enermy: sideOf(pick(others, random), !isAttack),
      isWin: random() < 0.6,
      battleTime: now() - Math.round((i + random()) * 9 * HOUR) - HOUR,
    };
  });
}

/** Notes a fight for the leagues of both sides. Hunts of a single army are nobody's war. */
export function noteWar(world: World, [leader]: readonly [CmdMarch, ...CmdMarch[]], target: Thing, isWon: boolean): void {
  const { game } = world;
  const attacker = registerOf(game).find(leader.playerId);
  const holder = playerOf(target)?.cmdBasePlayer?.id ?? world.guards.ownerAt(target)?.playerId;
  const owner = holder ? registerOf(game).find(holder) : undefined;
  if (!attacker || (!owner && !leader.leaguemassId)) return;
  const attacking = sideOf(attacker, true);
  const defending = owner
    ? sideOf(owner, false)
    : { name: named('worldType', target.worldType), code: '', img: pictureOf(target), isAttack: false };
  const note = (league: bigint | undefined, ourSide: CmdLeagueCombatants, enermy: CmdLeagueCombatants, isWin: boolean): void => {
    if (!league) return;
    const records = recordsOf(game, league);
    records.unshift({ ourSide, enermy, isWin, battleTime: now() });
    records.splice(MOST);
  };
  note(attacker.league?.leagueId, attacking, defending, isWon);
  note(owner?.league?.leagueId, defending, attacking, !isWon);
}

import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { CmdCapitalKillRank, CmdMailBattle } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { HOUR } from '../calendar';
import { ladderOf } from '../contests/rivals';
import { placeOf } from '../contests/ranks';
import type { Ranked } from '../contests/ranks';
import { lasting } from '../daily';
import { damageDone, reportOf } from '../fights/reports';
import type { GameServer } from '../GameServer';
import { mailsOf } from '../people/mails';
import { sendPresent } from '../people/presents';
import { registerOf } from '../people/register';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { randomFrom } from '../world/random';
import { kindOf } from '../world/things';
import type { Thing } from '../world/things';
import type { World } from '../world/World';

const prizes = rowsOf<{ startIndex: number; endIndex: number; reward: GoodsList }>('capitalRankReward');

/** What soldiers have of life for each point of power. */
const LIFE = 10;
const LISTED = 50;
const PEACE = 0;

interface Kills {
  points: number;
  isPaid: boolean;
  /** When that siege has begun. */
  since: number;
}
/** The capital is fought for from each full hour on. */
const begun = (): number => now() - (now() % HOUR);

const latest = lasting((): Kills => ({ points: 0, isPaid: false, since: 0 }));

const ownId = (store: Store): bigint => store.get('CmdPlayer')!.id;
const isCapital = (thing: Thing | undefined): boolean => !!thing && kindOf(thing.worldType)?.key === 'capital';

/** The last letter of a player that was read. */
const read = lasting(() => ({ id: 0 }));

/** Counts whom a player has beaten in fights for the capital, as he was told, together with others. */
function followFights(world: World, store: Store): void {
  const last = read(store);
  const letters = mailsOf(store).filter(({ id }) => id > last.id);
  last.id = letters[0]?.id ?? last.id;
  for (const { cmdGameExtend, cmdMailType } of letters) {
    if (cmdMailType !== CmdMailType.CmdMailType_battle || !cmdGameExtend) continue;
    const { clazzName: clazz, message: data } = cmdGameExtend;
    const { battleId, tlCmdMailBattlePlayer: players, x, y } = store.unpack<CmdMailBattle>({ clazz, data });
    const report = reportOf(world.game, battleId);
    const attackers = players.filter(({ attack }) => attack).map(({ cmdBasePlayer }) => cmdBasePlayer?.id);
    if (report && attackers.includes(ownId(store)) && isCapital(world.known({ x, y })))
      note(store, damageDone(report) / attackers.length);
  }
}

function note(store: Store, damage: number): void {
  const kills = latest(store);
  const since = begun();
  if (kills.since !== since) Object.assign(kills, { points: 0, isPaid: false, since });
  kills.points += Math.round(damage / LIFE);
}

/** Of the last siege, the best first. */
function ranksOf(game: GameServer): Ranked[] {
  const since = begun();
  const ownPoints = (store: Store): number | undefined =>
    latest(store).since === since ? latest(store).points || undefined : undefined;
  const pointsOf = ({ id }: { readonly id: bigint }): number =>
    Math.floor((registerOf(game).find(id)?.power ?? 0) * randomFrom(since + Number(id))());
  return ladderOf(game, pointsOf, ownPoints);
}

export const killRanks = (game: GameServer): CmdCapitalKillRank[] =>
  ranksOf(game)
    .slice(0, LISTED)
    .map(({ player, score }, i) => ({
      cmdBasePlayer: player,
      point: String(score),
      index: i + 1,
      worldZoneId: registerOf(game).find(player.id)?.zone ?? 0,
    }));

/** Once the siege is over, those who have fought get what their places are worth. */
export function payForKills(world: World): void {
  const { game, sieges } = world;
  for (const { store } of game.roles) followFights(world, store);
  if (sieges.phaseAt().status !== PEACE) return;
  for (const role of game.roles) {
    const kills = latest(role.store);
    if (!kills.points || kills.isPaid || kills.since !== begun()) continue;
    kills.isPaid = true;
    const place = placeOf(ranksOf(game), role.id);
    const prize = prizes.find(({ endIndex, startIndex }) => startIndex <= place && place <= endIndex);
    if (prize) sendPresent(game, role, prize.reward, keyed('mail_capital_place', place));
  }
}

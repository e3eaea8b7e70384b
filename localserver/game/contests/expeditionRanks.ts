import type { CmdBasePlayer, CmdRankExpedition } from '../../../src/netProto/messages';
import { sortBy } from '../../../src/script/utils/sortBy';
import { DAY } from '../calendar';
import { lasting } from '../daily';
import { captain, captainsNamed } from '../fights/captains';
import { kitOf } from '../fights/kits';
import type { GameServer } from '../GameServer';
import { registerOf } from '../people/register';
import { basePlayerOf } from '../people/speakers';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { randomFrom } from '../world/random';
import { checkpoints, expeditionOf } from './expedition';
import { rivalsOn } from './rivals';
import { rowsOf } from '../../tables';
import { now } from '../../protocol';
import { dayOf, midnight } from '../calendar';

/** Where somebody is, and since when. */
interface Standing {
  readonly player: CmdBasePlayer;
  /** Place of his last checkpoint among all, from 1. */
  readonly passed: number;
  readonly time: number;
}

/** So many are in the ranking. */
const PLACES = 50;

/** Level with which expeditions begin; each one more brings a rival further. */
const FIRST_LEVEL = 14;
/** Days within which rivals have passed their last checkpoints. */
const DAYS = 20;

const milestones = new Map(
  rowsOf<{ id: number; reward: readonly { refId: number; number: number }[] }>('expeditionServerReward').map((row) => [
    row.id,
    row,
  ]),
);
const claimed = lasting(() => new Set<number>());

const indexOf = (id: number): number => checkpoints.findIndex((each) => each.id === id) + 1;

/** Rivals stay where they are for a day. Of those who are equally far the first one leads. */
function standings(game: GameServer): Standing[] {
  const today = midnight(dayOf(now()));
  const rivals = rivalsOn(game).map((player): Standing => {
    const random = randomFrom(Number(player.id % 1_000_000n));
    const passed = Math.min(checkpoints.length - 1, Math.round((player.level - FIRST_LEVEL) * (0.2 + 0.4 * random())));
    return { player, passed, time: today - Math.round(random() * DAYS * DAY) };
  });
  const own = game.roles.map((role): Standing => {
    const { passed, passedAt } = expeditionOf(role.store);
    return { player: basePlayerOf(role), passed: indexOf(passed), time: passedAt };
  });
  return sortBy(
    [...own, ...rivals].filter(({ passed }) => passed > 0),
    ({ passed, time }) => [-passed, time],
  );
}

export function ranking(
  game: GameServer,
  id: bigint,
): { tlCmdRankExpedition: CmdRankExpedition[]; ownCmdRankExpedition?: CmdRankExpedition } {
  const rows = standings(game).map(({ passed, player, time }, i) => ({
    id: player.id,
    name: player.name,
    img: player.img,
    headFrame: player.headFrameRefId,
    checkPointId: checkpoints[passed - 1]!.id,
    ranking: i + 1,
    time,
  }));
  const own = rows.find((row) => row.id === id);
  return { tlCmdRankExpedition: rows.slice(0, PLACES), ...(own && { ownCmdRankExpedition: own }) };
}

// ---- Milestones ----

/** Who was the first to pass one. */
const firstAt = (game: GameServer, id: number): Standing | undefined =>
  sortBy(
    standings(game).filter(({ passed }) => passed >= indexOf(id)),
    ({ time }) => [time],
  )[0];

export const celebrities = (game: GameServer, store: Store) =>
  [...milestones.keys()].flatMap((checkpointId) => {
    const first = firstAt(game, checkpointId);
    return first ? { checkpointId, cmdBasePlayer: first.player, reward: claimed(store).has(checkpointId) } : [];
  });

/** Once somebody has passed it, everybody gets something, once. */
export function claimMilestone(game: GameServer, store: Store, id: number) {
  const milestone = milestones.get(id);
  const celebrity = celebrities(game, store).find(({ checkpointId }) => checkpointId === id);
  if (!milestone || !celebrity || celebrity.reward) throw new Refusal(keyed('no_such'));
  claimed(store).add(id);
  return { goods: milestone.reward, celebrity: { ...celebrity, reward: true } };
}

// ---- Who has passed with whom ----

const LEADERS = 2;

export function passedWith(game: GameServer, id: bigint) {
  const person = registerOf(game).find(id);
  const standing = standings(game).find(({ player }) => player.id === id);
  if (!person || !standing) throw new Refusal(keyed('no_such'));
  const store = game.roles.find((role) => role.id === id)?.store;
  const { attackSoldier } = checkpoints[standing.passed - 1]!;
  const leaders = person.heroes.slice(0, LEADERS);
  const captains = store
    ? captainsNamed(
        store,
        leaders.map(({ refId }) => refId),
      )
    : leaders.map((hero) => captain(hero));
  const { tlCmdBaseCityEffect, tlCmdSimpleHeroInfo, tlCmdSoldierCompomentSite, tlCmdTechInfo } = kitOf({
    player: person.player,
    waves: [{ sites: new Map(), captains }],
    ...(store && { store }),
  });
  const cmdExpeditionBattlePlayer = {
    tlCmdExpeditionBattlePlayerFormation: attackSoldier.map(({ number: num, refId: soldierRefId }) => ({ soldierRefId, num })),
    tlCmdBaseCityEffect,
    tlCmdSimpleHeroInfo,
    tlCmdSoldierCompomentSite,
    tlCmdTechInfo,
  };
  const { league, player } = person;
  const named = league?.code ? { leagueCode: league.code, leagueName: league.leagueName } : {};
  return { cmdBasePlayer: player, cmdExpeditionBattlePlayer, ...named };
}

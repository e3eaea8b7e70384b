import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { CmdBattleWrap, CmdMailBattlePlayer, CmdMarch, CmdSimpleHeroInfo } from '../../../src/netProto/messages';
import { hitsIn } from '../../../src/script/model/battle/report';
import type { Sent } from '../../../src/script/net/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { sortBy } from '../../../src/script/utils/sortBy';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { heroes } from '../heroes';
import { sendMail } from '../people/mails';
import { remind } from '../reminders';
import { keyed, refOf, withClick } from '../requests';
import type { Session } from '../Session';
import { settingOf } from '../settings';
import type { Cell } from '../world/land';
import { helpsLeft } from '../world/helping';
import { BEHEMOTH, CAMP, CITY } from '../world/things';
import type { Thing } from '../world/things';
import type { Outcome } from './fight';
import { countKinds } from './forces';
import type { Force, Recruit } from './forces';
import { kitOf } from './kits';
import { powerOf } from './troops';

/** `type` of events that tell of a battle. */
export const BATTLE = 11;

type Player = Sent<CmdMailBattlePlayer>;

const recruitsOf = ({ waves }: Force): Recruit[] => waves.flatMap(({ sites }) => [...sites.values()].flat());

/** Who leads them, as others see him. */
export const leadersIn = ({ waves }: Force): Sent<CmdSimpleHeroInfo>[] =>
  waves
    .flatMap(({ captains }) => captains)
    .map(({ level, refId, star }) => ({ refId, level, starRefId: star, quality: heroes.get(refId)!.quality }));

/** Soldiers and heroes that somebody brings, before anything has happened to them. */
export function forceInMail(force: Force, attack: boolean): Player {
  return {
    cmdBasePlayer: force.player,
    attack,
    tlCmdMailBattlePlayerFormation: countKinds(recruitsOf(force)),
    tlCmdSimpleHeroInfo: leadersIn(force),
  };
}

/** Those of players wait for repair, others are gone. */
function lossesOf({ report, wounded }: Outcome, { player }: Force, index: number): Player {
  const { fightPower, tlCmdBattleArmy } = report.cmdBattleField.tlCmdBattlePlayer[index]!;
  const ids = wounded.get(player.id) ?? [];
  const dead = deadOf(report);
  return {
    cmdBasePlayer: player,
    fightPower,
    tlCmdMailBattlePlayerFixingSoldier: countKinds(
      tlCmdBattleArmy.filter(({ soldierId }) => ids.includes(soldierId)).map(({ soldierRefId: refId }) => ({ refId })),
    ),
    tlCmdMailBattlePlayerDieSoldier: countKinds(
      tlCmdBattleArmy.filter(({ id, soldierId }) => !soldierId && dead.has(id)).map(({ soldierRefId: refId }) => ({ refId })),
    ),
  };
}

/** Ids of armies without life. */
const deadOf = (report: CmdBattleWrap): ReadonlySet<number> =>
  new Set(
    hitsIn(report)
      .flatMap(({ tlCmdBattleEffectEntity }) => tlCmdBattleEffectEntity)
      .filter(({ soldierLife }) => soldierLife <= 0n)
      .map(({ effecterId }) => effecterId),
  );

/** A fight of two, or of more who attack or defend together. */
interface Duel {
  readonly attacker: Force;
  readonly comrades?: readonly Force[];
  readonly defender: Force;
  readonly allies?: readonly Force[];
  readonly outcome: Outcome;
}

/** What both sides are told of it. */
export function reportOn({ allies = [], attacker, comrades = [], defender, outcome }: Duel) {
  const { isWon, report } = outcome;
  const sides = [
    [attacker, ...comrades],
    [defender, ...allies],
  ];
  return {
    time: now(),
    // In the order in which the battle knows them
    tlCmdMailBattlePlayer: sides.flat().map((force, i) => ({
      ...forceInMail(force, i < sides[0]!.length),
      ...lossesOf(outcome, force, i),
      ...kitOf(force),
    })),
    winPlayerId: (isWon ? attacker : defender).player.id,
    atkWin: isWon,
    battleId: report.cmdBattleField.battleId,
    leaderId: [attacker, defender].map(({ player }) => player.id),
    strongestId: sides.map((forces) => sortBy(forces, (force) => [-powerOf(force)])[0]!.player.id),
  };
}

/** A fight on the map. */
export interface Fought extends Duel {
  readonly from: Cell;
  readonly at: Thing;
  /** What the player who reads of it takes home, or has lost. */
  readonly prey: GoodsList;
  /** That whoever defends himself has for it, if a dragon has come. */
  readonly points?: number;
}

/** `battleType`: what else its letter tells. */
const [RAID, DRAGON] = [1, 7];
/** The same of what friends hunt together: how often who has joined them can still be rewarded today. */
const HUNTS = new Map([
  [BEHEMOTH, 8],
  [CAMP, 9],
]);

/** How many times stronger others may be before they let nobody see how strong they are. */
const LIMIT = settingOf('checkMailDetailLimitNumber');

function detailsFor({ id, store }: Role, { at: { worldType }, attacker, comrades = [], defender, outcome, points }: Fought) {
  if (points !== undefined) return { battleType: DRAGON, ...store.extend('CmdMailBattleMagicDragonExtend', { point: points }) };
  if (worldType === CITY)
    return { battleType: RAID, displayDefence: outcome.isWon || powerOf(defender) < LIMIT * powerOf(attacker) };
  const battleType = HUNTS.get(worldType) ?? 0;
  const hasJoined = battleType && comrades.some(({ player }) => player.id === id);
  const times = helpsLeft(store, worldType);
  return { battleType, ...(hasJoined ? store.extend('CmdMailBattleTeamMateRewardTimeExtend', { times }) : {}) };
}

/** Writes to a player how a fight on the map has ended for him. Who is in the game is told at once. */
export function reportFight(role: Role, session: Session | undefined, fought: Fought): void {
  const { at, attacker, comrades = [], from, outcome, prey } = fought;
  const { isWon } = outcome;
  const isAttacker = [attacker, ...comrades].some(({ player }) => player.id === role.id);
  const loot = isWon && prey.length ? { tlCmdGoods: prey } : null;
  // Whoever gathers, carries a treasure or guards what belongs to a friend isn't in his city
  const isAway = !isAttacker && (at.worldType !== CITY || at.id !== role.id);
  const isWin = isAttacker === isWon;
  const report = {
    x: at.x,
    y: at.y,
    attackX: from.x,
    attackY: from.y,
    ...reportOn(fought),
    cmdGoodsList: isAttacker ? loot : null,
    failCmdGoodsList: isAttacker ? null : loot,
    ...detailsFor(role, fought),
  };
  const opponent = refOf((isAttacker ? fought.defender : attacker).player.name);
  const title =
    isAttacker || isAway
      ? keyed(isWin ? 'mail_win_title' : 'mail_lose_title', opponent)
      : keyed(isWin ? 'mail_defend_win_title' : 'mail_defend_lose_title', opponent);
  const mail = sendMail(role.store, CmdMailType.CmdMailType_battle, 'CmdMailBattle', report, { title, isWin });
  const text = isAttacker
    ? keyed('event_battle', `X:${at.x} Y:${at.y}`)
    : keyed(isAway ? 'event_player_ambush' : 'event_player_fought', opponent);
  const msg = withClick(text, { mailId: mail.id });
  session?.push('CmdEventBroMsg', () => {
    remind(role.store);
    return { tlCmdEvent: [{ type: BATTLE, msg, ...role.store.extend('CmdBatterResult', { result: isWin }) }] };
  });
}

/** Writes to a player what an army has brought home from a field. */
export function reportGathering(
  { store }: Role,
  { toType: worldType, toX: x, toY: y }: Pick<CmdMarch, 'toType' | 'toX' | 'toY'>,
  tlCmdGoods: GoodsList,
): void {
  const report = { x, y, worldType, time: now(), cmdGoodsList: { tlCmdGoods } };
  const title = keyed('mail_gather_title', { fileName: 'worldType', key: worldType });
  sendMail(store, CmdMailType.CmdMailType_collect, 'CmdMailResFieldCollect', report, { title });
}

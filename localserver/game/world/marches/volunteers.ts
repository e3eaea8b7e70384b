import type { CmdMarch, CmdMarchFormation } from '../../../../src/netProto/messages';
import { CAPACITY } from '../../../../src/script/ref/armySize';
import { sortBy } from '../../../../src/script/utils/sortBy';
import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import { rowsOf, settingsIn } from '../../../tables';
import { HOUR } from '../../calendar';
import { soldiers } from '../../city/buildings';
import { lasting } from '../../daily';
import { capacitiesOf } from '../../fights/troops';
import { recruitsOf } from '../../fights/forces';
import type { Recruit } from '../../fights/forces';
import { pay, STAMINA } from '../../goods';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Store } from '../../Store';
import { idleOf } from '../strength';
import { isShielded, kindOf } from '../things';
import type { World } from '../World';
import { wayTime } from './ways';

/** Seconds for which soldiers join rallies without being sent. */
const SPAN = 8 * HOUR;

const { defaultSelectedWorldTypeList: usual, selectedAutoJoinedWorldTypeList: always } = settingsIn<{
  defaultSelectedWorldTypeList: readonly number[];
  selectedAutoJoinedWorldTypeList: readonly number[];
}>('leagueConfig');
const seasonal = rowsOf<{ worldType: readonly number[] }>('leagueAtivityAutoJoin').flatMap(({ worldType }) => worldType);
/** What players can choose. */
const offered = new Set([...always, ...seasonal]);

/** How a player wants his soldiers to join by themselves. */
interface Wishes {
  until: number;
  /** Whoever has the lowest is the next. */
  index: number;
  isSingle: boolean;
  /** Of targets. Without any, the usual ones. */
  types: readonly number[];
  /** Rallies in which he has been: whoever calls his soldiers home from one wants them there. */
  readonly known: Set<number>;
}

const wishesOf = lasting<Wishes>(() => ({ until: 0, index: 0, isSingle: false, types: [], known: new Set() }));
let lastIndex = 0;

const isOn = ({ until }: Wishes): boolean => until > now();

export const autoJoinEndOf = (store: Store): number => (isOn(wishesOf(store)) ? wishesOf(store).until : 0);

export function switchAutoJoin(store: Store, isOpen: boolean): void {
  const wishes = wishesOf(store);
  if (isOn(wishes) === isOpen) return;
  Object.assign(wishes, { until: isOpen ? now() + SPAN : 0, index: ++lastIndex });
}

export function chooseAutoJoin(store: Store, isSingle: boolean, types: readonly number[]): void {
  if (!types.length || !types.every((type) => offered.has(type))) throw new Refusal(keyed('no_such'));
  Object.assign(wishesOf(store), { isSingle, types });
}

export const autoJoinOf = (store: Store): Pick<Wishes, 'isSingle' | 'types'> => wishesOf(store);

/** Those of a league, the next one first. */
const queueOf = (world: World, league: bigint): Role[] =>
  world.roles
    .filter((role) => league && leagueOf(role.store) === league && isOn(wishesOf(role.store)))
    .sort((a, b) => wishesOf(a.store).index - wishesOf(b.store).index);

export const autoJoinersOf = (world: World, league: bigint) =>
  queueOf(world, league).map(({ id: playerId, store }) => {
    const { index, until: autoJoinEndTime } = wishesOf(store);
    return { playerId, autoJoinEndTime, index };
  });

/** Sends the next one who can go to a rally that gathers. */
export function callVolunteer(world: World, league: bigint, leader: CmdMarch): void {
  const queue = queueOf(world, league);
  const party = new Set(queue.length ? world.rallies.of(leader.id).map(({ playerId }) => playerId) : []);
  for (const role of queue) {
    const { known, types } = wishesOf(role.store);
    if (party.has(role.id)) known.add(leader.id);
    if (known.has(leader.id) || !(types.length ? types : usual).includes(leader.toType)) continue;
    if (send(world, role, leader)) return;
  }
}

function send(world: World, role: Role, leader: CmdMarch): boolean {
  const { marches, rallies } = world;
  const { store } = role;
  const { barrierMarchCanel = [], consumeStamina = 0 } = kindOf(leader.toType) ?? {};
  const home = world.homeOf(role);
  const target = marches.targetOf(leader);
  const isFree = marches.ownOf(role).length < store.get('CmdMarchQueue')!.maxQueue;
  const isRested = store.get('CmdPlayer')!.stamina >= consumeStamina;
  // Nobody loses the shield of his city without having been asked
  if (!home || !target || !isFree || !isRested || isShielded(target) || (isShielded(home) && barrierMarchCanel[0])) return false;
  if (now() + wayTime(home, { x: leader.fromX, y: leader.fromY }) >= leader.endTime) return false;
  const army = armyFor(store, rallies.roomAt(leader));
  if (!army) return false;
  world.game.change(role, () => {
    pay(store, [{ refId: STAMINA, number: consumeStamina }]);
    rallies.join({ role, store }, home, leader, army);
  });
  wishesOf(store).known.add(leader.id);
  wishesOf(store).index = ++lastIndex;
  const { name = '' } = world.ownerOf(leader.playerId)?.cmdBasePlayer ?? {};
  world.sessionOf(role)?.announce(keyed('event_auto_joined', name));
  return true;
}

/** Those who are idle in the strongest groups, as many as an army and the rally take, or only the weakest soldier. */
function armyFor(store: Store, room: number): CmdMarchFormation[] | undefined {
  const strength = ({ refId }: Recruit): number => soldiers.get(refId)!.fightPower;
  const idle = sortBy(recruitsOf(store, idleOf(store)), (recruit) => [strength(recruit), -recruit.refId]);
  const going = wishesOf(store).isSingle ? idle.slice(0, 1) : idle;
  const kinds = [...new Set(going.map(({ refId }) => refId))].map((kind) => going.filter(({ refId }) => refId === kind));
  const sites: { refId: number; tlSoldierId: number[] }[] = [];
  let left = room;
  for (const _ of capacitiesOf(store)) {
    const most = Math.min(CAPACITY, left);
    const worth = ([first, ...more]: readonly Recruit[]): number =>
      first ? strength(first) * Math.min(most, more.length + 1) : 0;
    const [best = []] = sortBy(kinds, (kind) => [-worth(kind)]);
    const group = best.splice(0, most);
    if (!group.length) break;
    sites.push({ refId: group[0]!.refId, tlSoldierId: group.map(({ id }) => id) });
    left -= group.length;
  }
  const tlCmdMarchFormationSite = sites.map(({ refId: soldierRefId, tlSoldierId }, i) => {
    const { length } = tlSoldierId;
    return { site: i + 1, soldierRefId, tlSoldierId, number: length, siteNum: length };
  });
  return sites.length ? [{ tlCmdMarchFormationSite, cmdHeroFormation: null, cmdTrapFormation: null }] : undefined;
}

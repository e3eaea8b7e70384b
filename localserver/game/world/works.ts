import type { CmdWorldResFieldExtend } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { ConductTalent } from '../../../src/script/ref/rows/technology';
import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { pay } from '../goods';
import { isAlly, leagueOf } from '../people/leagues';
import { keyed, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { FIELDS, isTaken } from './things';
import type { Thing } from './things';
import type { World } from './World';

/** Seconds that they take. */
const BUILDING = 600;

const talentIds = new Map(rowsOf<ConductTalent>('conductTalent').map(({ id, key }) => [key, id]));
/** The talent that each kind of field asks for. */
const BUILDERS = new Map([
  [FIELDS.gold, talentIds.get('gold_build')!],
  [FIELDS.food, talentIds.get('food_build')!],
  [FIELDS.oil, talentIds.get('oil_build')!],
]);
const plans = rowsOf<{ id: number; level: number; consume: GoodsList; defendTime: number }>('conductTalentBuild');

/** What whoever stays to the end brings home besides the harvest. */
export const extraYield = settingsIn<{ resBuildingDropItem: Goods[] }>('resFieldConfig').resBuildingDropItem;

/** A field, by its place. */
type Place = Pick<Thing, 'worldType' | 'x' | 'y'>;

export type Holders = Sent<CmdWorldResFieldExtend>;

/** What a player has built on a field, or is about to. */
export function worksOn({ extension }: Thing): Holders | undefined {
  const fields = extension?.[0] === 'CmdWorldResFieldExtend' ? extension[1] : undefined;
  return fields?.buildPlayerId && (fields.defendEndTime ?? 0) > now() ? fields : undefined;
}

/** Whoever has built on a field or gathers there, if anybody does. */
export const holdersOf = (field: Thing): Holders | undefined =>
  worksOn(field) ?? (isTaken(field) ? (field.extension![1] as Holders) : undefined);

export const isFinished = ({ buildEndTime = 0 }: Holders): boolean => buildEndTime <= now();

/** Whether a player or his league holds a place. */
export function isOpenTo({ buildPlayerId, leagueId, playerId }: Holders, role: Role): boolean {
  const holder = buildPlayerId || playerId || 0n;
  return holder === role.id || isAlly(role, leagueId);
}

export function build(world: World, { role, store }: Session, field: Thing): void {
  const { worldType, x, y } = field;
  const talent = store.get('CmdConductTalent', String(BUILDERS.get(worldType)));
  const plan = talent && plans.find(({ id, level }) => id === talent.refId && level === talent.level);
  if (!plan) throw new Refusal(keyed('no_such'));
  if (isTaken(field) || worksOn(field) || store.get('CmdWorldResBuilding', String(worldType))) throw new Refusal(keyed('busy'));
  pay(store, plan.consume);
  const buildEndTime = now() + BUILDING;
  const times = { buildEndTime, defendEndTime: buildEndTime + plan.defendTime };
  store.put('CmdWorldResBuilding', { worldType, x, y, buildStartTime: now(), ...times }, worldType);
  world.change(field, {
    extension: ['CmdWorldResFieldExtend', { buildPlayerId: role!.id, leagueId: leagueOf(store), ...times }],
  });
}

/** Nothing stays of them, and all who gather there go home. The builder's row lies in `rows`: an answer takes changes along. */
export function clear(world: World, { worldType, x, y }: Place, rows: Pick<Session | Store, 'remove'> | undefined): void {
  rows?.remove('CmdWorldResBuilding', { worldType }, worldType);
  const field = world.at(x, y);
  if (field?.worldType !== worldType) return;
  for (const march of world.marches.at(field)) world.marches.sendHome(march);
  world.change(world.at(x, y) ?? field, { extension: ['CmdWorldResFieldExtend', {}] });
}

/** They have worn out. */
export function endWorks(world: World, role: Role): void {
  for (const works of role.store.rows('CmdWorldResBuilding'))
    if (works.defendEndTime <= now()) clear(world, works, world.sessionOf(role) ?? role.store);
}

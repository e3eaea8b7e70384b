import type { CmdWorldInfoRspMsg } from '../../../../src/netProto/messages';
import type { Sent } from '../../../../src/script/net/messages';
import { discounted } from '../../../../src/script/ref/discount';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Offer } from '../../../../src/script/ref/rows/shop';
import { rowsOf } from '../../../tables';
import { searchesOf } from '../../festivals/halloween/activity';
import { dwellersOf } from '../../fights/defence';
import { powerOf } from '../../fights/troops';
import { held, pay, payDiamonds } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import type { Store } from '../../Store';
import { BIRTH_ZONE, HEIGHT, WIDTH, worldSetting, zoneAt } from '../../world/land';
import type { Cell } from '../../world/land';
import { covered } from '../../world/marches/ways';
import { fieldFor, harvestOf } from '../../world/strength';
import { onlyFor, playerOf } from '../../world/things';
import type { Thing } from '../../world/things';
import { holdersOf, isOpenTo, worksOn } from '../../world/works';
import { describe } from '../../world/worksInfo';
import { worldOf } from '../../world/World';
import type { Area } from '../../world/World';

// Whose army gathers at a field
const ALLY = 1;
const OWN = 2;
const ENEMY = 3;

const [ticket] = worldSetting<GoodsList>('moveConsumeItem');
const price = worldSetting<number>('moveConsumeDiamond');
const reduced = rowsOf<Offer & { vipLevel: number; priceDiscount: number }>('shopVip').find(
  ({ goods }) => goods[0]!.refId === ticket!.refId,
)!;

/** Zones that can be seen at once, along each side. */
const SIGHT = 3;

/** The player looks there now. His own city is always told of. During a war enemies look on, without a role here. */
function look(session: Session, { maxX, maxY, minX, minY }: Area): Sent<CmdWorldInfoRspMsg> {
  const area = { minX, minY, maxX: Math.min(maxX, minX + SIGHT * WIDTH), maxY: Math.min(maxY, minY + SIGHT * HEIGHT) };
  const { game, role } = session;
  const world = worldOf(game);
  void world.run();
  // Whoever asks about a single cell still sees the same part of the map
  if (maxX > minX || maxY > minY) world.watching.set(session, area);
  const isShown = (thing: Thing): boolean => [undefined, role?.id].includes(onlyFor(thing));
  const things = world.within(area).filter(isShown);
  const home = role && world.homeOf(role);
  if (home && !things.includes(home)) things.push(home);
  return { tlCmdWorldPoint: things.map((thing) => world.pointOf(thing)) };
}

/** What covers a cell. */
function thingAt({ game }: Session, { x, y }: Cell): Thing {
  const thing = worldOf(game).at(x, y);
  if (!thing) throw new Refusal(keyed('no_such'));
  return thing;
}

/** A ticket pays for it, or diamonds do: fewer of players of rank. */
function payMove(store: Store): void {
  const isReduced = store.get('CmdPlayer')!.vipLevel >= reduced.vipLevel;
  if (held(store, ticket!.refId) >= ticket!.number) pay(store, [ticket!]);
  else payDiamonds(store, isReduced ? discounted(reduced.priceValue, reduced.priceDiscount) : price);
}

/** The map of the world, and what its cards tell. */
export const answers: Handlers = {
  CmdWorldBornZoneReqMsg: () => ({ worldZoneId: BIRTH_ZONE }),

  /**
   * Without a zone the player keeps the city that he has. Whoever founds one can't know yet where it will stand: his area lies
   * around it.
   */
  CmdWorldInitReqMsg({ worldZoneId, ...area }, session) {
    const world = worldOf(session.game);
    const role = session.role!;
    if (worldZoneId <= 0 || world.homeOf(role)) return look(session, area);
    const { maxX, maxY, minX, minY } = area;
    const { x, y } = world.settle(role, worldZoneId);
    return look(session, { minX: x + minX, minY: y + minY, maxX: x + maxX, maxY: y + maxY });
  },

  CmdWorldInfoReqMsg: (area, session) => look(session, area),

  CmdWorldExitReqMsg(_, session) {
    const world = worldOf(session.game);
    world.watching.delete(session);
    world.sightings.end(session);
    return {};
  },

  CmdWorldMoveReqMsg({ x, y }, session) {
    const { game, role, store } = session;
    const world = worldOf(game);
    const home = world.homeOf(role!);
    // Whoever has missed the answer asks again
    if (home?.x === x && home.y === y) return { tlCmdWorldPoint: [world.pointOf(home)] };
    if (store.rows('CmdMarch').some(({ playerId }) => playerId === role!.id)) throw new Refusal(keyed('armies_abroad'));
    world.checkMove(role!, { x, y });
    payMove(store);
    return { tlCmdWorldPoint: [world.pointOf(world.move(role!, { x, y }))] };
  },

  CmdWorldPlayerInfoReqMsg(cell, session) {
    const city = thingAt(session, cell);
    const player = playerOf(city)?.cmdBasePlayer;
    if (!player) throw new Refusal(keyed('no_such'));
    const world = worldOf(session.game);
    const fightPower = String(world.personOf(city.id)?.power ?? 0);
    return { cmdBasePlayer: player, fightPower, ...searchesOf(session.role!, city.id, world.roles) };
  },

  CmdWorldNpcInfoReqMsg: (cell, session) => ({
    fightPower: String(Math.round(powerOf(dwellersOf(session.game, session.store, thingAt(session, cell))))),
  }),

  CmdWorldResFieldInfoReqMsg(cell, session) {
    const { game, role, store } = session;
    const field = thingAt(session, cell);
    const works = worksOn(field);
    if (works) return { cmdResFieldCollect: describe(worldOf(game), role!, field, works) };
    const { gathering, guards } = worldOf(game);
    const march = guards.ownerAt(field);
    const own = fieldFor(store, field);
    const load = march ? gathering.capacityOf(march, field) : harvestOf(own).number;
    const amounts = { totalProduct: String(load), product: String(gathering.hourlyAt(march ? field : own, march)) };
    if (!march) return { cmdResFieldCollect: { status: 0, ...amounts } };
    const holders = holdersOf(field);
    const others = holders && isOpenTo(holders, role!) ? ALLY : ENEMY;
    return {
      cmdResFieldCollect: {
        ...amounts,
        ...worldOf(game).ownerOf(march.playerId),
        worldZoneId: zoneAt(march.fromX, march.fromY),
        status: march.playerId === role!.id ? OWN : others,
        curProduct: String(Math.floor(load * covered(march))),
        collectEndTime: march.endTime,
      },
    };
  },

  CmdWorldMajorCityInfoReqMsg: ({ x, y }, { game }) => worldOf(game).strongholds.infoOf(zoneAt(x, y)),
  CmdWorldCapitalInfoReqMsg: (_, { game }) => worldOf(game).sieges.holderOf(),
  CmdWorldLaunchTownInfoReqMsg({ type }, { game }) {
    const { sieges } = worldOf(game);
    const holder = sieges.holderOf(type);
    return { ...holder, attackTime: sieges.nextShot(type), totalTime: sieges.towers.heldBy(type, holder.leagueId ?? 0n) };
  },

  CmdWorldMarchInfoReqMsg({ marchId }, { game }) {
    const world = worldOf(game);
    const march = world.marches.all().get(marchId);
    if (!march) throw new Refusal(keyed('no_such'));
    const [treasure] = world.marches.loadOf(march);
    return { cmdBasePlayer: world.ownerOf(march.playerId)?.cmdBasePlayer, number: treasure?.number ?? 0 };
  },
};

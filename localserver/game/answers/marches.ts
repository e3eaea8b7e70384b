/*
 * Answers what players ask about marches on the world map: whether and how long they can march,
 * sending an army, turning it back or hurrying it, and giving up works on a field. Check, info and
 * sending share targetOf, so a target refused by one is refused by the others. Sending makes its
 * own checks before it takes stamina, ends the shield and hands the army to the world's marches.
 * The ways of calling an army back differ only in how they find the rows in the player's store,
 * and all end in turnBack.
 */
import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdFormation, CmdMarch, CmdMarchFormation, Requests } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { addProperty, pay, takeItem } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { endShield } from '../world/homes';
import { covered, wayTime } from '../world/Marches';
import { idleOf } from '../world/strength';
import { isShielded, kindOf } from '../world/things';
import type { Thing } from '../world/things';
import { worldOf } from '../world/World';

/** That an army has at most. */
const SOLDIERS = 30;

const { march_back, march_to } = CmdMarchStatus;

/** What makes marches faster, by the type in the request: item, price without it, and the share of the way's time that stays. */
const prices = new Map(rowsOf<{ key: string; value: Goods[] }>('marchConfig').map(({ key, value }) => [key, value]));
const speedUps = new Map([
  [1, { item: 501_003, price: prices.get('oneSpeedUpConsume')!, stays: 0.5 }],
  [2, { item: 501_004, price: prices.get('twoSpeedUpConsume')!, stays: 0.2 }],
]);

/**
 * Rows are found by the text of their id, while requests carry it as a number. An unknown id is
 * refused here, so callers can rely on a row.
 */
function marchOf(store: Store, id: number): CmdMarch {
  const march = store.get('CmdMarch', String(id));
  if (!march) throw new Refusal(keyed('no_such'));
  return march;
}

/** What the player wants to march to, if he may. */
function targetOf({ game, role }: Session, { toX, toY, worldType }: Requests['CmdMarchCheckReqMsg']['req']): Thing {
  const world = worldOf(game);
  const target = world.at(toX, toY);
  // If nothing is there, the type is undefined and differs from the requested one, so an empty
  // place is refused too. The same goes for a place where something of another type stands by now,
  // and for the thing with the player's own id.
  if (target?.worldType !== worldType || target.id === role!.id) throw new Refusal(keyed('no_such'));
  if (isShielded(target)) throw new Refusal(keyed('has_shield'));
  return target;
}

/** Whoever marches must be idle. If the player has named nobody, all go who are. */
function armyOf(store: Store, { tlCmdFormationBatch }: CmdFormation): CmdMarchFormation[] {
  // Turns the batches of the request into those of a march: everything beside the sites is kept as
  // it is, and each site gets its number a second time as siteNum.
  const formations = tlCmdFormationBatch.map(({ tlCmdFormationSite, ...leaders }) => ({
    ...leaders,
    tlCmdMarchFormationSite: tlCmdFormationSite.map((site) => ({ ...site, siteNum: site.number })),
  }));
  const named = formations.flatMap((each) => each.tlCmdMarchFormationSite.flatMap(({ tlSoldierId }) => tlSoldierId));
  const idle = idleOf(store);
  if (!named.length) {
    // Of 45 idle soldiers the first 30 go, all in one site. That site names a single soldierRefId,
    // taken from the first of them.
    const tlSoldierId = idle.slice(0, SOLDIERS);
    const [number, soldierRefId] = [tlSoldierId.length, store.get('CmdSoldier', String(idle[0]))?.refId ?? 0];
    const tlCmdMarchFormationSite = [{ site: 1, tlSoldierId, soldierRefId, number, siteNum: number }];
    return [{ tlCmdMarchFormationSite, cmdHeroFormation: null, cmdTrapFormation: null }];
  }
  // A Set drops duplicates, so soldiers 7, 7 and 8 give a size of 2 against a length of 3 and are
  // refused. Otherwise one soldier could be counted twice.
  if (new Set(named).size < named.length || !named.every((id) => idle.includes(id))) throw new Refusal(keyed('busy'));
  return formations;
}

export const answers: Handlers = {
  CmdMarchCheckReqMsg: (request, session) => ({ canMarck: !!targetOf(session, request) }),

  CmdMarchInfoReqMsg(request, session) {
    const home = worldOf(session.game).homeOf(session.role!);
    if (!home) throw new Refusal(keyed('no_such'));
    const target = targetOf(session, request);
    return { canMarch: true, marchTime: wayTime(home, target), maxSoldierNum: SOLDIERS, curSoldierNum: 0 };
  },

  CmdMarchReqMsg(request, session) {
    const { game, role, store } = session;
    const { marches } = worldOf(game);
    const home = worldOf(game).homeOf(role!);
    if (!home) throw new Refusal(keyed('no_such'));
    const target = targetOf(session, request);
    // A kind without these fields costs no stamina and leaves the player's shield up.
    const { barrierMarchCanel = [], consumeStamina = 0 } = kindOf(target.worldType) ?? {};
    if (marches.ownOf(role!).length >= store.get('CmdMarchQueue')!.maxQueue) throw new Refusal(keyed('no_march'));
    if (store.get('CmdPlayer')!.stamina < consumeStamina) throw new Refusal(keyed('no_stamina'));
    const army = armyOf(store, request.cmdFormation);
    addProperty(store, 'stamina', -consumeStamina);
    if (barrierMarchCanel[0]) endShield(store);
    marches.send(session, home, target, army);
    return {};
  },

  /** Where it turns is for the server to say. */
  CmdMarchMidwayReturnReqMsg({ id }, { game, store }) {
    worldOf(game).marches.turnBack(store, marchOf(store, id));
    return {};
  },

  CmdLeagueMassCallBackReqMsg({ marchId }, { game, store }) {
    worldOf(game).marches.turnBack(store, marchOf(store, marchId));
    return {};
  },

  CmdLeagueMassDissolveReqMsg({ leagueMassId }, { game, store }) {
    // Finding no march of this mass is no error; the answer names the mass either way.
    for (const march of store.rows('CmdMarch'))
      if (march.leaguemassId === leagueMassId) worldOf(game).marches.turnBack(store, march);
    return { cmdLeagueMass: { leagueMassId } };
  },

  CmdMarchSpeedUpReqMsg({ id, type }, { store }) {
    const march = marchOf(store, id);
    const speedUp = speedUps.get(type);
    // Only armies on their way out or home can be hurried; any other status is refused like an
    // unknown type.
    if (!speedUp || ![march_to, march_back].includes(march.cmdMarchStatus)) throw new Refusal(keyed('no_such'));
    // An item that the player owns is used up first, and the price is charged only if there is
    // none.
    if (store.get('CmdItem', String(speedUp.item))?.number) takeItem(store, speedUp.item, 1);
    else pay(store, speedUp.price);
    // Only the time that is left shrinks, rounded up to whole seconds: of 45 seconds, type 1
    // leaves 23 and type 2 leaves 9. A second speed-up works on what the first has left.
    const { endTime, speedUpTimes } = march;
    // How far the army has come is taken from the march before its new end time is put.
    const cmdMarchLastSpeed = { speedTime: now(), speedLineRatio: covered(march) };
    store.put(
      'CmdMarch',
      {
        endTime: now() + Math.ceil((endTime - now()) * speedUp.stays),
        speedUpTimes: speedUpTimes + 1,
        cmdMarchLastSpeed,
      },
      id,
    );
    return {};
  },

  CmdMajorCityGiveUpReqMsg({ worldZoneId }, { game, store }) {
    const march = store.rows('CmdMarch').find((each) => each.worldZoneId === worldZoneId);
    if (!march) throw new Refusal(keyed('no_such'));
    worldOf(game).marches.turnBack(store, march);
    return {};
  },

  /** Nobody builds on the map yet, but works can be given up. */
  CmdWorldResBuildingBuildReqMsg({ operateType, x, y }, { game, store }) {
    const works = store.rows('CmdWorldResBuilding').find((each) => each.x === x && each.y === y);
    if (operateType !== 1 || !works) throw new Refusal(keyed('no_such'));
    const { worldType } = works;
    store.remove('CmdWorldResBuilding', { worldType }, worldType);
    const world = worldOf(game);
    const field = world.at(x, y);
    // The field is cleared only if the same type still stands there, so that something else at
    // this place keeps its extension.
    if (field?.worldType === worldType) world.change(field, { extension: ['CmdWorldResFieldExtend', {}] });
    return {};
  },

  CmdTaskTokenRewardInfoReqMsg: () => ({
    cmdTaskPlayerToken: { buy: false, leftDays: 20, period: 1, totalLevel: 0, pointLevelTimes: 0, point: 0 },
  }),
};

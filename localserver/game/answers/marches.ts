import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import type { CmdMarch } from '../../../src/netProto/messages';
import type { Goods } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { pay, takeItem } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';

const { collect, march_back, march_to } = CmdMarchStatus;

// Seconds for which an army gathers, and that it takes for a cell of its way
const GATHERING = 1800;
const PACE = 8;

/** Fields of the map, where armies gather. */
const fields = new Set(
  rowsOf<{ id: number; bigType: number }>('worldType').flatMap(({ id, bigType }) => (bigType === 300 ? [id] : [])),
);

/** What makes marches faster, by the type in the request: item, price without it, and the share of the way's time that stays. */
const prices = new Map(rowsOf<{ key: string; value: Goods[] }>('marchConfig').map(({ key, value }) => [key, value]));
const speedUps = new Map([
  [1, { item: 501_003, price: prices.get('oneSpeedUpConsume')!, stays: 0.5 }],
  [2, { item: 501_004, price: prices.get('twoSpeedUpConsume')!, stays: 0.2 }],
]);

function marchOf(store: Store, id: number): CmdMarch {
  const march = store.get('CmdMarch', String(id));
  if (!march) throw new Refusal(keyed('no_such'));
  return march;
}

/** From where it is now, which may be on its way. */
function goHome(store: Store, march: CmdMarch, toX = march.toX, toY = march.toY): void {
  const seconds = Math.ceil(Math.hypot(toX - march.fromX, toY - march.fromY) * PACE);
  const times = { startTime: now(), endTime: now() + seconds };
  store.put('CmdMarch', { toX, toY, ...times, cmdMarchStatus: march_back, worldZoneId: 0 }, march.id);
}

/** What it came for has ended: the way there, the work or the way back. */
function goOn(store: Store, march: CmdMarch): void {
  const { cmdMarchStatus: status, id, toType } = march;
  if (status === march_back) store.remove('CmdMarch', { id }, id);
  else if (status === march_to && fields.has(toType))
    store.put('CmdMarch', { cmdMarchStatus: collect, startTime: now(), endTime: now() + GATHERING }, id);
  else goHome(store, march);
}

const watching = new WeakSet<Session>();

/** Has the player's marches go on for as long as he is connected. */
export async function watchMarches(session: Session): Promise<void> {
  if (watching.has(session)) return;
  watching.add(session);
  const { game, store } = session;
  for (; game.sessions.has(session); await game.pause(1000)) {
    const ended = store.rows('CmdMarch').filter(({ endTime }) => endTime <= now());
    if (ended.length) session.change(() => ended.forEach((march) => goOn(store, march)));
  }
}

export const answers: Handlers = {
  CmdMarchMidwayReturnReqMsg({ id, midX, midY }, { store }) {
    const march = marchOf(store, id);
    if (march.cmdMarchStatus === march_to) goHome(store, march, midX, midY);
    else if (march.cmdMarchStatus !== march_back) goHome(store, march);
    return {};
  },

  CmdLeagueMassCallBackReqMsg({ marchId }, { store }) {
    goHome(store, marchOf(store, marchId));
    return {};
  },

  CmdLeagueMassDissolveReqMsg({ leagueMassId }, { store }) {
    for (const march of store.rows('CmdMarch')) if (march.leaguemassId === leagueMassId) goHome(store, march);
    return { cmdLeagueMass: { leagueMassId } };
  },

  CmdMarchSpeedUpReqMsg({ id, type }, { store }) {
    const march = marchOf(store, id);
    const speedUp = speedUps.get(type);
    if (!speedUp || ![march_to, march_back].includes(march.cmdMarchStatus)) throw new Refusal(keyed('no_such'));
    if (store.get('CmdItem', String(speedUp.item))?.number) takeItem(store, speedUp.item, 1);
    else pay(store, speedUp.price);
    const { cmdMarchLastSpeed: last, endTime, speedUpTimes, startTime } = march;
    const before = last && last.speedTime > startTime ? last : { speedTime: startTime, speedLineRatio: 0 };
    const share = (now() - before.speedTime) / Math.max(1, endTime - before.speedTime);
    const speedLineRatio = before.speedLineRatio + (1 - before.speedLineRatio) * share;
    store.put(
      'CmdMarch',
      {
        endTime: now() + Math.ceil((endTime - now()) * speedUp.stays),
        speedUpTimes: speedUpTimes + 1,
        cmdMarchLastSpeed: { speedTime: now(), speedLineRatio },
      },
      id,
    );
    return {};
  },

  CmdMajorCityGiveUpReqMsg({ worldZoneId }, { store }) {
    const march = store.rows('CmdMarch').find((each) => each.worldZoneId === worldZoneId);
    if (!march) throw new Refusal(keyed('no_such'));
    goHome(store, march);
    return {};
  },

  /** Nobody builds on the map yet, but works can be given up. */
  CmdWorldResBuildingBuildReqMsg({ operateType, x, y }, { store }) {
    const works = store.rows('CmdWorldResBuilding').find((each) => each.x === x && each.y === y);
    if (operateType !== 1 || !works) throw new Refusal(keyed('no_such'));
    const { worldType } = works;
    store.remove('CmdWorldResBuilding', { worldType }, worldType);
    return {};
  },

  CmdTaskTokenRewardInfoReqMsg: () => ({
    cmdTaskPlayerToken: { buy: false, leftDays: 20, period: 1, totalLevel: 0, pointLevelTimes: 0, point: 0 },
  }),
};

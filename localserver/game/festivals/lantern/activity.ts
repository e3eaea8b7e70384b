import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { CmdLanternFestivalRecharge } from '../../../../src/netProto/messages';
import type { Goods, GoodsList } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import type { Activity } from '../../activities';
import { duringActivity } from '../../daily';
import {
  BLUEPRINT,
  DIAMOND,
  DRILL_WHISTLE,
  GOLD,
  GOLD_CHEST,
  GOLDEN_TICKET,
  goods,
  RATIONS,
  takeItem,
  TAVERN_TICKET,
} from '../../goods';
import { noteTokens, noteUnclaimed } from '../../leftovers';
import { riddles } from '../../people/riddles';
import { keyed, Refusal } from '../../requests';
import { isRunning, whileRunning } from '../../running';
import type { Store } from '../../Store';
import { packOffer } from '../../trade/offered';
import { LANTERN_FESTIVAL as ID, RIDDLE_TICKET } from './goods';
import { HOURS, STAY } from './timetable';

/** Seconds for a riddle. */
const TIME = 20;
/** Energy for an answer. */
const [RIGHT, WRONG] = [2, 1];
const PRIZE = goods([GOLD, 2000], [DIAMOND, 5]);

/** Stations of the garden, by what the way to each costs. */
const stations = [
  { consume: 1, rewards: goods([GOLD, 5000], [RATIONS, 1]) },
  { consume: 2, rewards: goods([BLUEPRINT, 5], [DRILL_WHISTLE, 1]) },
  { consume: 2, rewards: goods([DIAMOND, 30], [GOLD_CHEST, 1]) },
  { consume: 3, rewards: goods([TAVERN_TICKET, 1], [RATIONS, 2]) },
  { consume: 3, rewards: goods([BLUEPRINT, 15], [DRILL_WHISTLE, 2]) },
  { consume: 4, rewards: goods([DIAMOND, 60], [GOLD_CHEST, 2]) },
  { consume: 4, rewards: goods([GOLDEN_TICKET, 1], [RATIONS, 3]) },
  { consume: 5, rewards: goods([DIAMOND, 150], [GOLDEN_TICKET, 2], [GOLD_CHEST, 3]) },
].map((station, i) => ({ id: i + 1, ...station }));

const packs = [
  { id: 1, payChannelId: 11, buyTimes: 3, rewards: goods([DIAMOND, 60], [RATIONS, 2]), visitLife: 5 },
  { id: 2, payChannelId: 12, buyTimes: 2, rewards: goods([DIAMOND, 300], [GOLDEN_TICKET, 2], [GOLD_CHEST, 2]), visitLife: 12 },
  { id: 3, payChannelId: 13, buyTimes: 1, rewards: goods([DIAMOND, 680], [GOLDEN_TICKET, 5], [BLUEPRINT, 60]), visitLife: 24 },
];

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.lantern_festival,
  name: '元宵灯会',
  // When the Spring Festival is over
  isOn: (date) => date.getUTCMonth() === 1 && date.getUTCDate() > 21,
  tables: {
    lanternConfig: [
      { key: 'refreshTime', value: HOURS },
      { key: 'aliveInterval', value: STAY },
    ],
    // Clients don't know the answers
    lanternProblem: riddles.map(({ option, question }, i) => ({ id: i + 1, question, option })),
    lanternCharpter: stations,
    lanternRecharge: packs,
  },
  remind: (store) => {
    const next = stations[walkOf(store).station];
    return Number(!!next && next.consume <= walkOf(store).energy);
  },
  sell: {
    ...packOffer(
      packs.map((pack) => ({ ...pack, payChannelKey: pack.payChannelId, limitTimes: pack.buyTimes })),
      (store) => walkOf(store).bought,
    ),
    sold(store, { contentId }) {
      if (!isRunning(store, ID)) return false;
      walkOf(store).energy += packs.find(({ id }) => id === contentId)!.visitLife;
      return true;
    },
  },
};

noteTokens(ID, [RIDDLE_TICKET]);

interface Walk {
  energy: number;
  station: number;
  riddle?: { readonly id: number; readonly endTime: number } | undefined;
  /** Purchases, by pack. */
  readonly bought: Map<number, number>;
}

const walkOf = duringActivity(ID, (): Walk => ({ energy: 0, station: 0, bought: new Map() }));

// All stations that his energy reaches, and a ticket for each riddle that the rest of it is worth
noteUnclaimed(ID, (store) => {
  let { energy, station } = walkOf(store);
  const found: Goods[] = [];
  for (let next = stations[station]; next && next.consume <= energy; next = stations[++station]) {
    energy -= next.consume;
    found.push(...next.rewards);
  }
  return energy ? [...found, { refId: RIDDLE_TICKET, number: Math.ceil(energy / RIGHT) }] : found;
});

function openWalk(store: Store): Walk {
  whileRunning(store, ID);
  return walkOf(store);
}

export const stateOf = (store: Store) => {
  const { energy: visitLife, station: curChapterId } = openWalk(store);
  return { curChapterId, visitLife };
};

export const boughtBy = (store: Store): CmdLanternFestivalRecharge[] =>
  [...openWalk(store).bought].map(([id, buyTimes]) => ({ id, buyTimes }));

/** Whoever was there before the server began has come so far already. */
export const recall = (store: Store, station: number, energy: number): unknown =>
  Object.assign(walkOf(store), { station, energy });

/** A riddle costs a ticket, whether it is answered or not. */
export function askRiddle(store: Store) {
  const walk = openWalk(store);
  takeItem(store, RIDDLE_TICKET, 1);
  const questionId = Math.floor(Math.random() * riddles.length) + 1;
  const endTime = now() + TIME;
  walk.riddle = { id: questionId, endTime };
  return { questionId, endTime };
}

/** Answers what a guess brings. */
export function answerRiddle(store: Store, answerId: number) {
  const walk = openWalk(store);
  const { riddle } = walk;
  if (!riddle) throw new Refusal(keyed('no_such'));
  walk.riddle = undefined;
  const rightAnswerId = riddles[riddle.id - 1]!.answer;
  const isOverTime = !answerId || now() > riddle.endTime;
  const isRight = !isOverTime && answerId === rightAnswerId;
  const visitLifeReward = isOverTime ? 0 : isRight ? RIGHT : WRONG;
  walk.energy += visitLifeReward;
  return { rightAnswerId, isOverTime, visitLifeReward, prize: isRight ? PRIZE : [] };
}

/** Goes to the next station, whose chest is the player's. */
export function walkOn(store: Store): GoodsList {
  const walk = openWalk(store);
  const next = stations[walk.station];
  if (!next) throw new Refusal(keyed('no_such'));
  if (next.consume > walk.energy) throw new Refusal(keyed('too_early'));
  walk.energy -= next.consume;
  walk.station = next.id;
  return next.rewards;
}

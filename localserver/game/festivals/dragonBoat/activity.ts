import { CmdActivityTypeEnum, CmdDragonBoatEventType } from '../../../../src/netProto/CmdInterface';
import type { CmdActivityDragonBoat } from '../../../../src/netProto/messages';
import type { Sent } from '../../../../src/script/net/messages';
import { now } from '../../../protocol';
import type { Activity } from '../../activities';
import { chests, isOnRiver, noteRace, places, recordOf } from './boatRecords';
import { daily, duringActivity } from '../../daily';
import { dropped, settings, shop, tables, texts } from './dumplings/trade';
import { DIAMOND, pay } from '../../goods';
import { noteUnclaimed } from '../../leftovers';
import { keyed, Refusal } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';
import { DRAGON_BOAT } from './goods';

const { question, sign, worship } = CmdDragonBoatEventType;

// Seconds
const LAP = 480;
/** When a boat that nobody helps comes to its events; the last one is the goal. */
const EVENTS = [
  [question, 45],
  [sign, 100],
  [worship, 160],
  [sign, 220],
  [question, 280],
  [sign, 340],
  [worship, 410],
  [sign, LAP],
] as const;
const GOAL = EVENTS.length - 1;
const [RIGHT, WRONG] = [10, 10];
const BOOST = { lasts: 10, rests: 30 };
/** By which a client's boat may be ahead of ours. */
const AHEAD = 15;

// Thousandths
const BOOSTED = 200;
const CHEER = 200;

const RACES = 3;
/** Of the same number of races once more. */
const RESET = [{ refId: DIAMOND, number: 30 }];

const cheers = [1, 2, 3, 4, 5].map((times) => ({ times, consume: [{ refId: DIAMOND, number: 20 * times }] }));

/** The highest step comes first. `speed` is what the dragon gives for it, in thousandths. */
const worships = [
  { id: 1, minTimes: 30, speed: 100, tips: '龙王大悦，赐你顺风' },
  { id: 2, minTimes: 20, speed: 50, tips: '龙王点了点头' },
  { id: 3, minTimes: 10, speed: 20, tips: '龙王打了个哈欠' },
];

const problems = [
  { id: 1, question: '龙舟上谁定节奏？', option: ['鼓手', '舵手', '桨手', '厨师'], answer: 1 },
  { id: 2, question: '粽子外面包的是什么？', option: ['纸', '叶子', '布', '地图'], answer: 2 },
  { id: 3, question: '两个三级兵营合成什么？', option: ['六级兵营', '一座城堡', '四级兵营', '一堆瓦砾'], answer: 3 },
  { id: 4, question: '船要往哪边绕世界？', option: ['逆时针', '看心情', '原地转圈', '顺时针'], answer: 4 },
];

export const activity: Activity = {
  id: DRAGON_BOAT,
  type: CmdActivityTypeEnum.dragon_boat,
  name: '端午龙舟',
  isOn: isOnRiver,
  texts,
  sell: shop.sell,
  drop: () => dropped,
  tables: {
    ...tables,
    dragonBoatConfig: [
      ...settings,
      { key: 'totalTime', value: LAP },
      { key: 'eventTimePoints', value: EVENTS.slice(0, GOAL).map(([, seconds]) => seconds) },
      // Beside the start and the places of the events
      {
        key: 'npcBornPoints',
        value: [
          [2, 9],
          [105, 9],
          [233, 9],
          [317, 143],
          [317, 515],
          [227, 632],
          [87, 632],
          [3, 436],
        ],
      },
      { key: 'rightAnswerTime', value: RIGHT },
      { key: 'wrongAnswerTime', value: WRONG },
      { key: 'maxCompeteTimes', value: RACES },
      { key: 'resetTimesConsume', value: RESET },
      { key: 'maxRankSize', value: places.at(-1)!.rank[1] },
    ],
    dragonBoatCheer: cheers,
    dragonBoatCountReward: chests,
    dragonBoatRankReward: places,
    dragonBoatProblem: problems,
    dragonBoatWorship: worships,
  },
};

interface Race {
  readonly begun: number;
  /** Seconds that answers have brought or cost. */
  extra: number;
  /** Seconds of the lap, as far as the boat had come at a time. */
  position: number;
  at: number;
  /** When it has reached the goal. */
  arrived?: number | undefined;
  speed: number;
  accStart: number;
  accEnd: number;
  readonly happened: Set<number>;
}

const races = new WeakMap<Store, Race>();
const today = daily(() => ({ joined: 0, cheers: 0 }));
/** Races that the player can still have for what he has paid. */
const paid = duringActivity(DRAGON_BOAT, () => ({ races: 0 }));
noteUnclaimed(DRAGON_BOAT, (store) => {
  const { races: left } = paid(store);
  paid(store).races = 0;
  return left ? RESET.map(({ number, refId }) => ({ refId, number: Math.ceil((number * left) / RACES) })) : [];
});

/** Lets the boat go on to where it is now. */
function sail(race: Race): void {
  const time = now();
  const boosted = Math.max(0, Math.min(time, race.accEnd) - Math.max(race.at, race.accStart));
  const position = race.position + ((time - race.at) * (1000 + race.speed) + boosted * BOOSTED) / 1000;
  const late = Math.floor(((position - LAP) * 1000) / (1000 + race.speed));
  race.arrived = position < LAP ? undefined : (race.arrived ?? time - late);
  race.position = Math.min(LAP, position);
  race.at = time;
}

/** Until when others see at the player's city that his boat is on its way, 0 without one. */
export const raceEnd = (store: Store): number => (races.get(store)?.begun ?? -LAP) + LAP;

const timeOf = ({ arrived = now(), begun, extra }: Race): number => Math.max(0, arrived - begun + extra);

function boatOf(race: Race): Sent<CmdActivityDragonBoat> {
  sail(race);
  return {
    position: Math.floor(race.position),
    competeTime: timeOf(race),
    speed: race.speed,
    accStart: race.accStart,
    accEnd: race.accEnd,
    tlCmdActivityDragonBoatEvent: EVENTS.map(([type], i) => ({ type, happend: race.happened.has(i) })),
  };
}

function raceOf(store: Store): Race {
  const race = races.get(store);
  if (!race) throw new Refusal(keyed('no_such'));
  return race;
}

/** Those who find a boat on its way when they come to the river for the first time. */
export const regulars = new WeakSet<Store>();

export function findBoat(store: Store): Sent<CmdActivityDragonBoat> | undefined {
  const isAwaited = regulars.delete(store);
  const race = races.get(store) ?? (isAwaited ? begin(store) : undefined);
  return race && boatOf(race);
}

export function infoOf(store: Store) {
  const { cheers: cheerTimes } = today(store);
  const { ended: countTimes, taken: rewardIdList } = recordOf(store);
  return { countTimes, rewardIdList, roundJoinTimes: racedOf(store), cheerTimes, start: races.has(store) };
}

/** Races of the present round: each day has one, after which comes what is left of one that was paid for. */
function racedOf(store: Store): number {
  const { joined } = today(store);
  return joined < RACES ? joined : RACES - paid(store).races;
}

/** Lets a player who has raced enough for today do so again. */
export function resetRaces(store: Store): { roundJoinTimes: number } {
  whileRunning(store, DRAGON_BOAT);
  if (races.has(store) || racedOf(store) < RACES) throw new Refusal(keyed('too_early'));
  pay(store, RESET);
  paid(store).races += RACES;
  return { roundJoinTimes: racedOf(store) };
}

/** Makes the player's boats faster for the rest of the day, also one that is on its way. */
export function cheer(store: Store): { cheerTimes: number } {
  whileRunning(store, DRAGON_BOAT);
  const day = today(store);
  const next = cheers[day.cheers];
  if (!next) throw new Refusal(keyed('too_often'));
  pay(store, next.consume);
  day.cheers++;
  const race = races.get(store);
  if (race) {
    sail(race);
    race.speed += CHEER;
  }
  return { cheerTimes: day.cheers };
}

export function startRace(store: Store): Sent<CmdActivityDragonBoat> {
  whileRunning(store, DRAGON_BOAT);
  const day = today(store);
  if (races.has(store)) throw new Refusal(keyed('busy'));
  if (racedOf(store) >= RACES) throw new Refusal(keyed('too_often'));
  if (day.joined < RACES) day.joined++;
  else paid(store).races--;
  return boatOf(begin(store));
}

function begin(store: Store): Race {
  const time = now();
  const none = { extra: 0, position: 0, accStart: 0, accEnd: 0 };
  const race = { ...none, begun: time, at: time, speed: CHEER * today(store).cheers, happened: new Set<number>() };
  races.set(store, race);
  return race;
}

/** Faster for a while, and then not again for some time. */
export function boost(store: Store): Sent<CmdActivityDragonBoat> {
  const race = raceOf(store);
  sail(race);
  if (now() < race.accEnd + BOOST.rests) throw new Refusal(keyed('too_early'));
  race.accStart = now();
  race.accEnd = now() + BOOST.lasts;
  return boatOf(race);
}

/** What the player has done at an event, where his boat has waited meanwhile. */
export interface Report {
  readonly eventIndex: number;
  readonly consumeTime: number;
  readonly type: number;
  readonly right?: boolean | undefined;
  readonly worshipRefId?: number | undefined;
}

/** Answers nothing once the race is over. */
export function pass(store: Store, { consumeTime, eventIndex, right, type, worshipRefId }: Report) {
  const race = raceOf(store);
  const event = EVENTS[eventIndex];
  sail(race);
  if (event?.[0] !== type || race.position + AHEAD < event[1] || race.happened.has(eventIndex))
    throw new Refusal(keyed('no_such'));
  if (eventIndex === GOAL) {
    noteRace(store, timeOf(race));
    races.delete(store);
    return undefined;
  }
  race.position = Math.max(event[1], race.position - Math.min(Math.max(consumeTime, 0), AHEAD));
  race.happened.add(eventIndex);
  if (type === question) race.extra += right ? -RIGHT : WRONG;
  if (type === worship) race.speed += worships.find(({ id }) => id === worshipRefId)?.speed ?? 0;
  return boatOf(race);
}

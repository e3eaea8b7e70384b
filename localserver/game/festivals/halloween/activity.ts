import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { CmdWorldPlayerInfoRspMsg } from '../../../../src/netProto/messages';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import type { Activity } from '../../activities';
import { daily } from '../../daily';
import { steps } from './lanterns';
import { tellOfRubbish } from './rubbish';
import { days, exchanges, packs, sales, settings, texts } from './trade';
import { keyed, Refusal } from '../../requests';
import { HALLOWEEN, PIE, SWEET } from './goods';
import { whileRunning } from '../../running';

/** How often somebody may look for sweets in a day: in one city, and in all; and how often all may do so in one. */
const [IN_ONE, IN_ALL, OF_ALL] = [1, 10, 5];

/** What an army finds in a city. */
export const sweets: GoodsList = [
  { refId: SWEET, number: 3 },
  { refId: PIE, number: 2 },
];

export const activity: Activity = {
  id: HALLOWEEN,
  type: CmdActivityTypeEnum.halloween,
  name: '万圣节',
  // In October
  isOn: (date) => date.getUTCMonth() === 9,
  tables: {
    halloweenSign: days,
    halloweenExchange: exchanges,
    halloweenRecharge: packs,
    halloweenLamp: steps,
    halloweenConfig: [
      ...settings,
      { key: 'collectionLimit', value: IN_ONE },
      { key: 'allCollectionLimit', value: IN_ALL },
      { key: 'collectionLimitByOther', value: OF_ALL },
    ],
  },
  texts,
  enter: tellOfRubbish,
  sell: sales.sell,
};

/** Ids of the players in whose cities somebody has been today. */
const visits = daily((): bigint[] => []);

type Times = Pick<CmdWorldPlayerInfoRspMsg, 'byCollectionAllTimes' | 'byCollectionTimesByPlayer' | 'collectionAllTimes'>;

/** How often a player has looked for sweets, in a city and in all, and how often others have been there. */
export function searchesOf({ store }: Role, city: bigint, all: readonly Role[]): Times {
  const timesIn = (ids: readonly bigint[]): number => ids.filter((id) => id === city).length;
  return {
    collectionAllTimes: visits(store).length,
    byCollectionTimesByPlayer: timesIn(visits(store)),
    byCollectionAllTimes: all.reduce((sum, role) => sum + timesIn(visits(role.store)), 0),
  };
}

/** Counts one more, unless that is too much. */
export function noteSearch(role: Role, city: bigint, all: readonly Role[]): void {
  const { byCollectionAllTimes, byCollectionTimesByPlayer, collectionAllTimes } = searchesOf(role, city, all);
  whileRunning(role.store, activity.id);
  if (byCollectionTimesByPlayer >= IN_ONE || collectionAllTimes >= IN_ALL || byCollectionAllTimes >= OF_ALL)
    throw new Refusal(keyed('limit_today'));
  visits(role.store).push(city);
}

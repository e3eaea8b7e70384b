import { CmdActivityTypeEnum, CmdDrawcardTypeEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { FRAGMENT } from '../../../src/script/ref/goodsTypes';
import type { Activity } from '../activities';
import { daily } from '../daily';
import { drawGoods, payDraws } from '../trade/draws';

import { heroes, limitedHero as hero } from '../heroes';
import { heroEvent, recruitEvent } from '../trade/heroEvent';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { DIAMOND, ELITE_TICKET, WAR_DIARY } from '../goods';

const EPIC = 4;
const others = [...heroes.values()].filter(({ quality }) => quality === EPIC).map(({ id }) => id);

/** What an elite ticket costs in diamonds, and how many draws there are a day. */
const PRICE = 150;
const LIMIT = 200;

const pool = [hero, ...others, ...[hero, ...others].map((id) => id + FRAGMENT), WAR_DIARY];

export const settings = [
  { key: 'heroId', value: hero },
  { key: 'consumeItem', value: [{ refId: ELITE_TICKET, number: 1 }] },
  { key: 'consumeDiamond', value: [{ refId: DIAMOND, number: PRICE }] },
  { key: 'dayLimitTimes', value: LIMIT },
];
export const poolRows = pool.map((goodsId, i) => ({ id: 1, goodsId, order: i + 1 }));

export const activity: Activity = {
  id: heroEvent.id,
  type: CmdActivityTypeEnum.drawcard_limit,
  name: '限时招募',
  hero,
  tables: {
    drawcardLimitConfig: settings,
    drawcardLimitPool: poolRows,
    drawcardLimitTask: heroEvent.tasks,
    drawcardLimitGift: heroEvent.packs,
    drawcardLimitRank: heroEvent.bands,
  },
  texts: heroEvent.texts,
  remind: heroEvent.waiting,
  sell: heroEvent.sell,
};

const today = daily(() => ({ times: 0 }));

export const limitedToday = (store: Store): number => today(store).times;

/** Whether he has a ticket for the next draw. */
export const ticketsForHero = (store: Store): number => Number((store.get('CmdItem', String(ELITE_TICKET))?.number ?? 0) > 0);

export function drawLimited(store: Store, activityId: number, times: number): GoodsList {
  if (![heroEvent.id, recruitEvent.id].includes(activityId) || ![1, 10].includes(times)) throw new Refusal(keyed('no_such'));
  const drawn = today(store);
  if (drawn.times + times > LIMIT) throw new Refusal(keyed('limit_today'));
  payDraws(store, { ticket: ELITE_TICKET, diamonds: PRICE, times });
  drawn.times += times;
  return drawGoods(store, times, CmdDrawcardTypeEnum.limit_time, pool);
}

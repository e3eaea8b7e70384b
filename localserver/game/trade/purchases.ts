import type { CmdRecharge } from '../../../src/netProto/messages';
import type { PayChannel, RechargeBargainGift, RechargePack } from '../../../src/script/ref/rows/payment';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { DAY, dayOf, midnight } from '../calendar';
import { findBuilding } from '../city/buildings';
import { checkpoints, endOffer, giftsOf } from '../contests/expedition';
import { addProperty, grant } from '../goods';
import { BOUGHT } from '../leagueGoods/presents';
import { giveToAll } from '../leagueGoods/sharing';
import { leagueOf } from '../people/leagues';
import { countQueues } from '../player/marches';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { buyPermit, buyToken } from '../tasks/passes';

const products = rowsOf<PayChannel>('payChannel');
const cards = rowsOf<{ id: number; payChannelKey: number }>('rechargeCardType');
const { payLimit } = settingsIn<{ payLimit: number }>('rechargePermanentGift');

/** Packs for research: each player gets one of a kind. */
const TECH = 'rechargeTechGift';

/** Packs by the kinds of offers that clients name with an order. */
const packs = new Map<unknown, readonly RechargePack[]>([
  ['rechargeTax', rowsOf<RechargePack>('rechargeTax')],
  ['rechargeOrnamentGift', rowsOf<RechargePack>('rechargeOrnamentGift')],
  ['rechargeBargain', rowsOf<RechargeBargainGift>('rechargeBargainGift')],
  [TECH, rowsOf<RechargePack>('rechargeTechGiftList')],
  // Named by their products
  [
    'rechargeExpedition',
    checkpoints.flatMap(({ activeGiftBag: id, giftbag: rewards = [] }) =>
      id ? { id, name: '', payChannelKey: id, rewards } : [],
    ),
  ],
]);

/** What a unit of money is worth, whatever is bought. */
const DIAMONDS = 10;
const MONTH = 30 * DAY;

/** `activeStatus` of the permanent card. */
const NONE = 0;
const NEW = 1;

/** Rows of `RefRechargeCardType`, with the fields that tell until when they run. */
const MONTH_CARDS = [
  { card: 2, start: 'cardMonthStartTime', end: 'cardMonthEndTime' },
  { card: 3, start: 'cardMonth2StartTime', end: 'cardMonth2EndTime' },
] as const;

export const productOf = (id: string | undefined): PayChannel | undefined => products.find((each) => String(each.id) === id);

/** Gives a player what he has paid for, and tells him. */
export function deliver(session: Session, product: PayChannel, payExtra: string): void {
  const { diamond: payDiamond = 0, extraDiamond = 0 } = product;
  const { store } = session;
  session.push('CmdPayResultBroMsg', () => {
    addProperty(store, 'diamond', payDiamond + extraDiamond);
    store.put('CmdRecharge', recordOf(store, product));
    givePack(store, product, payExtra);
    raiseHarvester(store, product);
    if (product.taskToken) buyToken(store, product.taskToken);
    countQueues(store);
    if (product.taskPermit) buyPermit(store);
    giveToAll(session.game, leagueOf(store), BOUGHT, store.get('CmdPlayer')!.name);
    return { tlCmdPayResult: [{ payDiamond, extraDiamond, payExtra }] };
  });
  if (readExtra(payExtra).fromType === 'rechargeExpedition')
    session.push('CmdExpeditionGiftBagBroMsg', { tlCmdExpeditionGiftbag: giftsOf(store) });
}

function recordOf(store: Store, { key, rmb }: PayChannel): Partial<CmdRecharge> {
  const before = store.get('CmdRecharge');
  const rechargeAccumNum = (before?.rechargeAccumNum ?? 0) + Number(rmb) * DIAMONDS;
  const hasNewCard = rechargeAccumNum >= payLimit && (before?.activeStatus ?? NONE) === NONE;
  const card = MONTH_CARDS.find(({ card: id }) => cards.some((each) => each.id === id && each.payChannelKey === key));
  const runsUntil = Math.max(now(), (card && before?.[card.end]) ?? 0);
  return {
    rechargeAccumNum,
    firstRechargeDayTime: before?.firstRechargeDayTime || midnight(dayOf(now())),
    ...(hasNewCard ? { activeStatus: NEW, dailyRewardStatus: true, days: 1 } : {}),
    ...(card ? { [card.start]: now(), [card.end]: runsUntil + MONTH } : {}),
  };
}

/** Only one that costs what was paid. */
function givePack(store: Store, { key }: PayChannel, payExtra: string): void {
  const { fromType, id } = readExtra(payExtra);
  const pack = packs.get(fromType)?.find((each) => each.id === id && each.payChannelKey === key);
  if (!pack || (fromType === TECH && !noteTechGift(store, pack.id))) return;
  grant(store, pack.rewards);
  if (fromType === 'rechargeExpedition') endOffer(store, pack.id);
  const gifts = store.get('CmdRechargeBargainRecommend')?.tlCmdRechargeBargainRecommendGift ?? [];
  if (fromType !== 'rechargeBargain' || !gifts.some(({ refId }) => refId === id)) return;
  const count = gifts.map((gift) => (gift.refId === id ? { ...gift, buyTimes: gift.buyTimes + 1 } : gift));
  store.put('CmdRechargeBargainRecommend', { tlCmdRechargeBargainRecommendGift: count });
}

/** False if the player has it already. */
function noteTechGift(store: Store, id: number): boolean {
  const techGiftIds = store.get('CmdRechargeTechGift')?.techGiftIds ?? [];
  if (techGiftIds.includes(id)) return false;
  store.put('CmdRechargeTechGift', { techGiftIds: [...techGiftIds, id] });
  return true;
}

/** By one level at a time. */
function raiseHarvester(store: Store, { harvester: level }: PayChannel): void {
  const row = findBuilding(store, 'zidongshougeji');
  if (row && level === row.level + 1) store.put('CmdBaseBuilding', { level }, row.id);
}

function readExtra(text: string): { readonly fromType?: unknown; readonly id?: unknown } {
  try {
    return (JSON.parse(text || '{}') as object | null) ?? {};
  } catch {
    return {};
  }
}

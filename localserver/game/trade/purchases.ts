import type { CmdRecharge } from '../../../src/netProto/messages';
import type { PayChannel } from '../../../src/script/ref/rows/payment';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf, settingsIn } from '../../tables';
import type { Role } from '../../accounts';
import { countToday } from '../activities/dailyRecharge';
import { findBuilding } from '../city/buildings';
import { giftsOf } from '../contests/expedition';
import { beginOfToday } from '../daily';
import type { GameServer } from '../GameServer';
import { addProperty, grant, told } from '../goods';
import { BOUGHT } from '../leagueGoods/presents';
import { giveToAll } from '../leagueGoods/sharing';
import { leagueOf } from '../people/leagues';
import { countQueues } from '../player/marches';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { buyPermit, buyToken } from '../tasks/passes';
import { buyWeekCard, monthCardBought } from './cards';
import type { Offers } from './offered';
import { count } from './tallies';
import { raiseVip } from './vip';

const products = rowsOf<PayChannel>('payChannel');
const { payLimit } = settingsIn<{ payLimit: number }>('rechargePermanentGift');

/** Files of this folder export what they sell by this name. */
const files = import.meta.glob<Offers>(['./offers/*.ts', '!**/*.test.ts'], { eager: true, import: 'offers' });
const offers: Offers = Object.assign({}, ...Object.values(files));

/** What a unit of money is worth, whatever is bought. */
const DIAMONDS = 10;
/** `show` of packs of diamonds. Each is doubled once. */
const OF_SHOP = 1;

/** `activeStatus` of the permanent card. */
const NONE = 0;
const NEW = 1;

export const productOf = (id: string | undefined): PayChannel | undefined => products.find((each) => String(each.id) === id);

/** Packs of diamonds that a player has bought. */
export const packsOf = (store: Store): string[] => store.note('diamondPacks', () => []);

const worthOf = ({ rmb }: PayChannel): number => Number(rmb) * DIAMONDS;

function countExtra(store: Store, { diamond = 0, extraDiamond = 0, key, show }: PayChannel): number {
  if (show !== OF_SHOP || packsOf(store).includes(String(key))) return extraDiamond;
  packsOf(store).push(String(key));
  return diamond;
}

/** Who gets it. */
type Buyer = Pick<Session, 'game' | 'push' | 'store'>;

/** Gives a player what he has paid for, and tells him. */
export function deliver(session: Buyer, product: PayChannel, payExtra: string): void {
  const { diamond: payDiamond = 0 } = product;
  const { store } = session;
  session.push('CmdPayResultBroMsg', () => {
    const extraDiamond = countExtra(store, product);
    addProperty(store, 'diamond', payDiamond + extraDiamond);
    store.put('CmdRecharge', recordOf(store, product));
    countToday(store, worthOf(product));
    count(store, 'bought', worthOf(product));
    raiseVip(store, worthOf(product));
    buyWeekCard(store, product.key);
    const goods = giveOffer(store, product, payExtra);
    raiseHarvester(store, product);
    if (product.taskToken) buyToken(store, product.taskToken);
    countQueues(store);
    if (product.taskPermit) buyPermit(store);
    giveToAll(session.game, leagueOf(store), BOUGHT, store.get('CmdPlayer')!.name);
    return { tlCmdPayResult: [{ payDiamond, extraDiamond, payExtra, ...(goods && told(goods)) }] };
  });
  if (readExtra(payExtra).fromType === 'rechargeExpedition')
    session.push('CmdExpeditionGiftBagBroMsg', { tlCmdExpeditionGiftbag: giftsOf(store) });
}

/** The same for somebody who may have left meanwhile: he finds the goods when he is back. */
export function deliverTo(role: Role, game: GameServer, product: PayChannel, payExtra: string): void {
  const { store } = role;
  const absent: Buyer = {
    game,
    store,
    push(_, message) {
      if (typeof message === 'function') message();
    },
  };
  deliver(game.sessionOf(role) ?? absent, product, payExtra);
}

function recordOf(store: Store, product: PayChannel): Partial<CmdRecharge> {
  const before = store.get('CmdRecharge');
  const rechargeAccumNum = (before?.rechargeAccumNum ?? 0) + worthOf(product);
  const hasNewCard = rechargeAccumNum >= payLimit && (before?.activeStatus ?? NONE) === NONE;
  return {
    rechargeAccumNum,
    firstRechargeDayTime: before?.firstRechargeDayTime || beginOfToday(),
    ...(hasNewCard ? { activeStatus: NEW, dailyRewardStatus: true, days: 1 } : {}),
    ...monthCardBought(before, product.key),
  };
}

/** Answers what the player is told of it. */
function giveOffer(store: Store, product: PayChannel, payExtra: string): GoodsList | undefined {
  const { contentId = 0, fromType = '', id = 0 } = readExtra(payExtra);
  const offer = Object.hasOwn(offers, fromType) ? offers[fromType] : undefined;
  const purchase = { id, contentId, product };
  const pack = offer?.packs?.find((each) => each.id === id && each.payChannelKey === product.key);
  if (!offer || (offer.packs && !pack) || offer.isOpen?.(store, purchase) === false) return undefined;
  if (pack) grant(store, pack.rewards);
  const goods = offer.sold?.(store, purchase);
  return Array.isArray(goods) ? (goods as GoodsList) : undefined;
}

/** By one level at a time. */
function raiseHarvester(store: Store, { harvester: level }: PayChannel): void {
  const row = findBuilding(store, 'zidongshougeji');
  if (row && level === row.level + 1) store.put('CmdBaseBuilding', { level }, row.id);
}

function readExtra(text: string): { readonly fromType?: string; readonly id?: number; readonly contentId?: number } {
  try {
    return (JSON.parse(text || '{}') as object | null) ?? {};
  } catch {
    return {};
  }
}

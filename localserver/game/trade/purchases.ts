import type { CmdBaseBuilding, CmdRecharge } from '../../../src/netProto/messages';
import type { PayChannel } from '../../../src/script/ref/rows/payment';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf, settingsIn } from '../../tables';
import type { Order, Role } from '../../accounts';
import { countToday } from '../activities/dailyRecharge';
import { findBuilding } from '../city/buildings';
import { giftsOf } from '../contests/expedition';
import { beginOfToday, today } from '../daily';
import type { GameServer } from '../GameServer';
import { addProperty, DIAMOND, grant, told } from '../goods';
import { BOUGHT } from '../leagueGoods/presents';
import { giveToAll } from '../leagueGoods/sharing';
import { leagueOf } from '../people/leagues';
import { sendPresent } from '../people/presents';
import { countForNewcomer } from '../newcomers/purchases';
import { countQueues } from '../player/marches';
import { keyed } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { buyPermit, buyToken, canBuyPermit, canBuyToken } from '../tasks/passes';
import { buyWeekCard, isCard, monthCardBought } from './cards';
import { sendMissedGifts } from './missedGifts';
import type { Offer, Offers, Purchase } from './offered';
import { thankForPurchase } from './presents';
import { count } from './goals';
import { settleWelcome } from './royalCard';
import { raiseVip } from './vip';

const products = rowsOf<PayChannel>('payChannel');
const { payLimit } = settingsIn<{ payLimit: number }>('rechargePermanentGift');

/** Files of this folder export what they sell by this name. */
const files = import.meta.glob<Offers>(['./offers/*.ts', '!./offers/*.test.ts'], { eager: true, import: 'offers' });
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

/** What a player was offered when he ordered it. Plain data: orders outlive the code. */
export interface Offered {
  readonly day: number;
  /** Nothing for what is a product by itself, such as diamonds and cards. */
  readonly goods?: GoodsList | undefined;
}

/** What a purchase would bring that begins now. Without an answer the player can't have it, and mustn't pay. */
export function offeredTo(store: Store, product: PayChannel, payExtra: string): Offered | undefined {
  const { offer, purchase } = readExtra(payExtra, product);
  const goods = offer?.goodsFor(store, purchase);
  return goods || bringsMore(store, product) ? { day: today(), goods } : undefined;
}

/** Who gets it. */
type Buyer = Pick<Session, 'game' | 'push' | 'role' | 'store'>;

/** Gives a player what he has paid for, and tells him. If he can't have that any more, he gets its worth in diamonds by mail. */
export function deliver(
  session: Buyer,
  product: PayChannel,
  payExtra: string,
  offered = offeredTo(session.store, product, payExtra),
): void {
  const { diamond: payDiamond = 0 } = product;
  const { game, role, store } = session;
  const isMore = bringsMore(store, product);
  let goods: GoodsList | undefined;
  session.push('CmdPayResultBroMsg', () => {
    // A card that is paid for while he is away brings nothing for the days before
    sendMissedGifts(store);
    const extraDiamond = countExtra(store, product);
    addProperty(store, 'diamond', payDiamond + extraDiamond);
    store.put('CmdRecharge', recordOf(store, product));
    settleWelcome(store, game.accounts.all.find(({ roles }) => roles.includes(role!))?.roles ?? []);
    countToday(store, worthOf(product));
    count(store, 'bought', worthOf(product));
    countForNewcomer(store, worthOf(product));
    thankForPurchase(store);
    raiseVip(store, worthOf(product));
    buyWeekCard(store, product.key);
    goods = giveOffer(store, product, payExtra, offered);
    raiseHarvester(store, product);
    if (product.taskToken) buyToken(store, product.taskToken);
    countQueues(store);
    if (product.taskPermit) buyPermit(store);
    giveToAll(game, leagueOf(store), BOUGHT, store.get('CmdPlayer')!.name);
    // An empty list tells that they come by mail
    const come = goods ?? (isMore ? undefined : []);
    return { tlCmdPayResult: [{ payDiamond, extraDiamond, payExtra, ...(come && told(come)) }] };
  });
  if (!goods && !isMore && role)
    sendPresent(game, role, [{ refId: DIAMOND, number: worthOf(product) }], keyed('mail_instead_of_goods'));
  if (readExtra(payExtra, product).fromType === 'rechargeExpedition')
    session.push('CmdExpeditionGiftBagBroMsg', { tlCmdExpeditionGiftbag: giftsOf(store) });
}

/** The same for somebody who may have left meanwhile: he finds the goods when he is back. */
export function deliverTo(
  role: Role,
  game: GameServer,
  { offered, payExtra, product }: Pick<Order, 'offered' | 'payExtra' | 'product'>,
): void {
  const { store } = role;
  const absent: Buyer = {
    game,
    role,
    store,
    push(_, message) {
      if (typeof message === 'function') message();
    },
  };
  deliver(game.sessionOf(role) ?? absent, product, payExtra, offered);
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

/** Answers what the player gets, or nothing if there is no such thing for him. */
function giveOffer(store: Store, product: PayChannel, payExtra: string, offered: Offered | undefined): GoodsList | undefined {
  const { offer, purchase } = readExtra(payExtra, product);
  if (!offer || !offered?.goods || offer.sold?.(store, purchase, offered.goods) === false) return undefined;
  if (offered.day === today()) offer.count?.(store, purchase);
  grant(store, offered.goods);
  return offered.goods;
}

/** Whether a product has something for the player beside the goods of an offer. */
const bringsMore = (store: Store, product: PayChannel): boolean =>
  !!product.diamond ||
  isCard(product.key) ||
  !!nextHarvester(store, product) ||
  (!!product.taskToken && canBuyToken(store, product.taskToken)) ||
  (!!product.taskPermit && canBuyPermit(store));

/** By one level at a time. */
function nextHarvester(store: Store, { harvester: level }: PayChannel): CmdBaseBuilding | undefined {
  const row = findBuilding(store, 'zidongshougeji');
  return row && level === row.level + 1 ? row : undefined;
}

function raiseHarvester(store: Store, product: PayChannel): void {
  const row = nextHarvester(store, product);
  if (row) store.put('CmdBaseBuilding', { level: row.level + 1 }, row.id);
}

interface Extra {
  readonly fromType?: string;
  readonly id?: number;
  readonly contentId?: number;
}

/** What the client has said of an order. */
function readExtra(text: string, product: PayChannel): { fromType: string; offer: Offer | undefined; purchase: Purchase } {
  const { contentId = 0, fromType = '', id = 0 } = parsed(text);
  const offer = Object.hasOwn(offers, fromType) ? offers[fromType] : undefined;
  return { fromType, offer, purchase: { id, contentId, product } };
}

function parsed(text: string): Extra {
  try {
    return (JSON.parse(text || '{}') as Extra | null) ?? {};
  } catch {
    return {};
  }
}

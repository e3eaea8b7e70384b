import type { CmdShopGoods } from '../../../src/netProto/messages';
import type { ExclusiveOffer } from '../../../src/script/ref/rows/shop';
import type { VipLevel } from '../../../src/script/ref/rows/player';
import { rowsOf } from '../../tables';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { listed, sell } from './sales';
import type { Bought } from './sales';

const levels = rowsOf<VipLevel>('vipLevel');
const top = levels.at(-1)!.level;
const packs = rowsOf<ExclusiveOffer>('shopVipExclusive');

/** Each pack once and for all. */
const boughtOf = (store: Store): Bought => store.note('VIP packs', () => new Map());

/** Purchases bring points, and those levels. */
export function raiseVip(store: Store, points: number): void {
  const { vipExp: before = 0, vipLevel: from = 0 } = store.get('CmdPlayer') ?? {};
  const vipExp = before + points;
  const next = levels.find(({ level, levelUpScore }) => level >= from && vipExp < levelUpScore)?.level ?? top;
  store.put('CmdPlayer', next > from ? { vipExp, vipLevel: next } : { vipExp });
}

export const vipPacksOf = (store: Store): CmdShopGoods[] => listed(boughtOf(store));

export function buyVipPack(store: Store, refId: number) {
  const pack = packs.find(({ id }) => id === refId);
  if (!pack || (store.get('CmdPlayer')?.vipLevel ?? 0) < pack.vipLevel) throw new Refusal(keyed('no_such'));
  const price = { refId: pack.priceType, number: pack.pricePreferential };
  return sell(store, { ...pack, price }, 1, boughtOf(store), 'too_often');
}

/** Packs of the player's level and below that he can still buy. */
export function vipPacksLeft(store: Store): number {
  const { vipLevel = 0 } = store.get('CmdPlayer') ?? {};
  return packs.filter((pack) => pack.vipLevel <= vipLevel && !boughtOf(store).has(pack.id)).length;
}

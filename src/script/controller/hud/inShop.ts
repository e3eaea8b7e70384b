import { Game } from '../../Game';
import { ColumnPlace } from '../../ref/rows/screens';
import type { ColumnButton } from '../../ref/rows/screens';
import { sortBy } from '../../utils/sortBy';
import { rules } from './left/rules';
import { offers } from './right/offers';
import { isOpen } from './SideColumn';
import type { SideRule } from './SideColumn';

/** What would bury the city at its edges, and so stands in the shop. */
export interface ShopOffer {
  readonly row: ColumnButton;
  readonly rule: SideRule;
}

/** Where the server keeps for the player what he has seen. */
const SEEN = '_seenOffers_';

export function offersInShop(): ShopOffer[] {
  const { RefmainLeftBtn, RefmainRightBtn } = Game.RefMgr;
  const all = { ...rules, ...offers } as Readonly<Record<string, SideRule>>;
  const shown = [RefmainRightBtn, RefmainLeftBtn].flatMap((table) =>
    table
      .getTlRef()
      .map(({ data: row }) => ({ row, rule: all[row.key] ?? {} }))
      .filter(({ row, rule }) => row.isShow === ColumnPlace.shop && isOpen(row, rule)),
  );
  return sortBy(shown, ({ row }) => [row.sort]);
}

/** Names a pack of those that follow each other behind one button. */
function packOf({ row, rule }: ShopOffer): string | undefined {
  const id = rule.offered?.();
  return id === undefined ? undefined : `${row.key} ${id}`;
}

const seenPacks = (): string => Game.ModelMgr.ModelLocalGameCache.getLocalGameCache(SEEN) ?? '';

/** Whether the player hasn't looked at it yet. */
export function isNews(offer: ShopOffer): boolean {
  const pack = packOf(offer);
  return !!pack && !seenPacks().split(',').includes(pack);
}

/** How many rewards wait behind these offers, and how many packs are news. */
export const countOffers = (): number =>
  offersInShop().reduce((sum, offer) => sum + Number(offer.rule.waits?.() || isNews(offer)), 0);

export function noteSeen(offers: readonly ShopOffer[]): void {
  const packs = offers.map(packOf).filter(Boolean).join(',');
  if (packs !== seenPacks()) void Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache(SEEN, packs);
}

import type { PayChannel, RechargePack } from '../../../src/script/ref/rows/payment';
import type { Store } from '../Store';

/** What a player has paid for, as his client has named it. */
export interface Purchase {
  readonly id: number;
  readonly contentId: number;
  readonly product: PayChannel;
}

/** Something that is sold for money. */
export interface Offer {
  /** What it holds, by its id. Only what costs as much as was paid is given. */
  readonly packs?: readonly RechargePack[];
  /** Whether the player can have it now. */
  readonly isOpen?: (store: Store, purchase: Purchase) => boolean;
  /** Notes that he has bought it. Without packs it also sees to it that the product is the right one, and may answer goods. */
  readonly sold?: (store: Store, purchase: Purchase) => unknown;
}

/** By the names that clients give with an order, as `fromType`. */
export type Offers = Readonly<Record<string, Offer>>;

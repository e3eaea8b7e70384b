import type { RechargePack } from '../../../src/script/ref/rows/payment';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { DAY } from '../calendar';
import { levelFor } from '../player/functions';
import type { Store } from '../Store';
import { bargainsOf, SEEN } from './assortment';
import { waitingDays } from './firstDays';
import { isCardDue } from './royalCard';

/** Kinds of packs that players are offered one after the other, each once. */
export type GiftKind = 'level' | 'hero' | 'parts';

interface Offered {
  readonly id: number;
  /** Clients open a window by themselves for what ends. */
  readonly until: number;
}

/** In place of an end: a pack that waits in the shop until it is bought, or until the next one comes. */
const IN_SHOP = -1;

interface Kind {
  readonly packs: readonly RechargePack[];
  /** Of the player, from which on each pack is offered. */
  readonly levels: readonly number[];
  /** Seconds. */
  readonly lasts: number;
  readonly read: (store: Store) => Offered | undefined;
  /** Without an offer there is none. */
  readonly write: (store: Store, offered?: Offered) => unknown;
}

const levelPacks = rowsOf<RechargePack & { readonly level: number }>('rechargeLevel');

const KINDS: Readonly<Record<GiftKind, Kind>> = {
  level: {
    packs: levelPacks,
    levels: levelPacks.map(({ level }) => level),
    lasts: DAY,
    read(store) {
      const { buyLimitTime: until = 0, id = -1 } = store.get('CmdRechargeLevel') ?? {};
      return id > 0 ? { id, until } : undefined;
    },
    write: (store, { id, until } = { id: -1, until: 0 }) => store.put('CmdRechargeLevel', { id, buyLimitTime: until }),
  },
  hero: {
    packs: rowsOf<RechargePack>('rechargeHeroGift'),
    levels: [8, 18, 28],
    lasts: 2 * DAY,
    read(store) {
      const { heroGiftId: id = 0, heroGiftTime: until = 0 } = store.get('CmdGiftBag') ?? {};
      return id > 0 ? { id, until } : undefined;
    },
    write: (store, { id, until } = { id: 0, until: 0 }) =>
      store.put('CmdGiftBag', { heroGiftId: id, heroGiftTime: until, heroGiftIsShow: id > 0 }),
  },
  parts: {
    packs: rowsOf<RechargePack>('rechargeSoldierCompoment'),
    levels: [13, 23],
    lasts: DAY,
    read(store) {
      const { buyLimitTime: until = 0, id = 0 } = store.get('CmdRechargeSoldierCompoment') ?? {};
      return id > 0 ? { id, until } : undefined;
    },
    write: (store, { id, until } = { id: 0, until: 0 }) => store.put('CmdRechargeSoldierCompoment', { id, buyLimitTime: until }),
  },
};

/** The last pack of each kind that a player was offered, and those that he has bought. */
const historyOf = (store: Store, kind: GiftKind): { last: number; readonly bought: number[] } =>
  store.note(`gifts ${kind}`, () => ({ last: 0, bought: [] }));

/** Offers that may still come up by themselves until a player's next login. */
const popupsOf = (store: Store): { left: number } => store.note('popups', () => ({ left: 0 }));

function mayComeUp(store: Store): boolean {
  const popups = popupsOf(store);
  return popups.left > 0 && !!popups.left--;
}

/** Of packs that he has outgrown no window tells. Those around heroes have none. */
function endOf(store: Store, kind: GiftKind, id: number): number {
  const { lasts, levels, packs } = KINDS[kind];
  const level = levels[packs.findIndex((pack) => pack.id === id)];
  const isFitting = kind !== 'level' || level === store.get('CmdPlayer')!.level;
  return kind === 'hero' || (isFitting && mayComeUp(store)) ? now() + lasts : IN_SHOP;
}

/** The last pack whose level a player has reached, if it is a new one. */
function nextOf(store: Store, kind: GiftKind): RechargePack | undefined {
  const { levels, packs } = KINDS[kind];
  const { level } = store.get('CmdPlayer')!;
  return packs.findLast(({ id }, i) => id > historyOf(store, kind).last && levels[i]! <= level);
}

function offerNext(store: Store, kind: GiftKind): void {
  const next = nextOf(store, kind);
  if (next) historyOf(store, kind).last = next.id;
  KINDS[kind].write(store, next && { id: next.id, until: endOf(store, kind, next.id) });
}

/** Whether he may still pay for one: his payment may take longer than the offer. */
export function mayBuy(store: Store, kind: GiftKind, id: number): boolean {
  const { bought, last } = historyOf(store, kind);
  return id <= last && !bought.includes(id);
}

export function noteBought(store: Store, kind: GiftKind, id: number): void {
  historyOf(store, kind).bought.push(id);
  if (KINDS[kind].read(store)?.id === id) offerNext(store, kind);
}

/** Ends what is over, and offers a player what he has reached the level for. */
export function renewGifts(store: Store): void {
  for (const kind of Object.keys(KINDS) as GiftKind[]) {
    const offered = KINDS[kind].read(store);
    const isOver = offered && offered.until !== IN_SHOP && offered.until <= now();
    if (isOver || nextOf(store, kind)) offerNext(store, kind);
  }
  const isSkilled = store.get('CmdPlayer')!.level >= levelFor('hero_skill');
  if (isSkilled && !store.get('CmdRecharge')?.heroSkillOpenTime)
    store.put('CmdRecharge', { heroSkillOpenTime: mayComeUp(store) ? now() : IN_SHOP });
}

/** One window with an offer greets a player at most. That of the first purchase goes first, all others wait in the shop. */
export function greetWithGifts(store: Store): void {
  popupsOf(store).left = waitingDays(store)?.length === 0 && !isCardDue(store) ? 1 : 0;
  for (const kind of ['level', 'parts'] as const) {
    const offered = KINDS[kind].read(store);
    if (!offered || offered.until <= now()) continue;
    // Whoever comes back has no more time than before
    const until = Math.min(offered.until, endOf(store, kind, offered.id));
    if (until !== offered.until) KINDS[kind].write(store, { id: offered.id, until });
  }
  const { heroSkillOpenTime = 0, heroSkillTime } = store.get('CmdRecharge') ?? {};
  if (heroSkillOpenTime > 0 && !heroSkillTime && !mayComeUp(store)) store.put('CmdRecharge', { heroSkillOpenTime: IN_SHOP });
  const bargains = bargainsOf(store);
  if (bargains.some(({ close }) => !close))
    store.put('CmdRechargeBargainRecommend', {
      tlCmdRechargeBargainRecommendGift: bargains.map((gift) =>
        gift.close || mayComeUp(store) ? gift : { ...gift, close: SEEN },
      ),
    });
}

import type { RechargePack } from '../../../src/script/ref/rows/payment';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { DAY } from '../calendar';
import { levelFor } from '../player/functions';
import type { Store } from '../Store';

/** Kinds of packs that players are offered one after the other, each once. */
export type GiftKind = 'level' | 'hero' | 'parts';

interface Offered {
  readonly id: number;
  readonly until: number;
}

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

function offerNext(store: Store, kind: GiftKind): void {
  const { lasts, levels, packs, write } = KINDS[kind];
  const { level } = store.get('CmdPlayer')!;
  const history = historyOf(store, kind);
  const next = packs.find(({ id }, i) => id > history.last && levels[i]! <= level);
  if (next) history.last = next.id;
  write(store, next && { id: next.id, until: now() + lasts });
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
    const { levels, read } = KINDS[kind];
    const offered = read(store);
    const isNew = !offered && levels[historyOf(store, kind).last]! <= store.get('CmdPlayer')!.level;
    if (isNew || (offered && offered.until <= now())) offerNext(store, kind);
  }
  const isSkilled = store.get('CmdPlayer')!.level >= levelFor('hero_skill');
  if (isSkilled && !store.get('CmdRecharge')?.heroSkillOpenTime) store.put('CmdRecharge', { heroSkillOpenTime: now() });
}

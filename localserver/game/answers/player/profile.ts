/*
 * Changes one fact that a player tells of himself, or clears one of his badges. For a change, the
 * type in the request picks the kind, and changeOf turns the wish into a partial row or into
 * nothing. Payment comes after all checks and the row is written last, so whatever throws on the
 * way leaves the profile as it was. How often each kind has changed is counted per store in
 * changesOf.
 */
import type { CmdPlayer, CmdPlayerInfoChangeReqMsg } from '../../../../src/netProto/messages';
import { rowsOf } from '../../../tables';
import { nameFrom } from '../../people/names';
import { registerOf } from '../../people/register';
import { changesOf } from '../../player/changes';
import type { Changed } from '../../player/changes';
import { payDiamonds, takeItem } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

/** After the first change, in diamonds. */
const PRICE = 100;

const CARD = rowsOf<{ id: number; key: string }>('itemDaoJu').find(({ key }) => key === 'item_gaimingka')?.id ?? 0;

const flags = new Set(rowsOf<{ id: number }>('flag').map(({ id }) => id));
const zones = new Set(rowsOf<{ id: number }>('worldZone').map(({ id }) => id));

/** Each by its `type` in the request. The first time is free. */
const KINDS: Readonly<Record<number, Changed>> = { 1: 'name', 2: 'zone', 3: 'gender', 4: 'flag' };

/**
 * The first change of a kind finds a count of 0 and costs nothing; the second finds 1 and costs
 * 100 diamonds. The count rises after the payment, so one that throws isn't counted.
 */
function pay(store: Store, kind: Changed): void {
  const changes = changesOf(store);
  if (changes[kind]) payDiamonds(store, PRICE);
  changes[kind]++;
}

/** Nothing for what nobody can be. */
function changeOf(kind: Changed, wish: CmdPlayerInfoChangeReqMsg): Partial<CmdPlayer> | undefined {
  const { changeFlagId: flag, changeGender: gender, changeName, changeZoneId: zoneId } = wish;
  switch (kind) {
    case 'name': {
      const name = nameFrom(changeName);
      return name ? { name } : undefined;
    }
    case 'zone':
      return zones.has(zoneId) ? { zoneId } : undefined;
    case 'gender':
      return gender === 1 || gender === 2 ? { gender } : undefined;
    case 'flag':
      return flags.has(flag) ? { flag } : undefined;
  }
}

/** What players tell of themselves. */
export const answers: Handlers = {
  CmdPlayerInfoChangeReqMsg(request, { game, role, store }) {
    const kind = KINDS[request.type];
    const change = kind && changeOf(kind, request);
    // An unknown type has no kind and therefore no change, so it ends here too.
    if (!change) throw new Refusal(keyed(kind === 'name' ? 'name_bad' : 'no_such'));
    if (change.name && registerOf(game).hasNamed(change.name, role!.id)) throw new Refusal(keyed('name_taken'));
    // A card replaces the whole of pay, so the count stays and a free first change isn't used up.
    if (kind === 'name' && request.useChangeNameCard) takeItem(store, CARD, 1);
    else pay(store, kind);
    store.put('CmdPlayer', change);
    return {};
  },

  /** The player has looked at what the badge told of, such as news of the help desk. */
  CmdRemindReadReqMsg({ cmdRemindType }, { store }) {
    // Only a badge that the store has is reset; other types add no row.
    if (store.get('CmdRemind', String(cmdRemindType))) store.put('CmdRemind', { number: 0 }, cmdRemindType);
    return {};
  },
};

import { rowsOf } from '../../../tables';
import { nameFrom } from '../../people/names';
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

function pay(store: Store, kind: Changed): void {
  const changes = changesOf(store);
  if (changes[kind]) payDiamonds(store, PRICE);
  changes[kind]++;
}

/** What players tell of themselves. */
export const answers: Handlers = {
  CmdPlayerInfoChangeReqMsg({ changeFlagId, changeGender, changeName, changeZoneId, type, useChangeNameCard }, { store }) {
    const kind = KINDS[type];
    const name = kind === 'name' ? nameFrom(changeName) : undefined;
    const isFit =
      (kind === 'name' && !!name) ||
      (kind === 'zone' && zones.has(changeZoneId)) ||
      (kind === 'gender' && (changeGender === 1 || changeGender === 2)) ||
      (kind === 'flag' && flags.has(changeFlagId));
    if (!kind || !isFit) throw new Refusal(keyed(kind === 'name' ? 'name_bad' : 'no_such'));
    if (name && useChangeNameCard) takeItem(store, CARD, 1);
    else pay(store, kind);
    if (name) store.put('CmdPlayer', { name });
    if (kind === 'zone') store.put('CmdPlayer', { zoneId: changeZoneId });
    if (kind === 'gender') store.put('CmdPlayer', { gender: changeGender });
    if (kind === 'flag') store.put('CmdPlayer', { flag: changeFlagId });
    return {};
  },

  /** The player has looked at what the badge told of, such as news of the help desk. */
  CmdRemindReadReqMsg({ cmdRemindType }, { store }) {
    if (store.get('CmdRemind', String(cmdRemindType))) store.put('CmdRemind', { number: 0 }, cmdRemindType);
    return {};
  },
};

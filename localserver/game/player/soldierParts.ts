import type { SoldierCompoment, SoldierCompomentSite, SoldierTypeLevel } from '../../../src/script/ref/rows/army';
import { rowsOf } from '../../tables';
import { grant, held, pay, take } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import type { Store } from '../Store';
import { levelFor } from './functions';
import { applyResearch } from './research';

const parts = new Map(rowsOf<SoldierCompoment>('soldierCompoment').map((part) => [part.id, part]));
const sites = new Map(rowsOf<SoldierCompomentSite>('soldierCompomentSite').map((site) => [site.site, site]));
const types = new Map(rowsOf<SoldierTypeLevel>('soldier').map(({ id, type }) => [id, type]));
const next = new Map(rowsOf<{ id: number; composeRefId: number | null }>('itemCompose').map((row) => [row.id, row.composeRefId]));

const refuse = (key = 'no_such', ...values: number[]): never => {
  throw new Refusal(keyed(key, ...values));
};

/** What a site carries, 0 for nothing. Those that aren't open yet carry nothing that could be changed. */
const mountedOn = (store: Store, id: number): number =>
  store.get('CmdSoldierCompomentSite', String(id))?.refId ?? (sites.has(id) ? refuse('closed') : refuse());

function mount(store: Store, id: number, refId: number): void {
  store.put('CmdSoldierCompomentSite', { id, refId }, id);
  applyResearch(store);
}

export function openSite(store: Store, id: number): void {
  const { consume, level } = sites.get(id) ?? refuse();
  const needed = Math.max(level, levelFor('qianghuabujian'));
  if (store.get('CmdPlayer')!.level < needed) refuse('need_level', needed);
  if (store.get('CmdSoldierCompomentSite', String(id))) refuse();
  pay(store, consume);
  store.put('CmdSoldierCompomentSite', { id, refId: 0 }, id);
}

/** Each kind of parts helps a type of soldiers once. What was there before comes back. */
export function putOn(store: Store, id: number, refId: number): void {
  const former = mountedOn(store, id);
  const part = parts.get(refId) ?? refuse();
  const { type } = sites.get(id)!;
  if (part.soldierType >= 0 && part.soldierType !== type) refuse();
  const others = store.rows('CmdSoldierCompomentSite').filter((row) => row.id !== id && sites.get(row.id)?.type === type);
  if (others.some((row) => parts.get(row.refId ?? 0)?.type === part.type)) refuse();
  take(store, 'CmdSoldierCompoment', refId, 1);
  if (former) grant(store, [{ refId: former, number: 1 }]);
  mount(store, id, refId);
}

export function takeOff(store: Store, id: number): void {
  const former = mountedOn(store, id) || refuse();
  grant(store, [{ refId: former, number: 1 }]);
  mount(store, id, 0);
}

/** Merges what a site carries with others of its kind. */
export function mergeOn(store: Store, id: number): void {
  const refId = mountedOn(store, id) || refuse();
  const better = next.get(refId) ?? refuse('max_level');
  const needed = parts.get(better)?.need?.[0]?.number ?? refuse();
  if (held(store, refId, 'CmdSoldierCompoment') < needed - 1) throw new Refusal(lacking(refId));
  if (needed > 1) take(store, 'CmdSoldierCompoment', refId, needed - 1);
  mount(store, id, better);
}

/** What all parts of a soldier do for him before and after one takes the place of another, for each attribute that these help. */
export function compare(store: Store, soldierRefId: number, former: number, coming: number) {
  const type = types.get(soldierRefId);
  const before = store.rows('CmdSoldierCompomentSite').flatMap(({ id, refId }) => (sites.get(id)?.type === type && refId) || []);
  // Whoever asks for a part that is there already wants to know what it does
  const place = before.indexOf(former || coming);
  const after = place < 0 ? [...before, coming] : before.with(place, coming);
  const attributes = new Set([former, coming].flatMap((id) => parts.get(id)?.attribute?.[0]?.refId ?? []));
  return [...attributes].map((attributeRefId) => {
    const sumOf = (ids: readonly number[]): string => {
      const helps = ids.flatMap((id) => parts.get(id)?.attribute ?? []).filter(({ refId }) => refId === attributeRefId);
      return String(helps.reduce((sum, { number }) => sum + number, 0));
    };
    return { attributeRefId, soldierRefId, oldValue: sumOf(before), newValue: sumOf(after) };
  });
}

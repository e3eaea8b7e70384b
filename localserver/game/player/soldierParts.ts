import type { SoldierCompoment, SoldierCompomentSite } from '../../../src/script/ref/rows/army';
import { rowsOf } from '../../tables';
import { grant, held, pay, take } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import type { Store } from '../Store';
import { levelFor } from './functions';
import { applyResearch } from './research';

const parts = new Map(rowsOf<SoldierCompoment>('soldierCompoment').map((part) => [part.id, part]));
const sites = new Map(rowsOf<SoldierCompomentSite>('soldierCompomentSite').map((site) => [site.site, site]));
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

/** What changes for a soldier when one part takes the place of another; parts that help in different ways have a line each. */
export function compare(soldierRefId: number, former: number, coming: number) {
  const [before, after] = [former, coming].map((id) => parts.get(id)?.attribute?.[0]);
  const line = (attributeRefId: number, oldValue = 0, newValue = 0) => ({
    attributeRefId,
    soldierRefId,
    oldValue: String(oldValue),
    newValue: String(newValue),
  });
  if (before && after && before.refId !== after.refId)
    return [line(before.refId, before.number, 0), line(after.refId, 0, after.number)];
  const attribute = (after ?? before)?.refId;
  return attribute ? [line(attribute, before?.number, after?.number)] : [];
}

import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdSoldier } from '../../../src/netProto/messages';
import type { Store } from '../Store';
import { findBuilding, infoOf, setInfo } from './buildings';

const { damaging, fixing, waitingFix } = CmdSoldierStatus;

/** Whoever has to be mended, or is being so, does not fight. */
export const isWounded = (soldier: Pick<CmdSoldier, 'status'> | undefined): boolean =>
  !!soldier && [damaging, fixing, waitingFix].includes(soldier.status);

/** These soldiers have no life left. The Repair Works take in as many as they have places; the others need the witch. */
export function wound(store: Store, fallen: readonly number[] = []): void {
  const works = findBuilding(store, 'xiuligongchang');
  const { num = 0, tlSoldierId = [] } = works ? infoOf(store, works, 'xiuligongchang') : {};
  const hurt = fallen.filter((id) => store.get('CmdSoldier', String(id)) && !isWounded(store.get('CmdSoldier', String(id))));
  const taken = hurt.slice(0, Math.max(0, num - tlSoldierId.length));
  for (const id of hurt) store.put('CmdSoldier', { status: taken.includes(id) ? waitingFix : damaging }, id);
  if (works && taken.length) setInfo(store, works, 'xiuligongchang', { tlSoldierId: [...tlSoldierId, ...taken] });
}

/** Places in the works are free again. */
export function leaveWorks(store: Store, ids: readonly number[]): void {
  const works = findBuilding(store, 'xiuligongchang');
  if (!works) return;
  const { tlSoldierId } = infoOf(store, works, 'xiuligongchang');
  const left = tlSoldierId.filter((id) => !ids.includes(id));
  if (left.length < tlSoldierId.length) setInfo(store, works, 'xiuligongchang', { tlSoldierId: left });
}

import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseSaveFormation, CmdFormationBatch } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import type { Role } from '../../accounts';
import { rowsOf } from '../../tables';
import { capacitiesOf, leadersOf } from '../fights/troops';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

type Saved = Sent<CmdBaseSaveFormation>;

const SLOTS = 'saveFormation';
/** Level that each slot takes. */
const levels = rowsOf<{ key: string; value: Readonly<Record<string, number>> }>('gameConfig').find(
  ({ key }) => key === SLOTS,
)!.value;

const armies = new WeakMap<Role, Map<number, Saved>>();

export const savedBy = (role: Role): Saved[] => [...(armies.get(role)?.values() ?? [])];

const { march, remaining } = CmdSoldierStatus;

/** Soldiers and heroes who are to stand somewhere, by their kinds: those who are there now may merge or fall. */
export function planOf(store: Store, batch: CmdFormationBatch): Sent<CmdFormationBatch> {
  const ids = batch.tlCmdFormationSite.flatMap(({ tlSoldierId }) => tlSoldierId);
  const capacities = capacitiesOf(store);
  const tlCmdFormationSite = batch.tlCmdFormationSite.map(({ site, tlSoldierId }) => {
    const soldiers = tlSoldierId.flatMap((id) => store.get('CmdSoldier', String(id)) ?? []);
    const [first] = soldiers;
    const isReady = soldiers.every(({ refId, status }) => refId === first!.refId && [march, remaining].includes(status));
    const hasRoom = soldiers.length <= (capacities[site - 1] ?? 0);
    if (!first || !isReady || soldiers.length < tlSoldierId.length || !hasRoom) throw new Refusal(keyed('no_such'));
    return { site, soldierRefId: first.refId, number: soldiers.length };
  });
  const sites = new Set(tlCmdFormationSite.map(({ site }) => site));
  if (new Set(ids).size < ids.length || sites.size < tlCmdFormationSite.length) throw new Refusal(keyed('no_such'));
  leadersOf(store, batch.cmdHeroFormation, true);
  return { cmdHeroFormation: batch.cmdHeroFormation, tlCmdFormationSite };
}

export function saveArmy(role: Role, { cmdFormationBatch, id }: CmdBaseSaveFormation): void {
  const { store } = role;
  if (store.get('CmdPlayer')!.level < (levels[id] ?? Infinity)) throw new Refusal(keyed('no_such'));
  const own = armies.get(role) ?? new Map<number, Saved>();
  armies.set(role, own);
  own.set(id, { id, cmdFormationBatch: planOf(store, cmdFormationBatch) });
}

import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseSaveFormation, CmdFormationBatch } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { CAPACITY } from '../../../src/script/ref/armySize';
import type { Role } from '../../accounts';
import { rowsOf } from '../../tables';
import { leadersOf } from '../fights/troops';
import { SITES } from '../fights/forces';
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
  const tlCmdFormationSite = batch.tlCmdFormationSite.map(({ site, tlSoldierId }) => {
    const soldiers = tlSoldierId.flatMap((id) => store.get('CmdSoldier', String(id)) ?? []);
    const [first] = soldiers;
    const isReady = soldiers.every(({ refId, status }) => refId === first!.refId && [march, remaining].includes(status));
    if (!first || !isReady || soldiers.length < tlSoldierId.length || soldiers.length > CAPACITY)
      throw new Refusal(keyed('no_such'));
    return { site, soldierRefId: first.refId, number: soldiers.length };
  });
  const sites = batch.tlCmdFormationSite.map(({ site }) => site);
  const areThere = new Set(sites).size === sites.length && sites.every((site) => site >= 1 && site <= SITES);
  if (new Set(ids).size < ids.length || !areThere) throw new Refusal(keyed('no_such'));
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

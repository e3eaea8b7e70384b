import type { CmdBaseSaveFormation } from '../../src/netProto/messages';
import type { Sent } from '../../src/script/net/messages';
import type { Role } from '../people';
import { rowsOf } from '../tables';
import { keyed, Refusal } from './requests';

type Saved = Sent<CmdBaseSaveFormation>;

const SLOTS = 'saveFormation';
/** Level that each slot takes. */
const levels = rowsOf<{ key: string; value: Readonly<Record<string, number>> }>('gameConfig').find(
  ({ key }) => key === SLOTS,
)!.value;

const armies = new WeakMap<Role, Map<number, Saved>>();

export const savedBy = (role: Role): Saved[] => [...(armies.get(role)?.values() ?? [])];

/** Keeps kinds of soldiers: those who stand there now may merge or fall. */
export function saveArmy(role: Role, { cmdFormationBatch, id }: CmdBaseSaveFormation): void {
  const { store } = role;
  if (store.get('CmdPlayer')!.level < (levels[id] ?? Infinity)) throw new Refusal(keyed('no_such'));
  const tlCmdFormationSite = cmdFormationBatch.tlCmdFormationSite.map(({ site, tlSoldierId }) => {
    const soldierRefId = store.get('CmdSoldier', String(tlSoldierId[0]))?.refId;
    if (!soldierRefId) throw new Refusal(keyed('no_such'));
    return { site, tlSoldierId, soldierRefId, number: tlSoldierId.length };
  });
  const own = armies.get(role) ?? new Map<number, Saved>();
  armies.set(role, own);
  own.set(id, { id, cmdFormationBatch: { ...cmdFormationBatch, tlCmdFormationSite } });
}

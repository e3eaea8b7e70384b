import { rowsOf } from '../../../tables';
import { countFlag, flagChanges } from '../../player/flags';
import { payDiamonds } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** `type` of the request. */
const FLAG = 4;
/** After the first choice, in diamonds. */
const PRICE = 100;

const flags = new Set(rowsOf<{ id: number }>('flag').map(({ id }) => id));

/** What players tell of themselves. */
export const answers: Handlers = {
  CmdPlayerInfoChangeReqMsg({ changeFlagId, type }, { store }) {
    if (type !== FLAG || !flags.has(changeFlagId)) throw new Refusal(keyed('no_such'));
    if (flagChanges(store)) payDiamonds(store, PRICE);
    countFlag(store);
    store.put('CmdPlayer', { flag: changeFlagId });
    return {};
  },
};

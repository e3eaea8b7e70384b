import { isBossThere } from '../../contests/boss';
import type { Handlers } from '../../requests';

/** What the buttons at the right edge ask for. */
export const answers: Handlers = {
  CmdWorldBossOpenReqMsg: () => ({ isOpen: isBossThere() }),
};

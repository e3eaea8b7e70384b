import { now } from '../../protocol';
import { DAY } from '../calendar';
import type { Handlers } from '../requests';

/** Nobody besieges the capital yet. */
export const answers: Handlers = {
  CmdActivityCapitalInfoReqMsg: () => ({ startTime: now() + DAY, endTime: now() + 2 * DAY }),
};

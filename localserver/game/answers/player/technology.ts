import { finishResearch } from '../../player/research';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  /** Clients tell when research that they saw running must be over. */
  CmdTechLevelUpIsFinishReqMsg(_, { store }) {
    finishResearch(store);
    return {};
  },
};

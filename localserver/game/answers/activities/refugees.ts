import type { Handlers } from '../../requests';
import { campsOf } from '../../world/camps';
import { worldOf } from '../../world/World';

export const answers: Handlers = {
  CmdRefugeeInfoReqMsg: (_, { game, role }) => ({
    tlCmdWorldPosition: campsOf(worldOf(game), role!).map(({ x, y }) => ({ x, y })),
  }),
};

import { gifts } from '../../christmas2020/gifts';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdActivityChrismas2020SignInfoReqMsg: (_, { store }) => gifts.state(store),

  CmdActivityChrismas2020SignRewardReqMsg: ({ day }, { store }) => ({
    ...reward(store, gifts.take(store, day)),
    ...gifts.state(store),
  }),
};

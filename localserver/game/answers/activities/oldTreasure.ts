import { activity, oldTreasure } from '../../activities/oldTreasure';
import { noteBigWin } from '../../draws/bigWins';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';

const [ONCE, TEN_TIMES] = [1, 2];

export const answers: Handlers = {
  CmdActivityMysticalTreasuresOpenReqMsg({ activityId, openType }, session) {
    const { store } = session;
    whileRunning(store, activity.id, activityId);
    if (openType !== ONCE && openType !== TEN_TIMES) throw new Refusal(keyed('no_such'));
    return oldTreasure.open(store, openType === ONCE ? 1 : 10, (win) => noteBigWin(session, win));
  },
};

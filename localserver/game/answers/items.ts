/*
 * Tells how many openings of a treasure box are left until its certain reward, straight from the
 * itemTreasure table; an unknown box or a count of zero is refused.
 */
import type { ItemTreasure } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import { Refusal } from '../requests';
import type { Handlers } from '../requests';

const boxes = new Map(rowsOf<ItemTreasure>('itemTreasure').map((box) => [box.id, box]));

export const answers: Handlers = {
  /** Nobody can open boxes yet, so all openings are left. */
  CmdItemBoxCertainlyRewardNumReqMsg({ refId }) {
    const box = boxes.get(refId);
    if (!box?.certainlyRewardNum) throw new Refusal('');
    return { times: box.certainlyRewardNum };
  },
};

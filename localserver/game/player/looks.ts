import type { Effect } from '../../../src/script/ref/rows/effects';
import type { Ornament } from '../../../src/script/ref/rows/ornaments';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

const looks = new Map(rowsOf<Ornament>('ornament').map((look) => [look.id, look]));

/** What skins, frames and the like do for their owner, and besides while he wears them. */
export const lookEffects = (store: Store): Effect[] =>
  store
    .rows('CmdOrnament')
    .filter(({ endTime }) => !endTime || endTime > now())
    .flatMap(({ isUsed, refId }) => {
      const { effectOwned = [], effectUsed = [] } = looks.get(refId) ?? {};
      return isUsed ? [...effectOwned, ...effectUsed] : effectOwned;
    });

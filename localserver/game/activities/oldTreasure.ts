import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { tables, texts, treasureChests } from '../draws/oldTreasure';

const id = 141;

export const oldTreasure = treasureChests();

export const activity: Activity = {
  id,
  type: CmdActivityTypeEnum.mystical_treasures,
  name: '神秘宝藏',
  tables,
  texts,
  own: (store) => store.pack('CmdPlayerActivityMysticalTreasures', oldTreasure.stateOf(store)),
};

import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import { now } from '../../protocol';
import type { Activity } from '../activities';

const others = import.meta.glob<Activity>(['./*.ts', '../festivals/**/activity.ts', '!./dictionary.ts', '!./*.test.ts'], {
  eager: true,
  import: 'activity',
});

const dict = Object.values(others)
  .flatMap(({ texts = {} }) => Object.entries(texts))
  .map(([chinese, english]) => ({ 'zh-CN': chinese, 'en-US': english }));

/** Clients keep the words until there are newer ones. */
const changeTime = BigInt(now());

/** Brings the tables of the others into the players' languages. */
export const activity: Activity = {
  id: 22,
  type: CmdActivityTypeEnum.dict,
  name: '',
  changeTime,
  tables: { dict },
  enter: (store) => void store.put('CmdActivitySimple', { changeTime }, activity.id),
};

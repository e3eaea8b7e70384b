import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { Activity } from '../activities';
import { DAY } from '../calendar';

const STAY = 14 * DAY;

interface Article {
  readonly id: number;
  /** Days before the week in which it is read. */
  readonly age: number;
  readonly title: readonly [chinese: string, english: string];
  readonly content: readonly [chinese: string, english: string];
  readonly img?: string;
}

/** An article for the page with the news of the world. */
export const article = ({ age, content, id, img, title }: Article): Activity => ({
  id,
  type: CmdActivityTypeEnum.world_infomation,
  name: title[0],
  time: (monday) => ({ startTime: monday - age * DAY, endTime: monday - age * DAY + STAY }),
  tables: { worldInfomationInfo: [{ title: title[0], img, content: content[0] }] },
  texts: Object.fromEntries([title, content]),
});

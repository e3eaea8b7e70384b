/*
 * Assembles the Teachers' Day activity from its neighbours: dates, tables, sales, monster drops
 * and English texts. The texts are keyed by the Chinese names in the jigsaw tasks and the packs,
 * so renaming one there needs the same change here.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { BOOK_TOWER, TEACHERS } from './goods';
import { dropped, exchanges } from './counters';
import { days } from './gifts';
import { chests, tasks } from './jigsaw';
import { shop } from './packs';

/**
 * Months count from 0, so 8 is September. The window has eight UTC dates, 7 to 14, while days
 * holds seven gifts.
 */
export const activity: Activity = {
  id: TEACHERS,
  type: CmdActivityTypeEnum.teachers_day,
  name: '教师节',
  // The days around 10 September
  isOn: (date) => date.getUTCMonth() === 8 && date.getUTCDate() >= 7 && date.getUTCDate() <= 14,
  tables: {
    teachersDaySign: days,
    teachersDayExchange: exchanges,
    teachersDayRecharge: shop.packs,
    teachersDayTask: tasks,
    teachersDayTaskBox: chests,
    teachersDayConfig: [{ key: 'skinId', value: BOOK_TOWER }],
  },
  sell: shop.sell,
  drop: dropped,
  texts: {
    体育课: 'Gym Class',
    熬夜笔记: 'Midnight Notes',
    新书到馆: 'New in the Library',
    满袋羽毛: 'A Bag of Feathers',
    魔法书: 'Spell Book',
    加入一个联盟: 'Join a league',
    达到10级: 'Reach level 10',
    英雄累计升20级: 'Raise heroes by 20 levels',
    收取金币10次: 'Collect gold 10 times',
    合成建筑20次: 'Merge 20 buildings',
    训练士兵50次: 'Train 50 soldiers',
    击败野怪10次: 'Beat 10 monsters',
    招募英雄5次: 'Recruit 5 times',
    采集资源3次: 'Gather 3 times',
  },
};

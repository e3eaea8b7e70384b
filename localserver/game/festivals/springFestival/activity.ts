/*
 * Puts the Spring Festival together from its sign-ins, wares, tasks, levels, packs and couplets.
 * It has no logic beyond its dates. The couplets' days and price come from the module that
 * enforces them, so what clients show agrees with what the server accepts.
 */
import { CmdActivityTypeEnum } from '../../../../src/netProto/CmdInterface';
import type { Activity } from '../../activities';
import { LANTERN_COURT, SPRING } from './goods';
import { dropped, needed, WRITING } from './couplets';
import { days, wares } from './gifts';
import { packs, sell } from './packs';
import { levels, tasks } from './points';

/**
 * Keys of `texts` repeat the names of tasks and packs exactly, so a renamed row needs its key
 * changed as well; the last key serves three packs. Days in the tag table count from 0: if the
 * festival begins on 1 February, `WRITING` with 3 to 6 means 4 to 7 February.
 */
export const activity: Activity = {
  id: SPRING,
  type: CmdActivityTypeEnum.spring_festival,
  name: '春节',
  // The first three weeks of February, around which it usually is
  isOn: (date) => date.getUTCMonth() === 1 && date.getUTCDate() <= 21,
  tables: {
    springFestivalSign: days,
    springFestivalExchangeLimit: wares,
    springFestivalTask: tasks,
    springFestivalCountReward: levels,
    springFestivalRecharge: packs,
    // Days from the first, 0. Without an end they last as long as the festival
    springFestivalTagTime: [
      { key: 'quzhunianshou', startTime: 0, endTime: 6 },
      { key: 'xinchunbaozhu', startTime: 0, endTime: 0 },
      { key: 'chunliandazuozhan', ...WRITING },
      { key: 'xinchunbuji', startTime: 1, endTime: 4 },
    ],
    springFestivalConfig: [
      { key: 'skinId', value: LANTERN_COURT },
      { key: 'springFestivalScrollsNeed', value: needed },
    ],
  },
  sell,
  drop: dropped,
  texts: {
    '收压岁钱：领取金币20次': 'Lucky money: collect gold 20 times',
    '舞龙队：训练士兵30次': 'Dragon dancers: train soldiers 30 times',
    '除旧迎新：合成建筑20次': 'Out with the old: merge buildings 20 times',
    '赶走邪气：击败野怪10次': 'Chase off bad luck: beat 10 monsters',
    '办年货：采集资源5次': 'Fill the larder: gather resources 5 times',
    '新年新知：研究科技3次': 'New year, new ideas: research 3 times',
    '招贤纳士：招募英雄5次': 'Guests at the table: recruit 5 times',
    '邻里拜年：帮助盟友10次': 'Visit the neighbours: help your league 10 times',
    '红包不断：消耗300钻石': 'Red envelopes: spend 300 diamonds',
    一串爆竹: 'A String of Crackers',
    满街爆竹: 'A Street Full of Crackers',
    吵醒邻城: 'Wake the Next City',
    一级: 'One Level',
    五级: 'Five Levels',
    一笼年糕: 'A Basket of Rice Cakes',
    团圆饭: 'The Family Dinner',
    烟花鼓: 'Firework Drum',
  },
};

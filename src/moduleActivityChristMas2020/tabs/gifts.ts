import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabActivityChristMas2020Exchange } from '../TabActivityChristMas2020Exchange';
import { TabActivityChristMas2020Gift } from '../TabActivityChristMas2020Gift';
import { TabActivityChristMas2020Reward } from '../TabActivityChristMas2020Reward';
import { TabActivityChristMas2020Suprise } from '../TabActivityChristMas2020Suprise';

const {
  RDActivityChristMas2020Exchange: EXCHANGE,
  RDActivityChristMas2020Reward: REWARD,
  RDActivityChristMas2020Suprise: SURPRISE,
} = RedDotType;

export const tabs: Pages = [
  { _class: TabActivityChristMas2020Reward, btnKey: 'shengdanhaoli', badge: REWARD },
  { _class: TabActivityChristMas2020Suprise, btnKey: 'shengdanjiejingxitequan', badge: SURPRISE, isDot: true, money: 'hidden' },
  { _class: TabActivityChristMas2020Gift, btnKey: 'shengdankuaile', badge: 'none', money: 'hidden' },
  { _class: TabActivityChristMas2020Exchange, btnKey: 'shengdanjiexianshiduihuan', badge: EXCHANGE, isDot: true },
];

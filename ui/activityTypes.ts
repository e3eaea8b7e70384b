import { loginPage, packPage } from './blocks';

export const packages = {
  activityTypeGiftItem: { 组件_活动类型_礼包列表: packPage('节日礼包', '礼包里有什么，一眼看清') },
  activityTypeReward: { 组件_活动类型_登录奖励: loginPage('节日福利', '节日里每天都有礼物') },
};

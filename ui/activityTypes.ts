import { loginDay, loginPage, packPage, packRow } from './blocks';

export const packages = {
  activityTypeGiftItem: {
    组件_活动类型_礼包列表: packPage('节日礼包', '礼包里有什么，一眼看清'),
    组件_礼包: packRow(),
  },
  activityTypeReward: {
    组件_活动类型_登录奖励: loginPage('节日福利', '节日里每天都有礼物'),
    组件_登录奖励: loginDay(),
  },
};

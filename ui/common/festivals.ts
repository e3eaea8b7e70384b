import { goalRow, loginDay, packRow } from '../blocks';

export default {
  组件_通用_登录奖励: loginDay(),
  组件_通用_节日任务: goalRow('tasks'),
  组件_通用_礼包: packRow(),
};

import { chestStep } from '../blocks';

export default {
  组件_宝箱_阶段: chestStep(),
};

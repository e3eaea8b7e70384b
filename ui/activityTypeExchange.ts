import { exchangePage } from './blocks';

export default { 组件_活动类型_兑换: exchangePage('限时兑换', '用探险得来的罗盘，换你想要的奖励') };

import type { Samples } from '.';

/** Land of the city that is still to be won. */
export default {
  'ui://mainCity/组件_地块开启信息': {
    按钮_地块解锁: { 组件_通用_资源: { icon: 'gold' }, 文本_资源数量: '1.1K', 文本_等级: { level: 4 } },
  },
  'ui://mainCity/组件_地块开启中': { icon: 'attack', pogress_open: 1 },
  'ui://mainMassCard/组件_地块_开启关卡': {
    组件_通用_弹窗: { title: ['偷浆果的贼', 'Berry Thieves'] },
    关卡0: { 状态: '普关红', 文本_名字: ['偷浆果的贼', 'Berry Thieves'] },
    关卡1: { 状态: '普关红', 当前关卡: '是', 文本_名字: ['荆棘篱笆', 'The Thorn Hedge'] },
    关卡2: { 状态: 'boss灰', 宝箱: '有', 文本_名字: ['冷笑队长', 'Captain Sneer'] },
    关卡3: false,
    关卡4: false,
    关卡5: false,
    关卡6: false,
    关卡7: false,
    关卡8: false,
    关卡9: false,
  },
} satisfies Samples;

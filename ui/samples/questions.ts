import { cell } from '.';
import type { Samples } from '.';

const leaving = [
  '你的4,800名士兵将离开对老哈罗的集结，返回城中。',
  'Your 4,800 soldiers leave the rally against Old Harrow and march home.',
] as const;
const price = { 文本_需要数量: 50, 组件_通用_资源: { icon: 'diamond' } } as const;

/** Boxes that ask. */
export default {
  'ui://common/组件_通用提示弹窗': {
    组件_通用_弹窗: { title: ['召回部队？', 'Call them back?'] },
    组件_内容: { 文本_提示内容: leaving },
    弹窗类型: '双按钮',
    按钮_取消: ['留下', 'Stay'],
    按钮_确定: ['召回', 'Call back'],
    不再提示: 'yes',
  },
  'ui://common/组件_通用提示弹窗2': {
    文本_提示内容: ['立即完成5倍奖励任务？', 'Finish the task with five times the reward now?'],
    弹窗按钮类型: '单按钮图',
    按钮_左图: { title: ['立即完成', 'Finish'], ...price },
  },
  'ui://common/组件_通用提示弹窗3': {
    组件_内容: { 文本_提示内容: ['是否花费50钻石购买1个宝箱', 'Spend 50 diamonds on a chest?'] },
    消耗钻石: '是',
    文本_剩余钻石: '1,840',
    图片按钮: '是',
    资源按钮: price,
  },
  'ui://common/组件_通用提示弹窗4_不可穿透': {
    组件_内容: { tip: ['新版本已准备好，请重新进入游戏。', 'A new version is ready. Please enter the game again.'] },
  },
  'ui://common/组件_通用提示弹窗_2富文本': {
    文本_提示内容1: ['升级需要[color=bad]3天[/color]', 'The upgrade takes [color=bad]3 days[/color]'],
    文本_提示内容2: ['你的第二位工人会在明天离开。', 'Your second builder leaves tomorrow.'],
    双按钮: 'yes',
  },
  'ui://common/组件_购买钻石': {
    组件_通用_弹窗: { title: ['购买基金', 'Buy the Fund'] },
    组件_钻石奖励: { 装载器_背景: 'skins/cell.4', icon: 'diamond' },
    文本_描述: ['购买基金后立即可以领取！', 'Buy the fund and claim at once!'],
    文本_数量: { num: 12800 },
  },
  'ui://common/组件_通用授权提示': {
    文本_提示: ['为了让你的好友知道你是谁，我们需要你的授权', 'Your friends see who you are if you allow it.'],
  },
  'ui://reward/组件_获得签到': { list: [cell('diamond', 5, 100), cell('scrollRecruit', 4, 2), cell('speedUpTrain', 3, 10)] },
} satisfies Samples;

/*
 * Supplies example contents for the dragon boat race: its status, sign-in, offering and quiz. Each
 * sample nests its fields under `组件`.
 */
import type { Samples } from '.';

/**
 * An answer left without a mark gets 无. The quiz marks one right and one wrong and leaves two
 * open, so it shows all three states.
 */
const answer = (title: readonly [string, string], 答题: '无' | '对' | '错' = '无') => ({ title, 答题 }) as const;

export default {
  'ui://worldDragonBoat/组件_龙舟_信息': {
    组件: {
      文本_时间统计: ['2分5秒', '2 min 5 s'],
      文本_当前速度: '125%',
      文本_速度加成: '+20%',
      文本_倒计时: '7S',
      组件_进度条: 70,
    },
  },
  'ui://worldDragonBoat/组件_龙舟_签到': { 组件: { 文本_倒计时: { count: 8 }, 文本_号码: { count: 2 } } },
  'ui://worldDragonBoat/组件_龙舟_祭祀': { 组件: { 文本_倒计时: { count: 6 }, 组件_进度条: 40 } },
  'ui://worldDragonBoat/组件_龙舟_答题': {
    组件: {
      文本_倒计时: { count: 5 },
      文本_题目: '龙舟上谁定节奏？',
      按钮_通用_勾选1: answer(['鼓手', 'The drummer'], '对'),
      按钮_通用_勾选2: answer(['舵手', 'The helmsman'], '错'),
      按钮_通用_勾选3: answer(['桨手', 'The rowers']),
      按钮_通用_勾选4: answer(['厨师', 'The cook']),
    },
  },
} satisfies Samples;

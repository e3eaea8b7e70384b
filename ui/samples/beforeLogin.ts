/*
 * Fills the pop-up shown before login with rich text holding a time.
 */
import type { Samples } from '.';

export default {
  'ui://common/组件_登陆前提示弹窗': {
    组件_通用_弹窗: { 组件_通用_弹窗: { 按钮_关闭: false } },
    组件_内容: { 文本类型: '富文本', 文本_提示内容2: { time: '2030/05/01 12:00:00' } },
  },
} satisfies Samples;

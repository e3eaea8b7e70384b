/*
 * Supplies contents for the bookmark views, with one helper that builds the places in the list and
 * the single place alike.
 */
import type { Samples } from '.';

/**
 * Numbers become finished labels: place('Isolde', 31, 318, 402) shows 'Lv. 31', 'X:318' and
 * 'Y:402'.
 */
const place = (name: string, level: number, x: number, y: number) =>
  ({
    组件_通用_头像: { 组件_头像: 'heads/avatar02' },
    文本_名字: name,
    文本_等级: `Lv. ${level}`,
    文本_X坐标: `X:${x}`,
    文本_Y坐标: `Y:${y}`,
    设置状态: '是',
  }) as const;

/** Places that the player has noted. */
export default {
  'ui://world2/组件_收藏夹_操作界面': { 选择状态: '朋友' },
  'ui://world2/组件_收藏夹_主界面': {
    状态: '操作',
    分页列表: [{ title: ['默认', 'Places'], 状态: '选中' }, { title: ['朋友', 'Friends'] }, { title: ['敌人', 'Enemies'] }],
    收藏夹列表: [place('Isolde', 31, 318, 402), { ...place('Bram', 28, 305, 411), 是否选中: '是' }],
  },
  'ui://world2/组件_收藏夹_地点': place('Isolde', 31, 318, 402),
} satisfies Samples;

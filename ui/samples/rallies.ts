/*
 * Sample data for joining a league battle: the whole rally with three members, and one member row
 * by itself.
 */
import { cell } from '.';
import type { Samples } from '.';

/**
 * Starts 进度条 at 100; callers spread this first, so a later key wins, as the marching member's 60
 * does. The cast only satisfies the type, and the real face stays in the string.
 */
const member = (文本_名字: string, 文本_战力: string, face: 'avatar02' | 'avatar05' | 'avatar07' | 'avatar09') =>
  ({ 组件_通用_头像: { 组件_头像: `heads/${face}` as 'heads/avatar02' }, 文本_名字, 文本_战力, 进度条: 100 }) as const;

const soldiers = [cell('infantry', 2, 20), cell('archers', 2, 12), cell('siege', 3, 4)];

export default {
  'ui://league/组件_联盟_加入战斗': {
    按钮: '自己的',
    文本_目标名字: ['巨兽', 'Behemoth'],
    文本_坐标: { x: 120, y: 240 },
    文本_时间: '00:04:12',
    进度条: 30,
    文本_玩家数量: { num: 3, max: 5 },
    文本_士兵数量: { num: 64, max: 128 },
    列表: [
      { ...member('Isolde', '52.6K', 'avatar09'), 状态: '已就位', 头像类型: '队长' },
      { ...member('Bram', '48.1K', 'avatar05'), 按钮: '遣返', 头像类型: '攻', 显示兵种: '是', 容器: '一行', 列表_士兵: soldiers },
      {
        ...member('Yara', '41K', 'avatar07'),
        按钮: '遣返加速',
        状态: '行军中',
        头像类型: '攻',
        进度条: 60,
        文本_时间: '00:00:41',
      },
    ],
  },
  'ui://league/组件_联盟_加入战斗_成员': {
    ...member('Yara', '41K', 'avatar07'),
    按钮: '加速',
    状态: '行军中',
    头像类型: '攻',
    进度条: 60,
    文本_时间: '00:00:41',
  },
} satisfies Samples;

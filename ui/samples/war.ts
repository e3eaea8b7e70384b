/*
 * Supplies example contents for a league's rallies, its war records and the settings for joining
 * by itself. Heads pass through `face`, then `place`, then `party`, which turns a few names into a
 * full line of seats. The variants of a rally are made by spreading `rally` and overriding fields
 * after it.
 */
import type { Samples } from '.';

type Face = 'avatar02' | 'avatar05' | 'avatar07' | 'avatar09';
/**
 * The cast gives all four heads the type of one, while the string keeps the real name: 'avatar07'
 * still becomes heads/avatar07.
 */
const face = (head: Face) => ({ 组件_头像: `heads/${head}` as 'heads/avatar02' }) as const;

/**
 * Without a head the seat is marked 无 and carries no portrait field at all.
 */
const place = (head?: Face) =>
  head ? ({ 头像状态: '友方', 组件_通用_头像: face(head) } as const) : ({ 头像状态: '无' } as const);
/**
 * `size` alone sets the length. `party(5, …)` with three heads gives three taken seats and two
 * empty ones, since `heads[3]` and `heads[4]` are undefined; heads beyond `size` would be dropped.
 */
const party = (size: number, ...heads: readonly Face[]) => Array.from({ length: size }, (_, i) => place(heads[i]));

const rally = {
  组件_展台: { 组件_通用_建筑_世界: { icon: 'dragon' } },
  文本_目标名字: ['巨兽', 'Behemoth'],
  文本_坐标: { x: 430, y: 374 },
  文本_时间: '00:04:12',
  文本_名字: 'Isolde',
  列表_头像: party(5, 'avatar09', 'avatar05', 'avatar07'),
} as const;

/**
 * One flag settles both the result and the two roles: a win shows our side as 攻 and the other as
 * 守, and a loss swaps them. A lost attack therefore can't be built with this helper as it stands.
 */
const record = (name: string, head: Face, other: string, otherHead: Face, isWin: boolean, time: readonly [string, string]) =>
  ({
    战斗结果: isWin ? '胜利' : '失败',
    文本_时间: time,
    组件_我方: { 组件_通用_头像: face(head), 文本_名字: name, 文本_简称: '[OAK]', 头像类型: isWin ? '攻' : '守' },
    组件_敌方: { 组件_通用_头像: face(otherHead), 文本_名字: other, 文本_简称: '[SEA]', 头像类型: isWin ? '守' : '攻' },
  }) as const;

const records = [
  record('Isolde', 'avatar09', 'Old Harrow', 'avatar02', true, ['02小时10分前', '2h ago']),
  record('Bram', 'avatar05', 'Maximilian the Unready', 'avatar07', false, ['1天02小时13分前', '1d ago']),
] as const;

const type = (文本_名字: readonly [string, string], 勾选: '是' | '否') => ({ 文本_名字, 勾选, icon: 'rally' }) as const;
const types = [type(['巨兽', 'Behemoth'], '是'), type(['城市', 'City'], '否'), type(['要塞', 'Stronghold'], '否')];

export default {
  'ui://league/组件_联盟_战斗入口': {
    自动加入: '是',
    文本_倒计时: { time: '05:12:40' },
    列表_队伍: [
      rally,
      {
        ...rally,
        文本_目标名字: 'Old Harrow',
        目标: '玩家',
        组件_目标头像: face('avatar02'),
        已加入: '是',
        文本_名字: 'Bram',
        列表_头像: party(10, 'avatar05', 'avatar02'),
      },
      { ...rally, 进攻状态: '行军中', 文本_名字: 'Yara', 列表_头像: party(5, 'avatar07') },
    ],
  },
  'ui://league/组件_联盟_战斗入口_队伍': rally,
  'ui://league/组件_联盟_战斗入口_成员': place('avatar07'),
  'ui://league/组件_联盟_战争记录': { 列表_记录: records },
  'ui://league/组件_联盟_战争记录_行': records[0],
  'ui://league/组件_联盟_自动加入': {
    开关: '开启',
    排名: '有',
    文本_倒计时1: { time: '05:12:40' },
    文本_排名: { count: 2 },
    按钮_全兵加入: { 勾选: '是' },
    列表_类型: types,
  },
  'ui://league/组件_联盟_自动加入_类型': types[0],
} satisfies Samples;

/*
 * Sample data for choosing a server, waiting in its queue and managing roles on several servers.
 * Small helpers build the rows, with types taken from the samples of the single row views, so a
 * changed row shape shows up as a type error here.
 */
import type { SampleAt, Samples, Words } from '.';

type Row = SampleAt<'ui://serverList/组件_服务器行'>;
type Role = SampleAt<'ui://serverList/组件_角色管理_角色'>;

/**
 * Builds a row for a server other than the player's own. That one is written out in the list,
 * because it fills 我的服务器 with a role instead of a state and a kind.
 */
const server = (
  name: Words,
  state: '流畅' | '拥挤' | '爆满' | '维护',
  kind: '普通' | '推荐' | '新的' | '新和推荐' = '普通',
): Row => ({
  服务器切换: '其他服务器',
  其他服务器: { 文本_服务器名字: name, 状态: state, 类型: kind },
});

/**
 * Unless told otherwise a group is not chosen; the list marks one, area 21-30.
 */
const group = (title: Words, chosen = false) => ({ title, 选择: chosen ? '是' : '否' }) as const;

/**
 * pages is spread last, so it can add settings such as 可以删除 and also replace any default above it,
 * the head included.
 */
const role = (name: string, server: string, level: number, pages: Partial<Role> = {}): Role => ({
  类型: '角色',
  组件_头像: { 组件_头像: 'heads/avatar02' },
  文本_名字: { name },
  文本_服务器: { serverId: server },
  文本_等级: { level },
  ...pages,
});

export default {
  'ui://serverList/组件_服务器列表': {
    列表_服务器选择列表: [
      group(['我的服务器', 'My server']),
      group(['推荐服务器', 'Recommended']),
      group(['21-30区', 'Area 21-30'], true),
      group(['11-20区', 'Area 11-20']),
      group(['1-10区', 'Area 1-10']),
    ],
    列表_服务器列表: [
      server(['S30 灯笼湾', 'S30 Lantern Bay'], '流畅', '新和推荐'),
      server(['S29 霜门', 'S29 Frost Gate'], '流畅', '推荐'),
      server(['S28 铜山', 'S28 Copper Hill'], '流畅', '新的'),
      server(['S27 长草甸', 'S27 The Long Meadow at the Old Mill'], '拥挤', '推荐'),
      {
        服务器切换: '我的服务器',
        我的服务器: {
          icon: 'heads/avatar02',
          文本_名字: { name: 'Rowan of the Vale and the Hills' },
          文本_服务器: { serverId: 'S27 The Long Meadow at the Mill' },
          文本_等级: { level: 124 },
        },
      },
      server(['S25 铁渡', 'S25 Iron Ford'], '爆满'),
      server(['S24 高原', 'S24 High Moor'], '维护'),
      server(['S23 红港', 'S23 Red Harbour'], '爆满'),
      server(['S22 天鹅湖', 'S22 Swan Lake'], '拥挤'),
    ],
  },
  'ui://serverList/组件_服务器排队': { 文本_序号: '120', 文本_时间: ['3 分钟', '3 min'] },
  'ui://serverList/组件_角色管理': {
    列表_服务器列表: [
      role('Rowan', 'S1 Meadow', 24, { 当前服: '是' }),
      role('Bram', 'S2 Harbour', 7, { 可以删除: '是' }),
      role('Isolde of the Silver Mountains', 'S27 The Long Meadow at the Old Mill', 124, { 可以删除: '是', 微信: 'yes' }),
      { 类型: '添加' },
    ],
  },
  'ui://serverList/组件_角色管理_角色删除': { 组件_通用_头像: { 组件_头像: 'heads/avatar05' }, 文本_等级: { count: 7 } },
} satisfies Samples;

/*
 * Sample contents for a league's members, ranks, rights, applications, power and contribution
 * rankings, and help requests. A short table of people is turned into member rows, and the ranking
 * rows are derived from those, so names and faces agree between the views. Views that need another
 * person or another state spread a shared row and replace a few fields.
 */
import type { Samples } from '.';

/**
 * A plain string cannot be checked as an asset path, so the cast to never lets it fit the field.
 * The compiler will not notice a misspelt name here.
 */
const face = (name: string) => ({ 组件_头像: `heads/${name}` }) as never;

/**
 * Returns face, name and gender together, so spreading a person over a finished row replaces all
 * three and leaves the level and progress alone.
 */
const person = (文本_名字: string, img: string, isWoman = true) =>
  ({ 组件_通用_头像: face(img), 文本_名字, 性别: isWoman ? '女' : '男' }) as const;

/**
 * Only the last entry has a fifth value, and it alone decides the online state: with it the member
 * is offline and the text is shown, without it the member is online and the text is empty. Index 1
 * is the one man, and odd and even rows alternate, starting with 单.
 */
const members = (
  [
    ['Queen Isolde', 'avatar09', 40, '128.46M'],
    ['Bram the Calm', 'avatar05', 38, '98.22M'],
    ['Yara', 'avatar07', 37, '95.01M'],
    ['Tamsin', 'avatar01', 33, '61.07M', ['1天前', '1 day ago']],
  ] as const
).map(([name, img, level, power, away], i) => ({
  ...person(name, img, i !== 1),
  文本_等级: `Lv. ${level}`,
  文本_战力: [`战力 ${power}`, `Power ${power}`] as const,
  在线: away ? ('否' as const) : ('是' as const),
  文本_离线时间: away ?? '',
  单双: i % 2 ? ('双' as const) : ('单' as const),
  操作: '按钮' as const,
  按钮_操作: { title: ['管理', 'Manage'] as const },
}));

const group = (rank: number, num: number) => ({ 文本_职位: `R${rank}`, 文本_人数: { num }, 展开: '是' }) as const;

const application = {
  ...person('Old Harrow', 'avatar05', false),
  文本_等级: ['等级 21', 'Level 21'],
  文本_战力: ['战力 52.6K', 'Power 52.6K'],
  文本_地区: ['金谷', 'Golden Vale'],
} as const;

/**
 * Rankings reuse the name and face of the members and count down by 20M: 128M, 108M, 88M, 68M.
 */
const ranks = members.map(({ 文本_名字, 组件_通用_头像 }, i) => {
  // For the fourth member this is '4' in spite of the cast, which is why the two 排名 states test
  // the index first and fall back to '其他'.
  const place = String(i + 1) as '1' | '2' | '3';
  return {
    组件_通用_头像,
    文本_名字,
    文本_描述: ['金谷', 'Golden Vale'] as const,
    文本_数值: `${128 - i * 20}M`,
    文本_排名: place,
    排名: i < 3 ? place : ('其他' as const),
    组件_排名: { 排名: i < 3 ? place : ('其他' as const) },
  };
});

/**
 * The bar and its text belong together: 2 of 5 is 40. Copies of this row for other people keep
 * both.
 */
const wish = { ...person('Yara', 'avatar07'), 文本_等级: 'Lv. 37', 进度条: 40, 文本_进度: '2/5' } as const;

const RIGHTS = [
  ['修改公告', 'Change the notice'],
  ['邀请玩家', 'Invite players'],
  ['罢免离线盟主', 'Take over from an absent leader'],
] as const;
/**
 * Index 0 is falsy, so R3 lacks the first right and has the other two, while R4 and R5 have them
 * all.
 */
const rights = RIGHTS.map(
  (文本_名字, i) => ({ 文本_名字, R3: i ? ('是' as const) : ('否' as const), R4: '是', R5: '是' }) as const,
);

const league = {
  icon: 'badges/oak',
  文本_联盟: '【OAK】 Oak League',
  文本_盟主: ['盟主：Isolde', 'Leader: Isolde'],
  文本_战力: ['战力：812M', 'Power: 812M'],
  文本_成员: ['成员：28/50', 'Members: 28/50'],
  文本_宣言: 'Good neighbours, warm soup, sharp swords. Everybody is welcome.',
} as const;

/**
 * The member screen replaces the manage button of the rows with a tick box to go with its bulk
 * actions. In both rankings the player's own row is the fourth one, marked as 自己, so it shows the
 * look outside the top three.
 */
export default {
  'ui://league/组件_联盟_成员界面': { 底栏: '批量操作', 列表: members.map((member) => ({ ...member, 操作: '勾选' as const })) },
  'ui://league/组件_联盟_成员_组': group(4, 12),
  'ui://league/组件_联盟_成员_行': members[0]!,
  'ui://league/组件_联盟_成员菜单': { 按钮_申请列表: { 红点: '是', 组件_红点: { title: '2' } } },
  'ui://league/组件_联盟_成员_邀请迁城': {
    列表: [1, 2].map((i) => ({
      文本_名字: [`联盟领地${i}`, `Fort ${i}`] as const,
      文本_坐标: { x: 120 * i, y: 240 },
      选中: i === 1 ? ('是' as const) : ('否' as const),
    })),
  },
  'ui://league/组件_联盟_领地_行': { 文本_名字: ['联盟领地1', 'Fort 1'], 文本_坐标: { x: 120, y: 240 }, 选中: '是' },
  'ui://league/组件_联盟_管理': {
    组件_通用_头像: face('avatar07'),
    文本_名字: 'Yara',
    文本_职位: 'R3',
    官职礼包: '是',
    操作官职: '任命',
    操作礼包: '是',
  },
  'ui://league/组件_联盟_权限设置': {
    组件_通用_头像: face('avatar07'),
    文本_名字: 'Yara',
    文本_职位: 'R3',
    职位: 'R5',
    按钮_R3: { 选中: '是' },
  },
  'ui://league/组件_联盟_申请': { 有: '是', 列表: [application, { ...application, ...person('Mira', 'avatar13') }] },
  'ui://league/组件_联盟_申请_行': application,
  'ui://league/组件_联盟_战力排行': { list: ranks, 组件_排名_自己: { ...ranks[3]!, 自己: '是' } },
  'ui://league/组件_联盟_贡献排行': { 按钮_日: { 选中: '是' }, list: ranks, 组件_排名_自己: { ...ranks[3]!, 自己: '是' } },
  'ui://league/组件_联盟_排行_战力': ranks[0]!,
  'ui://league/组件_联盟_排行_贡献': ranks[1]!,

  'ui://league/组件_联盟_设置': { 盟主: '是', 修改: '是', 邀请: '是' },
  'ui://league/组件_联盟_权限': { 列表: rights },
  'ui://league/组件_联盟_权限_行': rights[0]!,
  'ui://league/组件_联盟_对外宣言': { ...league, 编辑状态: '可编辑', 自己的: '是' },
  'ui://league/组件_联盟_迁城邀请弹窗': {
    组件_通用_头像: face('avatar09'),
    免费: '是',
    文本_描述: [
      'Isolde邀请你搬到联盟堡垒1旁(如有部队出征在外，会被强制迁回)',
      'Isolde invites you to live by league fort 1 (All your armies come home)',
    ],
  },

  'ui://league/组件_联盟_帮助': {
    文本_总贡献: 4200,
    文本_今日贡献: '120/500',
    进度条: 24,
    我的: '有',
    盟友: '有',
    列表_自己: [{ ...wish, ...person('Mira', 'avatar13'), 自己: '是' }],
    列表_盟友: [wish, { ...wish, ...person('Bram', 'avatar05', false) }],
  },
  'ui://league/组件_联盟_帮助_行': wish,
} satisfies Samples;

/*
 * Supplies contents for the friend and chat views. Compact tables of names and pictures are mapped
 * into full rows while the module loads, and the views take whole lists or their first row. Rows
 * hold finished text and state words, so presence, letters and selection are decided here and not
 * in the entries.
 */
import { cell } from '.';
import type { Samples, Words } from '.';

/**
 * The cast to never fits whatever type a view expects, so the compiler does not check this object;
 * a wrong member name would go unnoticed.
 */
const face = (name: string) => ({ 组件_头像: `heads/${name}` }) as never;

/**
 * The fifth member is optional and decides presence. Yara has none, so she is online with an empty
 * time; Old Harrow has '12 min', so he is offline and shows it.
 */
const friends = (
  [
    ['Yara', 37, 'avatar07', ['河湾', 'River March']],
    ['Tamsin', 33, 'avatar09', ['金谷', 'Golden Vale']],
    ['Jolly Otto', 22, 'avatar03', ['金谷', 'Golden Vale']],
    ['Old Harrow', 39, 'avatar05', ['河湾', 'River March'], ['12分', '12 min']],
    ['Mira', 21, 'avatar13', ['金谷', 'Golden Vale'], ['3时', '3 h']],
    ['Lady Wren', 35, 'avatar01', ['盐岸', 'Salt Coast'], ['4天', '4 days']],
  ] as const
).map(([文本_名字, level, img, 文本_区域, away]) => ({
  组件_通用_玩家头像: face(img),
  文本_名字,
  文本_等级: `Lv. ${level}`,
  文本_区域,
  在线: away ? ('否' as const) : ('是' as const),
  文本_离线时间: away ?? '',
}));

const request = {
  组件_通用_玩家头像: face('avatar09'),
  文本_名字: 'Tamsin',
  文本_等级: 'Lv. 33',
  msg: ['你家面包房更好。交个朋友？', 'Your city has the better bakery. Shall we be friends?'],
  文本_时间: ['12-23  18:04:12', '12/23 18:04:12'],
} as const;

const suggestion = {
  组件_通用_玩家头像: face('avatar03'),
  文本_名字: 'Jolly Otto',
  文本_等级: 'Lv. 22',
  在线: '是',
} as const;

/**
 * An empty letter turns 字母 to '否', so a row without one needs no extra flag.
 */
const choice = (文本_名称: Words, img: string, 文本_字母 = '', chosen = false) => ({
  组件_通用_头像: face(img),
  文本_名称,
  文本_字母,
  字母: 文本_字母 ? ('是' as const) : ('否' as const),
  选择: chosen ? ('是' as const) : ('否' as const),
});

/**
 * Rows are in order of their letters, and just the first of a letter carries it: Tomko follows
 * Tamsin and leaves out the T. Put a new name in its place accordingly.
 */
const choices = [
  choice('Bram', 'avatar05', 'B', true),
  choice('Isolde', 'avatar09', 'I'),
  choice('Tamsin', 'avatar01', 'T', true),
  choice('Tomko', 'avatar03'),
  choice('Yara', 'avatar07', 'Y'),
  choice(['张三', 'Zhang San'], 'avatar13', 'Z'),
];

/**
 * The add and remove buttons are rows without name or face. They come last, which keeps members[0]
 * a real person for the single member entry.
 */
const members = [
  ...(
    [
      ['Rowan', 'avatar02'],
      ['Bram', 'avatar05'],
      ['Isolde', 'avatar09'],
      ['Yara', 'avatar07'],
    ] as const
  ).map(([文本_名字, img]) => ({ 文本_名字, 组件_通用_头像: face(img) })),
  { 添加: '是' },
  { 踢人: '是' },
] as const;

/**
 * Fills the fields of the left side alone, to go with 位置 '左'.
 */
const typed = (文本_内容_左: readonly [string, string]) =>
  ({
    类型: '聊天',
    位置: '左',
    组件_通用_私聊头像: face('avatar07'),
    文本_区服_左: '[OAK]',
    文本_名字_左: 'Yara',
    文本_等级_左: 'Lv. 37',
    文本_地区_左: ['(金谷)', '(Golden Vale)'],
    性别左: { 性别: '女' },
    文本_内容_左,
  }) as const;

/**
 * The view for removing members copies the choices with their letters switched off, so the shared
 * rows keep theirs.
 */
export default {
  'ui://friend/组件_好友_主界面': { 红点: 'yes', 文本_请求数: 3, 有好友: '是', list: friends },
  'ui://friend/组件_好友_行': friends[0]!,
  'ui://friend/组件_好友_请求列表': { 有: '是', list: [request, { ...request, msg: 'Hi!' }] },
  'ui://friend/组件_好友_请求': request,
  'ui://friend/组件_好友_好友添加': { list: [suggestion, { ...suggestion, 已添加: '是' }] },
  'ui://friend/组件_好友_推荐': suggestion,
  'ui://friend/组件_好友互助': {
    状态: '可领取',
    list1: [cell('diamond', 4, 50), cell('energy', 3, 30)],
    list2: ['avatar05', 'avatar09', 'avatar07', 'avatar03', 'avatar13'].map((img) => ({ 组件_头像: `heads/${img}` as never })),
  },
  'ui://chat/组件_聊天_私聊界面': {
    设置: '显示',
    聊天_世界: {
      list: [
        { 类型: '时间', 文本_时间: '12/23 18:04:12' },
        typed(['你看见我的鹅了吗？', 'Have you seen my goose?']),
        typed(['白色的，很自信。', 'White, rather sure of herself.']),
      ],
    },
  },
  'ui://chat/组件_聊天_群聊选择': { list: choices },
  'ui://chat/组件_聊天_选择行': choices[0]!,
  'ui://chat/组件_聊天_删除群聊成员': { list: choices.map((each) => ({ ...each, 字母: '否' as const })) },
  'ui://chat/组件_聊天_群聊设置': { 文本_名称: ['梯子协会', 'The Ladder Society'], 是否显示满: '是', list: members },
  'ui://chat/组件_聊天_群成员': members[0],
  'ui://chat/组件_聊天_默认设置': { 跨服: '显示', 按钮_世界: { 勾选: '勾选' } },
} satisfies Samples;

/*
 * Describes sample conversations as plain data, without any fill callbacks. Messages from other
 * people start from other, which sets the fields ending in 左, and the player's own start from own,
 * which sets those ending in 右; each then adds its 类型 and the content for it. The resulting talk
 * serves both the main view and the channel view, and one of its entries doubles as the single
 * message. The two room rows are likewise used inside the main view and on their own.
 */
import type { Shown } from '../language';
import type { Samples, Words } from '.';

/**
 * The gender falls back to 女, so the two messages from Bram are the ones that pass 男. The level is
 * put into text, 38 becoming 'Lv. 38', while league and region are the same for every speaker.
 * Callers spread the result and add the fields that belong to the kind of message.
 */
const other = (face: Shown, name: Words, level: number, gender: '男' | '女' = '女') =>
  ({
    位置: '左',
    组件_通用_私聊头像: { 组件_头像: face },
    文本_区服_左: '[OAK]',
    文本_名字_左: name,
    文本_等级_左: `Lv. ${level}`,
    文本_地区_左: ['(金谷)', '(Golden Vale)'],
    性别左: { 性别: gender },
  }) as const;

/**
 * A constant rather than a function, because the speaker is the same each time. A message on this
 * side needs the 右 variants of the content fields too, such as 文本_内容_右.
 */
const own = {
  位置: '右',
  组件_通用_私聊头像_右: { 组件_头像: 'heads/avatar02' },
  文本_区服_右: '[OAK]',
  文本_名字_右: 'Rowan',
  文本_等级_右: 'Lv. 24',
  文本_地区_右: ['(金谷)', '(Golden Vale)'],
  性别右: { 性别: '女' },
} as const;

/**
 * The const assertion makes the list a tuple, so talk.list[1] further down has the exact type of
 * that entry and needs no assertion. The order matters for the same reason: index 0 is a time
 * line, index 1 the translated message from Bram, and a new entry before it would change the
 * single-message sample.
 */
const talk = {
  list: [
    { 类型: '时间', 文本_时间: '12/23 18:04:12' },
    {
      ...other('heads/avatar05', 'Bram', 38, '男'),
      类型: '聊天',
      翻译: '是',
      已翻译: '是',
      文本_内容_左: 'Wer kommt heute Abend mit?',
      文本_翻译: ['今晚谁一起来？', 'Who is coming along tonight?'],
    },
    {
      ...other('heads/avatar09', 'Isolde', 40),
      类型: '集结',
      组件_分享_左: {
        组件_通用_头像: { 组件_头像: 'rally' },
        文本_名字: ['苔藓巨像', 'Moss golem'],
        文本_坐标: ['坐标: x:430 y:374', 'At X:430 Y:374'],
      },
    },
    { 类型: '聊天', 位置: '中', 文本_内容_中: ['【系统】Mira加入了联盟', 'Mira has joined the league'] },
    {
      ...own,
      类型: '分享',
      组件_分享_右: {
        胜败: '胜利',
        组件_通用_头像: { 组件_头像: 'heads/azhan' },
        文本_名字: ['分享战报', 'Shared a battle report'],
        文本_坐标: 'VS: Old Harrow',
      },
    },
    {
      ...other('heads/avatar07', 'Yara', 37),
      类型: '聊天',
      文本_内容_左: ['打得好！我带弓箭手来。', 'Well fought! I bring archers.'],
    },
    { ...other('heads/avatar13', 'Mira', 21), 类型: '坐标', 组件_坐标_左: { 文本_坐标: ['x:430 y:374', 'X:430 Y:374'] } },
    {
      ...own,
      类型: '聊天',
      文本_内容_右: [
        '我十分钟后能到，不过我的弓箭手还在从河边采石场回来的路上，请大家稍微等我一下。',
        'I can be there in ten minutes, but my archers are still on their way back from the quarry at the river.',
      ],
    },
    {
      ...other('heads/avatar13', 'Mira', 21),
      类型: '交换',
      组件_交换_左: {
        icon: 'scrollSkill',
        文本_数量: 1,
        文本_描述: ['我用火焰卷轴换冰霜卷轴', 'I offer a fire scroll for a frost scroll'],
      },
    },
    {
      ...other('heads/avatar05', 'Bram', 38, '男'),
      类型: '分享',
      组件_分享_左: {
        分享: '联盟',
        文本_名字: [
          'Bram诚邀各位酋长加入橡树联盟，一起共建联盟！',
          'Bram invites you to the Oak League. Come and build it with us!',
        ],
      },
    },
  ],
} as const;

const privateRoom = {
  组件_通用_头像: { 组件_头像: 'heads/avatar07' },
  文本_名字: 'Yara',
  性别: '女',
  文本_内容: ['我们明天再打...', 'We fight ...'],
  文本_时间: '12/23 18:04:12',
  红点: '是',
} as const;

/**
 * 数量 is written by hand as '3' and agrees with the three numbered heads; nothing derives one from
 * the other, so they have to be edited together.
 */
const groupRoom = {
  组件_头像: {
    数量: '3',
    组件_通用_头像1: { 组件_头像: 'heads/avatar05' },
    组件_通用_头像2: { 组件_头像: 'heads/avatar09' },
    组件_通用_头像3: { 组件_头像: 'heads/avatar13' },
  },
  文本_名字: ['弓箭手们', 'Archers'],
  文本_内容: ['我们明天再打...', 'We fight ...'],
  文本_时间: '12/23 18:04:12',
} as const;

/**
 * The open channel is stated in several places: 分页 names 联盟, the tab list marks the same title as
 * 选中, and the private and group blocks carry 状态 删除 although each still holds a room. Showing
 * another channel means changing them together.
 */
export default {
  'ui://chat/组件_聊天_主界面new': {
    分页: '联盟',
    悬浮窗: '有',
    分页列表: {
      分页列表: [
        { title: '世界' },
        { title: '联盟', 状态: '选中' },
        { title: '私聊', 红点: '是', 组件_红点: 2 },
        { title: '群聊', 红点: '是' },
      ],
    },
    组件_通用_头像: { 组件_头像: 'heads/avatar07' },
    文本_描述3: ['Yara发现了宝藏', 'Yara found a treasure'],
    文本_描述2: ['剩余12个奖励待领取', '12 rewards left'],
    文本_倒计时: '00:04:12',
    组件_通用_物品: { 装载器_背景: 'skins/cell.5', icon: 'chestGold' },
    聊天_联盟: talk,
    聊天_私聊: { 状态: '删除', list: [privateRoom] },
    聊天_群聊: { 状态: '删除', list: [groupRoom] },
  },
  'ui://emoji/组件_表情_主界面': {
    list: (['favourite', 'gift', 'castle', 'defeated', 'horn', 'medal', 'dice', 'lantern'] as const).map((装载器_表情) => ({
      装载器_表情,
    })),
  },
  'ui://chat/组件_聊天_频道': talk,
  'ui://chat/组件_聊天_消息': talk.list[1],
  'ui://chat/组件_聊天_私聊行': privateRoom,
  'ui://chat/组件_聊天_群聊行': groupRoom,
} satisfies Samples;

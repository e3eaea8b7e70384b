/*
 * Sample contents for the player's profile and for the views that change a look: city, name plate,
 * army, portrait frame, chat bubble, decoration and scene. The look views share one detail pane
 * and add a preview, a list or both. The items in those lists are constants that also serve as the
 * samples of single items.
 */
import type { Samples } from '.';

/**
 * One pane stands in all the look views, so its name and description do not follow the item chosen
 * in the list beside it. It holds one attribute for using a look and one for owning it.
 */
const pane = {
  文本_名字: ['紫堡', 'Lilac Bastion'],
  文本_描述: ['有三种颜色。', 'Comes in three colours.'],
  状态: '已拥有',
  切换: 'yes',
  倒计时: '是',
  组件_属性: {
    属性_显示: '使用拥有',
    列表_使用属性: [{ desc: ['行军速度', 'March speed'], value: '+8%' }],
    列表_拥有属性: [{ desc: ['全军攻击', 'Attack of all soldiers'], value: '+3%' }],
  },
} as const;

/**
 * The plain city is the default picture; decorations are built on this too and keep it.
 */
const city = (文本_名字: readonly [string, string], icon: 'league' | 'city' | 'castle' = 'city') =>
  ({ 文本_名字, 组件_展台: { 组件_通用_建筑_世界: { icon } } }) as const;
/**
 * The entries run through the states: none given, in use, owned and ticked, not owned. The second
 * is also the sample of a single city, so the order matters.
 */
const cities = [
  { ...city(['故乡', 'Home Town']) },
  { ...city(['琥珀堡', 'Amber Hold'], 'castle'), 状态: '使用中' },
  { ...city(['紫堡', 'Lilac Bastion'], 'league'), 状态: '已拥有', 选择框: '有' },
  { ...city(['王座城', "King's Seat"], 'castle'), 状态: '未拥有' },
] as const;

const plate = { 文本_等级: 24, 文本_角色名: 'Rowan of the Vale' } as const;
/**
 * Has no state of its own. The frame page adds one to a copy, which shows a plain frame beside one
 * in use.
 */
const frame = { 文本_名字: ['桂冠框', 'Laurel Frame'], icon_头像框: 'frames/laurel' } as const;
const army = { 文本_名字: ['步兵队', 'Foot Soldiers'], 状态: '已拥有' } as const;

/**
 * The first scene doubles as the single sample, so that one is shown in use and ticked.
 */
const scenes = [
  { 文本_名字: ['晴日', 'Clear Day'], icon: 'backdrops/realm', 状态: '使用中', 选择框: '有' },
  { 文本_名字: ['节日', 'Feast'], icon: 'backdrops/festival', 状态: '已拥有' },
  { 文本_名字: ['星夜', 'Starry Night'], icon: 'backdrops/night', 状态: '未拥有' },
] as const;

/**
 * Kept apart from the list item because the bubble view also needs it alone for its preview.
 */
const speech = { icon: 'skins/bubble' } as const;
const bubble = { 文本_名字: ['普通气泡', 'Plain Bubble'], 组件_气泡: speech } as const;
const decoration = { ...city(['大红灯笼', 'Red Lanterns']), 组件_城堡装饰: 'gift' } as const;

/**
 * The single attribute row is read out of the pane. The const assertions make that list a tuple,
 * so index 0 is known to exist.
 */
export default {
  'ui://playerInfo/组件_角色_个人信息': {
    组件_通用_头像: { 组件_头像: 'heads/avatar07' },
    文本_等级: 24,
    组件_名称: { title: 'Rowan of the Vale', loaderFlag: 'flags/realm' },
    组件_区域: { title: ['金谷', 'Golden Vale'] },
    组件_性别: { 性别: '女' },
    文本_联盟: ['橡树联盟', 'Oak League'],
    文本_战力: '3.86M',
    文本_ID: 40118226,
    文本_服务器: ['12区', 'Realm 12'],
  },
  'ui://playerInfo/组件_分页_城堡外观': {
    组件_详情: pane,
    组件_展台: { 组件_通用_建筑_世界: { icon: 'league' } },
    list: cities,
  },
  'ui://playerInfo/组件_分页_铭牌': {
    组件_详情: pane,
    组件_展台: { 组件_通用_建筑_世界: { icon: 'league' } },
    组件_铭牌: plate,
    list: [{ 文本_名字: ['木门牌', 'Plain Sign'], 组件_铭牌: plate }],
  },
  'ui://playerInfo/组件_分页_队列外观': { 组件_详情: pane, list: [army, army] },
  'ui://playerInfo/组件_分页_头像框': {
    组件_详情: pane,
    组件_通用_头像: { 组件_头像: 'heads/avatar07' },
    list: [frame, { ...frame, 状态: '使用中', 选择框: '有' }],
  },
  'ui://playerInfo/组件_装饰_弹窗界面': { 组件_通用_弹窗: { title: ['聊天气泡', 'Bubble'] } },
  'ui://playerInfo/组件_装饰_头像框': { 组件_详情: pane, 组件_通用_头像: { 组件_头像: 'heads/avatar07' }, list: [frame, frame] },
  'ui://playerInfo/组件_装饰_聊天气泡': { 组件_详情: pane, 组件_聊天气泡: speech, list: [bubble] },
  'ui://playerInfo/组件_外观_气泡': bubble,
  'ui://playerInfo/组件_装饰城堡_城堡装饰': {
    组件_详情: pane,
    组件_展台: { 组件_通用_建筑_世界: { icon: 'league' } },
    组件_装饰: 'gift',
    list: [decoration],
  },
  'ui://playerInfo/组件_装饰城堡_场景皮肤': {
    组件_详情: pane,
    mainCom: { iconL: 'backdrops/night', iconM: 'backdrops/realm', iconR: 'backdrops/festival' },
    list: scenes,
  },
  'ui://playerInfo/组件_外观_场景': scenes[0],
  'ui://playerInfo/组件_外观_装饰': decoration,
  'ui://playerInfo/组件_外观_详情': pane,
  'ui://playerInfo/组件_外观_属性': pane.组件_属性.列表_使用属性[0],
  'ui://playerInfo/组件_外观_城堡': cities[1],
  'ui://playerInfo/组件_外观_铭牌': { 文本_名字: ['木门牌', 'Plain Sign'], 组件_铭牌: plate },
  'ui://playerInfo/组件_铭牌': plate,
  'ui://playerInfo/组件_外观_队列': army,
  'ui://playerInfo/组件_外观_头像框': frame,
} satisfies Samples;

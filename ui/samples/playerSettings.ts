import { cell } from '.';
import type { Samples } from '.';

const head = (face: number) => ({ 组件_头像: `heads/avatar${String(face).padStart(2, '0')}` as 'heads/avatar01' });

const switches = [
  { icon: 'yy', name: ['音乐', 'Music'], 组件_按钮: { 按钮_控制: '打开' } },
  { icon: 'sy', name: ['音效', 'Sounds'], 组件_按钮: { 按钮_控制: '打开' } },
  { icon: 'yd', name: ['城内单位快速拖动', 'Fast dragging in the city'], 组件_按钮: { 按钮_控制: '打开' } },
  { icon: 'lh', name: ['有刘海（重启后生效）', 'Room for the notch (after a restart)'], 组件_按钮: { 按钮_控制: '关闭' } },
] as const;

const blocked = [
  { 组件_玩家头像: head(3), name: 'Sir Loudmouth' },
  { 组件_玩家头像: head(8), name: 'Pip' },
  { 组件_玩家头像: head(10), name: 'Goldseller 99' },
] as const;

const faces = Array.from({ length: 12 }, (_, i) => ({ 组件_通用_头像: head(i + 1), 选中: i === 2 ? '是' : '否' }) as const);

const bonuses = [
  { 类型: '标题', 文本_标题: ['战斗总加成', 'In battle'] },
  { 类型: '增益', 文本_描述: ['全军攻击', 'Attack of all soldiers'], 文本_数值: '+12.5%' },
  { 类型: '标题', 文本_标题: ['经济总加成', 'At home'] },
  { 类型: '增益', 文本_描述: ['金币产量', 'Gold of dwellings'], 文本_数值: '+20%' },
] as const;

const soldiers = [cell('infantry', 3, 24), cell('archers', 2, 12), cell('cavalry', 4, 5)].map(
  (组件_通用_物品) => ({ 组件_通用_物品, 状态: '健康' }) as const,
);

/** What players decide about themselves, their accounts and the game. */
export default {
  'ui://player/组件_设置_弹窗': { 列表_个人设置: { 按钮_好友: { 红点: 'yes' } }, 绑定复制: '是' },
  'ui://player/组件_角色_个人信息_设置': { 列表_开关: switches, 列表_屏蔽: blocked },
  'ui://player/组件_角色_开关': switches[0],
  'ui://player/组件_角色_屏蔽': blocked[0],
  'ui://player/组件_角色_修改名字': { 文本_名字: { title: 'Mira' }, 文本_消耗: ['100钻石', '100 diamonds'], 是否首次: '否' },
  'ui://player/组件_角色_修改性别': { 是否首次: '是', 按钮_女: { 勾选: '勾选' } },
  'ui://player/组件_角色_修改头像': { list: faces },
  'ui://player/组件_角色_头像': faces[2]!,
  'ui://player/组件_角色_确认修改区域': { 文本_区域: ['风暴岭', 'Stormcrest'], 文本_消耗: ['100钻石', '100 diamonds'] },
  'ui://player/组件_角色_恢复体力': {
    组件_进度条: 72,
    nextTime: { time: ['4分 10秒', '4m 10s'] },
    fullTime: { time: ['2时 49分 10秒', '2h 49m 10s'] },
    文本_消耗: 50,
    list: [
      { 组件_通用_物品: cell('energy', 3, 50), 文本_物品名字: ['50 体力', '50 Stamina'], 选择框: '有' },
      { 组件_通用_物品: cell('potionBlue', 3, 4), 文本_物品名字: ['能量药水', 'Energy drink'] },
    ],
  },
  'ui://player/组件_角色_体力': {
    组件_通用_物品: cell('energy', 3, 50),
    文本_物品名字: ['50 体力', '50 Stamina'],
    选择框: '有',
  },
  'ui://player/组件_角色_账号绑定': { list: { 按钮_绑定Google: { 变灰: '是' } } },
  'ui://player/组件_角色_账号切换': {},
  'ui://player/组件_角色_城市增益': { 文本: '07:24:10', 保护罩_开启: '已开启', list: bonuses },
  'ui://player/组件_角色_增益': bonuses[1],
  'ui://player/组件_角色_部队详情': {
    按钮_健康: { title: ['健康: 41', 'Healthy: 41'], 选中: '是' },
    按钮_维修厂: ['维修厂: 4', 'Being healed: 4'],
    按钮_重伤: ['重伤: 2', 'Wounded: 2'],
    按钮_生产中: ['生产中: 6', 'In training: 6'],
    list: soldiers,
  },
  'ui://player/组件_角色_士兵': soldiers[0]!,
  'ui://common/组件_礼品码': { 文本_礼品码: 'WELCOME' },
  'ui://activityQuestionnaire/组件_活动_问卷调查': { list: [cell('diamond', 5, 50), cell('chestGold', 4, 1)] },
  'ui://language/组件_语言切换': {
    list: [{ title: 'English', 按钮_选择: { 勾选: '勾选' } }, { title: ['中文', '中文'] }],
  },
  'ui://language/组件_语言': { title: 'English', 按钮_选择: { 勾选: '勾选' } },
} satisfies Samples;

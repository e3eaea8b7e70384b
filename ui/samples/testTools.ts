import type { Samples, Words } from '.';

/** They aren't translated. */
const same = (words: string): Words => [words, words];

const help = [
  'recharge 2 text: buys a product without money',
  'push CmdServerStatusBroMsg {...}: sends a message to all players',
  ' mapgrid1: gm命令中加上格子坐标显示',
  ' buildInfo: 显示/隐藏 城池信息',
].join('<br/>');
const switches = {
  list: [
    { text: same('关闭主城建筑'), 选中: '是' },
    { text: same('关闭世界格子'), 选中: '否' },
  ],
} as const;

/** The tools of testers. */
export default {
  'ui://gm/组件_GM命令': { 说明: { desc: same(help) }, 文本_输入: 'add' },
  'ui://gm/组件_GM命令2': {
    list: ['日志', '显示日志', '设备信息', 'fps', '装载器使用资源'].map((title) => ({ title: same(title) })),
    文本_输入: 'add',
  },
  'ui://gm/组件_GM按钮': { title: same('手动GC图片资源') },
  'ui://gm/组件_Browser参数': {
    list: [
      { title: same('浏览器代理信息'), desc: 'userAgent: Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36' },
      { title: 'isHDRes', desc: 'isHDRes: true' },
    ],
  },
  'ui://gm/组件_参数': { title: 'isHDRes', desc: 'isHDRes: true' },
  'ui://test/功能开关': { ...switches, ok2: { title: same('开启') } },
  'ui://test/功能开关2': switches,
  'ui://test/组件_开关': { text: same('关闭主城建筑'), 选中: '是' },
  'ui://test/性能报告': {
    t1: '60012ms (1min)',
    组件_内容: { t2: same('SystemMainCityBuilding : 812ms  占比 : 61.2% \nsysTotal : 1326ms   占总时间的: 2.2% ') },
  },
  'ui://appSwitch/组件_app包切换': { list: [{ title: 'English edition' }, { title: same('中文版') }] },
  'ui://appSwitch/组件_app包': { title: same('中文版') },
} satisfies Samples;

/*
 * Supplies sample contents for two stronghold cards, one for leagues and one for a war between
 * servers. Both describe the same place and holder, and finish the card after filling it.
 */
import { cell, finishMapCard } from '.';
import type { Samples } from '.';

/** What leagues and servers fight for on the map. */
export default {
  'ui://world/组件_世界_要塞信息弹窗': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        图标: '有',
        倒计时: '有',
        按钮显示: '协防查看',
        文本_名字: ['石溪', 'Stonebrook'],
        文本_等级: ['要塞二级', 'Stronghold II'],
        文本_坐标: '(180,  200)',
        组件_头像: { 组件_头像: 'heads/avatar02' },
        文本_占领者: 'Isolde',
        装载器_联盟: 'league',
        文本_联盟: '[OAK] Oak League',
        文本_状态: '驻守中',
        文本_时间: '00:41:07',
        list: [cell('chestGold', 4, 2), cell('book', 3, 5)],
      },
    });
    finishMapCard(view);
  },
  'ui://world/组件_世界_跨服战要塞信息': (view, fill) => {
    // Names a server where the other card names a league, and has no level, state or rewards. The
    // countdown is switched on through 时间 here, not 倒计时.
    fill(view, {
      组件_弹窗: {
        内容: '有',
        图标: '有',
        时间: '是',
        文本_名字: ['石溪', 'Stonebrook'],
        文本_坐标: '(180,  200)',
        组件_头像: { 组件_头像: 'heads/avatar02' },
        文本_占领者: 'Isolde',
        装载器_联盟: 'league',
        文本_联盟: 'S1',
        文本_时间: '00:12:30',
      },
    });
    finishMapCard(view);
  },
} satisfies Samples;

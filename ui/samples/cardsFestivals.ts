/*
 * Supplies sample contents for festival visitors on the world map, a treasure, and the waves of an
 * invading dragon. Four of the cards are functions that fill their pop-up and then call
 * finishMapCard with a name for what stands on the map. The invasion is plain data, and the
 * fireworks play a transition instead of being filled.
 */
import { cell, finishMapCard } from '.';
import type { Samples } from '.';

/**
 * Shared by the two winter guests, so both show 3 of 5 gifts left.
 */
const GIFTS = { leftNum: 3, maxNum: 5 };
/**
 * Everything grows with the order of the wave: the second has level 10, a power of 4K and, when
 * won, a score of 200. A lost wave scores 0. A wave still marching also gets a result, since isWon
 * defaults to true, so 状态 has to tell the two apart.
 */
const wave = (order: number, hasArrived: boolean, isWon = true) =>
  ({
    状态: hasArrived ? '结果' : '行军',
    结果: isWon ? '成功' : '失败',
    文本_批次: { order },
    文本_成功: { order },
    文本_失败: { order },
    文本_等级: order * 5,
    文本_魔龙战力: `${2 * order}K`,
    文本_时间: '00:08:20',
    文本_活动积分: isWon ? 100 * order : 0,
  }) as const;

/** Those who come to the map with festivals. */
export default {
  'ui://world/组件_世界_圣诞老人': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: ['冬日来客', 'Winter Guest'],
        文本_倒计时: '05:41:07',
        文本_礼物数量: GIFTS,
        文本_领取限制: { leftNum: 2, maxNum: 3 },
        组件_通用_物品: cell('chestGold', 5, 1),
      },
    });
    // Comes after the fill, as in the other cards here. The second winter guest passes the same
    // name.
    finishMapCard(view, 'santa_claus');
  },
  'ui://world/组件_世界_圣诞老人2020': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        状态: '已领取',
        文本_名字: ['冬日来客', 'Winter Guest'],
        文本_倒计时: '05:41:07',
        文本_描述: ['他带来了礼物。', 'He has brought gifts, and cold feet.'],
        文本_礼物数量: GIFTS,
        list: [cell('chestGold', 5, 1), cell('diamond', 4, 20)],
      },
    });
    finishMapCard(view, 'santa_claus');
  },
  'ui://world/组件_世界_巨龙宝藏信息弹窗': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        文本_名字: ['宝藏', 'Treasure'],
        文本_时间: '03:20:00',
        奖励_物品_联盟: cell('diamond', 5, 50),
        奖励_物品_个人: cell('diamond', 5, 10),
        文本_次数: { count: 3, max: 5 },
      },
    });
    finishMapCard(view, 'treasure');
  },
  'ui://world/组件_世界_元宵弹窗': (view, fill) => {
    fill(view, {
      组件_弹窗: {
        内容: '有',
        倒计时: '是',
        文本_名字: ['花灯使节', 'Lantern Envoy'],
        文本_倒计时: '00:20:00',
        组件_通用_物品: cell('lantern', 4),
      },
    });
    finishMapCard(view, 'lantern_envoy');
  },
  'ui://world/组件_世界_魔龙入侵': {
    状态: '有',
    组件_展台: { 组件_通用_建筑_世界: { icon: 'dragon' } },
    文本_进攻时间: '01:10:00',
    文本_进攻波次: '3/10',
    文本_获得积分: 100,
    list: [wave(1, false), wave(1, true), wave(2, false), wave(2, true, false), wave(3, false)],
  },
  'ui://world/组件_世界_魔龙入侵_行': wave(2, false),
  // In the middle of a burst
  'ui://effect_huodong_xinnian/组件_世界_燃放烟花': (view) => view.getTransition('t0').play(undefined, 1, 0, 700, 700),
} satisfies Samples;

/*
 * Supplies sample texts, a fortress icon and reward counters for three views of the world radar
 * map, keyed by view address.
 */
import type { Samples } from '.';

export default {
  'ui://worldRadarMap/世界_雷达地图_地图': { 文本_名字: 'S1' },
  'ui://worldRadarMap/世界_雷达地图_要塞详情': {
    文本_名字: ['要塞二级', 'Stronghold II'],
    文本_状态: ['可攻占', 'Open'],
    装载器_要塞: 'castle',
  },
  'ui://worldRadarMap/世界_雷达地图_主UI': {
    组件_要塞奖励次数: { 文本_次数: ['要塞奖励次数：1/3', 'Strongholds won: 1/3'] },
    组件_协防要塞次数: { 文本_次数: ['协防要塞次数：2/5', 'Defences joined: 2/5'] },
  },
} satisfies Samples;

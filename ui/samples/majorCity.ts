import { cell, inWindow } from '.';
import type { Fill, Samples } from '.';
import type { Component } from '../../src/uikit';

const window = (page: Component, fill: Fill, chosen: number): void =>
  inWindow(page, fill, {
    title: ['活动', 'Events'],
    chosen,
    tabs: [
      [['要塞争夺', 'Strongholds'], false, 'wall'],
      [['勇者征集令', 'Call to Arms'], true, 'horn'],
    ],
  });

/** Strongholds, and calls to friends. */
export default {
  'ui://activityAMajorCity/组件_活动_要塞争夺': (page, fill) => {
    window(page, fill, 0);
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/realm' },
      组件_通用_建筑_世界: { icon: 'castle' },
      文本_奖励次数: ['要塞奖励次数：1/3', 'Strongholds won: 1/3'],
      文本_协防次数: ['协防要塞次数：2/5', 'Defences joined: 2/5'],
    });
  },
  'ui://activityConvene/组件_活动_勇者征集令': (page, fill) => {
    window(page, fill, 1);
    fill(page, {
      组件_宣传背景: { image0: 'backdrops/meadow' },
      文本_人数: { num: 4 },
      文本_数量: { num: 1 },
      勇者可领取: '是',
      组件_宝箱2: { 可领取: 'yes' },
      红点: 'yes',
      奖励1: [cell('diamond', 5, 10)],
      奖励2: [cell('diamond', 5, 50)],
    });
  },
} satisfies Samples;

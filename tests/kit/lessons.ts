import { FW } from '../../src/framework/FW';
import type { ViewAt } from '../../src/uikit';
import { middleOf } from './sight';
import type { Spot } from './sight';

/** Where a lesson wants the player to tap, while nothing else answers. */
export function markedSpot(): Spot | undefined {
  const layer = FW.GameSceneMgr.guideRoot.children[0] as ViewAt<'ui://guide/组件_新手引导'> | undefined;
  const mark = layer?.tm('组件_点击');
  return mark?.visible ? middleOf(mark) : undefined;
}

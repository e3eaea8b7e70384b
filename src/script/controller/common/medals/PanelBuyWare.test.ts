import { expect, it } from 'vitest';
import { enterGame, open } from '../../../../../tests/kit/game';
import { PanelBuyWare } from './PanelBuyWare';
import type { Ware } from './showWare';

let ware: Ware;

class PanelStall extends PanelBuyWare {
  static override readonly __cname = 'PanelStall';
  protected readonly merit = 5000;
  getPoolUrl = () => 'ui://tower/组件_通天塔_商店购买' as const;
  protected wareOf = () => ware;
  protected order = async () => undefined;
}

it.each([
  { case: 'what is left of it', limitNumber: 500, priceValue: 10, most: 480 },
  { case: 'what the player can pay', limitNumber: 500, priceValue: 50, most: 100 },
  { case: '99 without a limit', limitNumber: Infinity, priceValue: 10, most: 99 },
])('sells at once $case', async ({ most, ...offer }) => {
  await enterGame();
  ware = { goods: [{ refId: 500_411, number: 1 }], ...offer };
  const { com } = await open(PanelStall, { refId: 1, buyTimes: 20 });
  expect(com.tm('组件_数量选择').tm('滑动条').max).toBe(most);
});

import { expect, it } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import { PanelExchageMore } from '../../script/controller/ActivityCommon/PanelExchageMore';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

it.each([
  { name: 'TabUniversalExchangeStore', given: 500_406, got: 500_407 },
  { name: 'TabMagicStore', given: 504_120, got: 500_407 },
])('$name takes one thing for another', async ({ given, got, name }) => {
  const { player } = await enterGame();
  player.put('CmdItem', { refId: given, number: 20 }, given);
  const held = (refId: number): number => player.store.get('CmdItem', String(refId))?.number ?? 0;
  const before = held(got);
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel<PanelActivityBase>('PanelActivity2');
  await until(() => hub.getRunningGameTab()?.className === name);
  await settled();
  const page = hub.getRunningGameTab()!.com as ViewAt<'ui://activityMagicInn/组件_活动_魔法商店'>;
  const card = page
    .tm('list')
    .children.find((each) => (each as ViewAt<'ui://common/组件_通用_兑换卡'>).tm('文本_名字').text === 'Golden Ticket');
  await tap(card as ViewAt<'ui://common/组件_通用_兑换卡'>, '按钮_兑换');
  await tap((await panel(PanelExchageMore)).com, '按钮_兑换');
  await until(() => held(given) < 20);
  expect(held(got)).toBe(before + 1);
});

import { expect, it, vi } from 'vitest';
import { putHero, limitedHero } from '../../../localserver/game/heroes';
import { deliver, productOf } from '../../../localserver/game/trade/purchases';
import { now } from '../../../localserver/protocol';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity2 } from '../activity/PanelActivity2';
import type { TabActivityHeroLimitBuy } from './TabActivityHeroLimitBuy';
import type { TabActivityHeroLimitLevelUp } from './TabActivityHeroLimitLevelUp';

const ELITE_TICKET = 500_408;
const [NEW, OLD] = [1, 183];
const SMALL_PACK = '11';

async function pageOf<T>(name: string): Promise<T> {
  void (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel(PanelActivity2);
  await until(() => hub.getRunningGameTab()?.className.startsWith(name) === true);
  return hub.getRunningGameTab() as T;
}

it('rewards the levels of the hero, and counts a pack that was paid for', async () => {
  const { player } = await enterGame();
  const { store } = player;
  const tickets = (): number => store.get('CmdItem', String(ELITE_TICKET))?.number ?? 0;
  player.change(() => {
    putHero(store, limitedHero);
    store.put('CmdHero', { level: 12 }, limitedHero);
  });
  const { com } = await pageOf<TabActivityHeroLimitLevelUp>('TabActivityHeroLimitLevelUp');
  const rows = () => com.tm('list').children as ViewAt<'ui://activityZhaomu/组件_活动_英雄升级_行'>[];
  await until(() => rows().length > 2);
  expect(
    rows()
      .slice(0, 3)
      .map((row) => [row.tmc('状态').selectedPage, row.tm('文本_任务进度').text]),
  ).toEqual([
    ['未领取', '5/5'],
    ['未领取', '10/10'],
    ['不可领取', '12/20'],
  ]);
  await tap(rows()[1]!, '按钮_领取');
  await until(() => rows()[1]!.tmc('状态').selectedPage === '已领取');
  expect(tickets()).toBe(2);

  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  const { com: shop } = await pageOf<TabActivityHeroLimitBuy>('TabActivityHeroLimitBuy');
  const pack = () => shop.tm('list').children[0] as ViewAt<'ui://activityZhaomu/组件_限时招募活动_礼包'>;
  await until(() => !!pack());
  await tap(pack(), '按钮_购买');
  // Something else is paid for first
  deliver(player, productOf('1')!, '');
  await advance(100);
  expect(pack().tmc('可购买').selectedPage).toBe('是');
  deliver(player, productOf(SMALL_PACK)!, pay.mock.calls[0]![3] ?? '');
  await until(() => pack().tmc('可购买').selectedPage === '否');
  expect(tickets()).toBe(4);
});

it('asks for draws in the older kind of the event, also while both are open', async () => {
  const { player, server } = await enterGame();
  const { store } = player;
  player.change(() => {
    const cmdActivityTime = { startTime: now() - 10, endTime: now() + 1000 };
    const cmdActivityTypeEnum = CmdActivityTypeEnum.drawcard_limit_old;
    store.put('CmdActivitySimple', { id: OLD, name: '', cmdActivityTypeEnum, cmdActivityTime, tlCmdActivityTime: [] }, OLD);
  });
  const { com } = await pageOf<TabActivityHeroLimitLevelUp>('TabActivityHeroLimitTimes');
  await until(() => com.tm('list').children.length > 2);
  expect(server.lastRequest('CmdActivityDrawcardLimitTaskInfoReqMsg')?.activityId).toBe(OLD);
  expect(com.tm('文本_名字').text).toContain('招募次数');
  player.remove('CmdActivitySimple', { id: NEW }, NEW);
  await settled();
  await Game.ModelMgr.ModelHeroLimitTimeRecruit.updateOpenFlag();
  const banners = vi.spyOn(Game.RefMgr.RefActivityUIConfig, 'getData');
  await pageOf('TabActivityHeroLimitRank');
  expect(banners).toHaveBeenCalledWith('kuafupaihangOld', false);
  await until(() => server.received.includes('CmdActivityDrawcardLimitRankInfoReqMsg'));
});

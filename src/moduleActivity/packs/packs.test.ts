import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, open, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelActivity2 } from '../activity/PanelActivity2';
import { PanelActivityRecommendLimit } from './PanelActivityRecommendLimit';
import type { TabMoheOfKelly } from './TabMoheOfKelly';
import type { TabSeasonGift } from './TabSeasonGift';

/** Of this product: diamonds. */
const DIAMONDS = 1;
const KELLYS_BOX = 504_121;
const RECOMMENDED = 122;

let game: Player;
let shown: ReturnType<typeof rewards>;

const rewards = () => vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);

beforeEach(async () => {
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  game = await enterGame();
  vi.spyOn(Game.AppSdk, 'isTestPayMode').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelTipTest').mockResolvedValue(undefined);
  shown = rewards();
});

async function visit(name: string) {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel(PanelActivity2);
  await until(() => hub.getRunningGameTab()?.className === name);
  await settled();
  return hub.getRunningGameTab();
}

const buyDiamonds = async (): Promise<void> => {
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${DIAMONDS}` });
  await settled();
};

it('sells Kelly’s boxes, and tells what is in them', async () => {
  const { com } = (await visit('TabMoheOfKelly')) as TabMoheOfKelly;
  expect(com.tm('list').numItems).toBe(2);
  await tap(com, '按钮_购买2');
  await until(() => game.player.store.get('CmdItem', String(KELLYS_BOX))?.number === 6);
  await settled();
  expect(shown.mock.calls.map(([goods]) => goods)).toMatchObject([[{ refId: KELLYS_BOX, number: 6 }]]);
});

it('has the packs of a day again when the next one begins, and keeps to the one that was chosen', async () => {
  const page = (await visit('TabSeasonGift')) as TabSeasonGift;
  const { com } = page;
  const strip = () =>
    (com.tm('list2').children as ViewAt<'ui://activitySeasonGift/组件_礼包'>[])
      .slice(0, 3)
      .map((pack) => (pack.tmc('售罄').isOn ? '-' : pack.tmc('选中').isOn ? '!' : '+'))
      .join('');
  expect([strip(), com.tm('文本_限购').text]).toEqual(['!++', '限购2/2次']);
  for (const left of ['限购1/2次', '限购1/1次']) {
    await tap(com, '按钮_购买');
    await until(() => com.tm('文本_限购').text === left);
  }
  expect([strip(), shown.mock.calls.length]).toEqual(['-!+', 2]);
  await tap(com.tm('list2').children[0] as ViewAt<'ui://activitySeasonGift/组件_礼包'>);
  await tap(com, '按钮_购买');
  expect(game.tips.at(-1)).toBe('礼包已售罄');

  sleep((Game.ModelMgr.ModelTime.getNextResetTime() - serverNow() - 2) * 1000);
  await Game.AppNetwork.send('CmdSystemSyncTimeReqMsg', {});
  await until(() => strip() === '!++');
  await tap(com.tm('list2').children[2] as ViewAt<'ui://activitySeasonGift/组件_礼包'>);
  // The player comes back from something else
  page.becomeTop(false);
  await settled();
  expect(strip()).toBe('++!');
});

it('offers the recommended pack until it is bought', async () => {
  const offer = await open(PanelActivityRecommendLimit);
  await settled();
  await buyDiamonds();
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelActivityRecommendLimit)).toBe(offer);
  shown.mockClear();
  await tap(offer.com, '按钮_确定');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelActivityRecommendLimit));
  expect([shown.mock.calls.length, Game.ModelMgr.ModelActivity.checkRecommendLimit()]).toEqual([1, false]);
});

it('takes the recommended pack away when its time is over', async () => {
  await open(PanelActivityRecommendLimit);
  const { cmdActivityTime } = game.player.store.get('CmdActivitySimple', String(RECOMMENDED))!;
  game.player.put('CmdActivitySimple', { cmdActivityTime: { ...cmdActivityTime, endTime: serverNow() + 3 } }, RECOMMENDED);
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelActivityRecommendLimit));
  expect(game.tips.at(-1)).toBe('活动已结束');
});

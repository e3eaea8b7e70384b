import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { EventCenterEventType } from '../../EventCenter';
import { PanelFreediamond } from '../money/PanelFreediamond';
import type { SideButton } from '../SideColumn';
import type { UIMainMainCityLeft } from './UIMainMainCityLeft';

const WATCHED = 100;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
});

/** Our tables have the packs in the shop. */
function bringToEdge(): void {
  const rows = Game.RefMgr.RefmainLeftBtn.getTlRef().map((row) => ({ data: { ...row.data, isShow: 1 } }));
  vi.spyOn(Game.RefMgr.RefmainLeftBtn, 'getTlRef').mockReturnValue(rows as never);
}

const left = (): UIMainMainCityLeft => FW.GameUIMgr.getGameUIByClassName('UIMainMainCityLeft') as UIMainMainCityLeft;
const buttonOf = (key: string): SideButton | undefined => left().getGuideCom(key) as SideButton | undefined;
const timeOf = (key: string): string | undefined => buttonOf(key)?.getChild('文本_倒计时')?.text;

it('shows the era of the player, and tells of the next one until there is none', async () => {
  const { player, tips } = client;
  player.put('CmdPlayer', { socialTimes: 2 });
  await settled();
  expect(buttonOf('btn_age')!.tm('图片_icon').url).toBe(`res/public/${Game.RefMgr.RefTimeChange.getData(2)!.icon}`);
  await tap(buttonOf('btn_age')!);
  await until(() => FW.GamePanelMgr.getRunningGamePanel()?.className === 'PanelPlayerAgePage');
  await FW.GamePanelMgr.removeAllGamePanel();
  player.put('CmdPlayer', { socialTimes: 5 });
  await settled();
  await tap(buttonOf('btn_age')!);
  expect(tips.at(-1)).toBe('已达到当前版本最高时代');
});

it('offers parts for soldiers as soon as there are any, until their time is over', async () => {
  bringToEdge();
  const offer = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelShopSoldierGif').mockReturnValue();
  expect(buttonOf('btn_sbzhuangbeilibao')).toBeUndefined();
  client.player.put('CmdRechargeSoldierCompoment', { id: 1, buyLimitTime: serverNow() + 4 });
  await until(() => !!buttonOf('btn_sbzhuangbeilibao'));
  expect(offer.mock.calls).toEqual([[true]]);
  await until(() => timeOf('btn_sbzhuangbeilibao') === '00:00:01');
  await advance(1500);
  expect(buttonOf('btn_sbzhuangbeilibao')).toBeUndefined();
  left().updateView();
  expect([buttonOf('btn_sbzhuangbeilibao'), offer.mock.calls.length]).toEqual([undefined, 1]);
});

it('offers skill books after the level that opens them, once the server has a pack', async () => {
  bringToEdge();
  const offer = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelShopHeroSkillGif').mockReturnValue();
  const { player } = client;
  player.put('CmdPlayer', { level: 11 });
  await settled();
  Game.dispatchEvent(EventCenterEventType.playerLvUp);
  expect(offer).not.toHaveBeenCalled();
  for (const heroSkillOpenTime of [serverNow(), serverNow() + 1]) {
    player.put('CmdRecharge', { heroSkillOpenTime, heroSkillTime: 0 });
    await until(() => !!buttonOf('btn_herojinenglibao'));
    await settled();
  }
  expect(offer.mock.calls).toEqual([[false]]);
});

it('counts down to the next free diamonds, and goes with the last ones of the day', async () => {
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void ended(WATCHED as never));
  const { player, tips } = client;
  player.put('CmdAdvert', { useRewardDiamond: 0 });
  await until(() => !!buttonOf('btn_video'));
  await tap(buttonOf('btn_video')!);
  const opened = await panel(PanelFreediamond);
  await tap(opened.com, '按钮_确定');
  await until(() => opened.isDestroyed());
  await FW.GamePanelMgr.removeAllGamePanel();
  await until(() => timeOf('btn_video') === '00:04:59');
  await tap(buttonOf('btn_video')!);
  expect(tips.at(-1)).toBe('视频重新加载中，请稍后');
  Game.CtrlMgr.CtrlUI.nextFreeDiamonds = Math.floor(Date.now() / 1000) + 2;
  left().updateView();
  const countsDown = (): boolean => buttonOf('btn_video')!.getController('倒计时')!.selectedPage === '是';
  expect(countsDown()).toBe(true);
  await advance(3000);
  expect(countsDown()).toBe(false);
  player.put('CmdAdvert', { useRewardDiamond: 5 });
  await until(() => !buttonOf('btn_video'));
});

it('has all functions of the table, also those that it marks as hidden, but not what stands in the shop', async () => {
  const rows = Game.RefMgr.RefmainLeftBtn.getTlRef().map(({ data }) => ({
    data: { ...data, type: 1, typeUrl: 'ui://elsewhere/button', isShow: data.isShow === 2 ? 2 : 0 },
  }));
  client.player.put('CmdPlayer', { level: 20 });
  await settled();
  const shown = (): (string | undefined)[] => rows.map(({ data: { key } }) => buttonOf(key)?.tm('title').text);
  const before = shown();
  expect(before.filter(Boolean).length).toBeGreaterThan(1);
  vi.spyOn(Game.RefMgr.RefmainLeftBtn, 'getTlRef').mockReturnValue(rows as never);
  left().updateView();
  expect(shown()).toEqual(before);
});

/*
 * Tests the bar at the top of the screen in a running game: the amounts it shows, its answers to
 * taps, the places where gains fly to, and what a new level sets off. Values are put into the
 * player's store and reach the bar as they would in play. Where an animation matters, time is
 * advanced in small steps and the view is read in between.
 */
import { expect, it, vi } from 'vitest';
import { putHero } from '../../../../../localserver/game/heroes';
import { advance, tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open, settled } from '../../../../../tests/kit/game';
import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { EventCenterEventType } from '../../EventCenter';
import { PanelTaxCenter } from '../../taxCenter/PanelTaxCenter';
import type { UIMainUp } from './UIMainUp';

const HERO = 1_200_003;

const bar = () => (FW.GameUIMgr.getGameUIByClassName('UIMainUp') as UIMainUp).com;
/**
 * In coordinates of the whole screen, so that objects from different parents can be compared.
 */
const middle = (object: UIObject) => object.localToGlobal(object.width / 2, object.height / 2);

it('shows what the player has, and amounts run to what they become', async () => {
  const { player } = await enterGame();
  player.put('CmdPlayer', { gold: '52300', diamond: 20_000, fightPower: '999', stamina: 86, vipLevel: 6 });
  await until(() => expect(texts(bar())).toEqual(expect.arrayContaining(['52.3K', '20000', '999', '86', 'VIP 6', 'Lv. 1'])));
  player.put('CmdPlayer', { gold: '62300' });
  // The first change must still be below the final 62.3, which shows that the amount runs and
  // doesn't jump.
  await until(() => bar().tm('金币', '文本').text !== '52.3K');
  expect(Number.parseFloat(bar().tm('金币', '文本').text)).toBeLessThan(62.3);
  await until(() => bar().tm('金币', '文本').text === '62.3K');
  await tap(bar(), '经验');
  expect(texts(bar()).join()).toContain(FW.G_W('经验：{0}/{1}', 0, 20));
});

it('answers every tap, even where there is nothing yet', async () => {
  const { tips } = await enterGame();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  const silent: string[] = [];
  for (const name of ['头像', '金币', '钻石', '体力', 'VIP'] as const) {
    // Emptied for each button, so that a tip from the one before can't count as its answer.
    tips.length = 0;
    await tap(bar(), name);
    await settled();
    // Either a tip or an open panel is an answer; a button that brings neither is reported by
    // name.
    if (!tips.length && !FW.GamePanelMgr.getRunningGamePanel()) silent.push(name);
    await FW.GamePanelMgr.removeAllGamePanel();
    await settled();
  }
  expect(silent).toEqual([]);
});

it.each([0, 60])('has its signs where gains arrive, with %d pixels of notch', async (notch) => {
  // These values are shared by the whole game, so they are kept here and put back in the end even
  // if an expectation fails.
  const { isFullPhone, liuhaiHeight } = EngineUtil;
  Object.assign(EngineUtil, { isFullPhone: notch > 0, liuhaiHeight: notch });
  vi.spyOn(EngineUtil, 'isNeedLiuHaiAdjust', 'get').mockReturnValue(true);
  try {
    await enterGame();
    const { CtrlTip } = Game.CtrlMgr;
    const arrivals = vi.fn();
    Game.addListener(EventCenterEventType.hitPropertyAni, CtrlTip, arrivals);
    for (const [key, name] of [
      ['gold', '金币'],
      ['diamond', '钻石'],
      ['fightPower', '战斗力'],
    ] as const) {
      arrivals.mockClear();
      const { topRootFlyRes: sky } = FW.GameSceneMgr;
      // The next child added gets this index, so it is the first of the icons that fly.
      const before = sky.numChildren;
      CtrlTip.showShouJiAni(320, 600, key);
      const flying = sky.getChildAt(before)!;
      let last = { x: 0, y: 0 };
      while (!arrivals.mock.calls.length) {
        // Taken before each step, because the icon may be gone or moved once its arrival is
        // announced. One step of 34 milliseconds is therefore part of the 40 pixels allowed.
        last = { x: flying.x, y: flying.y };
        await advance(34);
      }
      const sign = middle(bar().tm(name).getChild('图标')!);
      expect(Math.hypot(last.x - sign.x, last.y - sign.y)).toBeLessThan(40);
      // The others that have flown with it
      await advance(1000);
    }
  } finally {
    Object.assign(EngineUtil, { isFullPhone, liuhaiHeight });
  }
});

it('announces what opens exactly at a new level, and tells everybody once', async () => {
  const { player } = await enterGame();
  const { CtrlUI } = Game.CtrlMgr;
  const { ModelFunctionLimit, ModelLeague, ModelRecharge } = Game.ModelMgr;
  const level = (): number => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level;
  const opened: string[] = [];
  CtrlUI.showPanelNewQuickCompose = () => void opened.push('merge');
  CtrlUI.showPanelNewRemove = () => void opened.push('remove');
  CtrlUI.showPanelNewQuickGather = () => void opened.push('gather');
  // The offer is mocked up to here; its own code has to run so that the call below is recorded.
  vi.mocked(CtrlUI.offerFirstPurchase).mockRestore();
  vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelPayFrist').mockImplementation(async () => void opened.push('offer'));
  const opensAt = new Map<unknown, number>([
    ['remove_building', 6],
    ['collection_soldier', 8],
  ]);
  // Only the exact level opens something. Rising from 3 to 8 passes level 6 without announcing the
  // removal, and announces the gathering at 8.
  ModelFunctionLimit.isFunctionLimitSameByKey = (key) => level() === opensAt.get(key);
  Game.addListener(EventCenterEventType.playerLvUp, CtrlUI, () => opened.push(`level ${level()}`));
  const rise = async (to: number): Promise<string[]> => {
    player.put('CmdPlayer', { level: to });
    await until(() => level() === to);
    await advance(50);
    // Returns what was recorded and empties the list, so each rise is judged by itself.
    return opened.splice(0);
  };
  player.change(() => putHero(player.store, HERO));
  expect(await rise(3)).toEqual(['level 3']);
  expect(await rise(8)).toEqual(['gather', 'level 8', 'offer']);
  // The offer came with level 8 and must not come a second time.
  expect(await rise(10)).toEqual(['level 10']);
  // A jump from 8 to 10 doesn't set this, while the step from 9 to 10 below does.
  expect(ModelLeague.needShowMoveTips).toBe(false);
  await rise(9);
  await rise(10);
  expect(ModelLeague.needShowMoveTips).toBe(true);
  // For a player who has paid, level 6 brings the announcement but no offer.
  ModelRecharge.isHavePay = () => true;
  await rise(5);
  expect(await rise(6)).toEqual(['remove', 'level 6']);
});

it('counts taxes up as their coins arrive', async () => {
  await enterGame('veteran');
  const gold = bar().tm('金币');
  const before = gold.tm('文本').text;
  const { com } = await open(PanelTaxCenter);
  await tap(com, '按钮_领取税收');
  // This transition plays when coins arrive at the sign, and by then the text must already have
  // begun to change.
  await until(() => gold.getTransition('t0').playing);
  expect(gold.tm('文本').text).not.toBe(before);
});

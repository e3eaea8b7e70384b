/*
 * Plays the effects for things won or lost and checks, by the engine's clock, how many views are
 * on the screen at chosen moments. `advance` moves that clock, so the waits follow from the delays
 * in `flights.ts` and `floating.ts` and must change with them. Calls that wait for their turn are
 * started with `void`, because awaiting one would let it end before the next begins.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, texts } from '../../../../../tests/kit';
import { enterGame } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { clock } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { Component } from '../../../../uikit';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import type { CtrlTip } from '../CtrlTip';

let game: Player;
let tips: CtrlTip;
beforeEach(async () => {
  game = await enterGame();
  tips = Game.CtrlMgr.CtrlTip;
  // Empties the list in place, so that sounds of entering the game don't count.
  game.sounds.length = 0;
});

const flying = (): number => FW.GameSceneMgr.topRootFlyRes.numChildren;

it('flies icons to their counter, which hears of each', async () => {
  const start = clock.now;
  const landed: number[] = [];
  Game.addListener(EventCenterEventType.hitPropertyAni, tips, (key) => {
    expect(key).toBe('exp');
    landed.push(clock.now - start);
  });
  tips.showShouJiAni(300, 600, 'exp');
  // "oil" has no counter, so nothing flies for it and the six icons are all of "exp".
  tips.showShouJiAni(300, 600, 'oil');
  expect(flying()).toBe(6);
  // The last icon starts after 180 + 5 * 90 = 630 milliseconds and flies for 1000, so it lands at
  // 1630.
  await advance(1700);
  expect([landed.length, flying(), game.sounds]).toEqual([6, 0, []]);
  // The last of them, within a frame
  expect(landed.at(-1)! - 1630).toBeLessThan(40);
});

it.each([
  { count: undefined, counts: [6, 3, 6] },
  { count: 2, counts: [2, 2, 2] },
])('flies fewer icons soon after others of a kind: $counts', async ({ count, counts }) => {
  const seen: number[] = [];
  // The second call comes 150 milliseconds after the first, less than 200, and gets 3 icons; the
  // third comes 250 after the second and gets 6. A wish for 2 is below the reduced number and is
  // met each time.
  for (const wait of [150, 250, 0]) {
    const before = flying();
    tips.showFlyResToPos(0, 0, 100, 100, 'gold', undefined, count);
    seen.push(flying() - before);
    await advance(wait);
  }
  expect([seen, game.sounds]).toEqual([counts, ['shouqujinbi', 'shouqujinbi', 'shouqujinbi']]);
});

it('only sounds on the map when gold is won', () => {
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(true);
  tips.showShouJiAni(300, 600);
  expect([flying(), game.sounds]).toEqual([0, ['shouqujinbi']]);
});

const shown = (layer = FW.GameSceneMgr.topRoot): string[] => layer.children.flatMap((each) => texts(each));

it('lets texts of one place rise one after the other', async () => {
  for (const value of ['1', '2']) void tips.showTipPropertyIntroText(100, 100, 'gold', value);
  void tips.showTipPropertyIntroText(100, 100, 'gold', '3', undefined, { noNeedDelay: true });
  void tips.showTipPropertyIntroText(50, 100, 'gold', '');
  const seen: string[][] = [];
  // Looks at 50, 400, 850 and 1600 milliseconds. "1" waits 300 and "2" 600, while "3" starts at
  // once; the empty value never shows.
  for (const wait of [50, 350, 450, 750]) {
    await advance(wait);
    seen.push(shown());
  }
  expect(seen).toEqual([['+3'], ['+3', '+1'], ['+1', '+2'], []]);
  // The place is forgotten once its texts are gone, so "4" waits 300 again and not 900.
  void tips.showTipPropertyIntroText(100, 100, 'gold', '4');
  await advance(250);
  expect(shown()).toEqual([]);
  await advance(150);
  expect(shown()).toEqual(['+4']);
});

it('counts the losses at the capital anew after the map was left', async () => {
  const map = FW.GameSceneMgr.topRoot.addChild(new Component());
  map.setXY(300, 600);
  for (const loss of ['-1', '-2', '-3']) void tips.showTipCapitalKillSoldier('1', loss, map);
  // The losses wait 500, 1000 and 1500 milliseconds. At 1100 two are shown, and the second has
  // moved the first up by 50.
  await advance(1100);
  expect([shown(map), map.children.map(({ y }) => y)]).toEqual([
    ['-1', '-2'],
    [-50, 0],
  ]);
  // The third loss still waits when its layer goes. It must lower the count all the same, or "-4"
  // would wait longer than the 500 milliseconds expected below.
  map.dispose();
  await advance(2500);
  const later = FW.GameSceneMgr.topRoot.addChild(new Component());
  later.setXY(300, 600);
  void tips.showTipCapitalKillSoldier('2', '-4', later);
  await advance(600);
  expect(shown(later)).toEqual(['-4']);
  await advance(2000);
  later.dispose();
});

it('bursts at one place after the other, and is gone', async () => {
  await tips.showPanelPropertyAni({ x: 100, y: 100, key: 'gold' });
  await advance(300);
  // The first burst still runs, so the same panel moves and plays anew. Although it is running,
  // `isNoPanel` doesn't count it.
  await tips.showPanelPropertyAni({ x: 200, y: 300, key: 'gold' });
  const [burst] = FW.GamePanelMgr.getAllRunningGamePanel();
  expect([burst!.com!.x, burst!.com!.y, FW.GamePanelMgr.isNoPanel()]).toEqual([200, 300, true]);
  await advance(700);
  expect([FW.GamePanelMgr.isNoPanelNew(), game.sounds]).toEqual([true, []]);
});

/*
 * Tests the carousel of the scene page with three invented skins, inside a small panel that has
 * this page as its only tab. It turns the carousel by arrow, by swipe and by a tap in the list,
 * lets time run on after each move, and then reads the order of the pictures from their positions
 * and file names.
 */
import { expect, it, vi } from 'vitest';
import { advance, drag, tap } from '../../../../../tests/kit';
import { enterGame, open, settled } from '../../../../../tests/kit/game';
import { TDic } from '../../../../framework/collection/TDic';
import { expectReport } from '../../../../../tests/kit/reports';
import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';
import { PanelFullTab3 } from '../../common/PanelFullTab3';
import { TabOrnamentSceneLook } from './TabOrnamentSceneLook';

/**
 * Id, name and `icon2` share one number, by which the test tells the scenes apart.
 */
const scene = (id: number): Ornament => ({ id, type: 7, name: `Scene ${id}`, desc: '', icon: '', icon2: String(id) });

it('turns to the neighbours of a skin, and springs back from a short swipe', async () => {
  class PanelScenes extends PanelFullTab3 {
    static override readonly __cname: string = 'PanelScenes';
    override _tlBtnList = [{ _class: TabOrnamentSceneLook, btnPage: 'Scenes' }];
  }
  await enterGame();
  const { ModelPlayer } = Game.ModelMgr;
  const looks = new TDic<readonly Ornament[], string>();
  looks.set('sceneSkin', [scene(1), scene(2), scene(3)]);
  // This has to be in place before the panel opens, so that the page finds these three rows.
  vi.spyOn(ModelPlayer, 'refOrnamentMap', 'get').mockReturnValue(looks);
  const { com } = (await open(PanelScenes)).getRunningGameTab() as TabOrnamentSceneLook;
  await settled();
  const carousel = com.tm('mainCom');
  /** Numbers of the skins from left to right. */
  const shown = (): string[] =>
    (['iconL', 'iconM', 'iconR'] as const)
      .map((name) => carousel.tm(name))
      .toSorted((a, b) => a.x - b.x)
      .map(({ url }) => /(\d+)\.png/.exec(url ?? '')![1]!);
  const swipe = async (way: number): Promise<void> => {
    await drag({ x: 170, y: 240 }, { x: 170 + way, y: 240 });
    await advance(600);
  };
  // Scene 1 is in the middle, and the order wraps round, so 3 is its left neighbour.
  expect(shown()).toEqual(['3', '1', '2']);
  await tap(com, '右箭头');
  await advance(600);
  expect(shown()).toEqual(['1', '2', '3']);
  // A swipe of 149 is one too short and changes nothing. One of 150 brings scene 1 back to the
  // middle.
  await swipe(-149);
  expect(shown()).toEqual(['1', '2', '3']);
  await swipe(-150);
  expect(shown()).toEqual(['3', '1', '2']);
  // However far it is to the chosen one, they turn once
  await tap(com.tm('list').children[2]!);
  await advance(600);
  // Scene 3 is now in the middle, with 1 following it round the end.
  expect(shown()).toEqual(['2', '3', '1']);
  expect(com.tm('组件_详情', '文本_名字').text).toBe('Scene 3');
  // Nobody has drawn them
  for (const id of [1, 2, 3]) {
    expectReport(`img_bg_ui_${id}.png`);
    expectReport(`img_icon_${id}.png`);
  }
});

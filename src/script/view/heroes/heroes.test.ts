/*
 * Checks the hero views against a running game: what lists show after being filled anew, whether
 * figures and effects are given back, and how large figures are drawn. A fresh game is entered
 * before each test. The later tests replace the tables with three heroes, one with a still picture
 * and two that share a skeleton but differ in their effects.
 */
import { beforeEach, expect, it } from 'vitest';
import { putHero } from '../../../../localserver/game/heroes';
import type { Session } from '../../../../localserver/game/Session';
import { advance, texts } from '../../../../tests/kit';
import { enterGame, overCity, settled } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { PoolCacheSkeleton } from '../../pool/PoolCacheSkeleton';
import { Game } from '../../Game';

const [PICTURED, DUSTY, BURNING] = [1_200_001, 1_200_002, 1_200_003];
const FIGURE = 'res/public/ren.sk';

let player: Session;
beforeEach(async () => {
  ({ player } = await enterGame());
});

it('shows heroes in lists, and nothing of the one before', async () => {
  // The change is made on the server's side, so the client's model has the hero only after
  // `settled`.
  player.change(() => putHero(player.store, BURNING, { level: 12, starRefId: 11 }));
  await settled();
  const { refId, level, starRefId, quality } = Game.ModelMgr.ModelHero.getTlCmdHero(true)[0]!;
  // The row is found by id and quality together, as the star count depends on both.
  const { starNumber } = Game.RefMgr.RefHeroStarConsume.getData({ id: starRefId, quality })!;
  const name = Game.RefMgr.RefHero.getData(refId)!.name;
  const card = overCity('ui://common/组件_英雄列表_头像');
  const cells = [card, overCity('ui://common/组件_通用_英雄'), overCity('ui://common/组件_排行榜_英雄_头像')];
  // Star page first, then the texts of the cell.
  const shown = (): unknown[] => cells.map((cell) => [cell.getController('星级')!.selectedPage, ...texts(cell)]);
  for (const cell of cells) cell.updateByCmdX({ refId, level, starRefId, quality });
  await advance(50);
  // The ranking cell stays on star page 0, because it passes no stars although it was given
  // `starRefId`.
  expect(shown()).toEqual([
    [String(starNumber), String(level), name],
    [String(starNumber), `Lv. ${level}`],
    ['0', `Lv. ${level}`],
  ]);
  card.setGray(true);
  for (const cell of cells) cell.updateByRefId(1_200_030);
  await advance(50);
  // Filled by id alone, the cells lose the former level and stars; the card keeps a name, now that
  // of the new hero.
  expect(shown()).toEqual([['0', Game.RefMgr.RefHero.getData(1_200_030)!.name], ['0'], ['0']]);
  expect(card.tmc('变灰').selectedPage).toBe('否');
});

function useFigures(): void {
  const figure = { type: 1, quality: 3, ani: FIGURE, imageOffsetY: 10 };
  useTables({
    RefHero: [
      { id: PICTURED, type: 1, quality: 3, image: 'halves/okoru.webp', imageScale: 0.9, imageScale0: 0.8 },
      { ...figure, id: DUSTY, imageScale0: 2, aniEffect: 'ui://effect_dust/com_dust' },
      { ...figure, id: BURNING, aniEffect: 'ui://effect_burn/com_burn' },
    ],
    RefHeroType: [{ id: 1, professionBlack: 'backdrops/hall.webp' }],
    RefHeroFaceAniHalf: [
      { id: 0, offsetX: 5 },
      { id: BURNING, scale: 0.5 },
    ],
  });
}

it('has only the effect of the hero on show, and gives figures back', async () => {
  useFigures();
  const image = overCity('ui://common/组件_通用_英雄半身像');
  // Both moving heroes use this one pool, so its count of figures in use covers either of them.
  const pool = FW.PoolMgr.getPoolCache(PoolCacheSkeleton, { name: FIGURE });
  const effects = (): unknown[] => image.tm('组件_特效节点').children.map(({ resourceURL }) => resourceURL);
  // The effect of the first one is still loading
  image.updateByRefId(DUSTY);
  // Follows without a wait, so the effect of the first hero would arrive late if it weren't
  // dropped.
  image.updateByRefId(BURNING);
  await settled();
  expect([effects(), pool.outOfPoolMap.length]).toEqual([['ui://effect_burn/com_burn'], 1]);
  image.updateByRefId(PICTURED);
  // Nothing is awaited since the update: effect and figure must be gone by the time it returns.
  expect([effects(), pool.outOfPoolMap.length, image.tm('加载器_英雄头像').url]).toEqual([[], 0, 'res/public/halves/okoru.webp']);
  image.updateByRefId(DUSTY);
  // Leaves while the new effect may still be on its way; after settling, none may have been added.
  image.removeFromParent();
  await settled();
  expect([effects(), pool.outOfPoolMap.length, image.tm('加载器_英雄头像').url]).toEqual([[], 0, '']);
  image.dispose();
});

it('draws them as large as their rows say for the screen, unless the view does', async () => {
  useFigures();
  const image = overCity('ui://common/组件_通用_英雄半身像');
  const picture = image.tm('加载器_英雄头像');
  const scales = [false, true].map((isTall) => {
    EngineUtil.isFullPhone = isTall;
    image.updateByRefId(PICTURED);
    return picture.scaleX;
  });
  // The flag is shared by everything, so it is put back before an expectation can fail.
  EngineUtil.isFullPhone = false;
  // The ordinary screen takes `imageScale0`, the tall one `imageScale`.
  expect(scales).toEqual([0.8, 0.9]);
  image.updateByRefId(DUSTY);
  const node = image.tm('组件_动画节点');
  // The offset grows with the figure: 10 from the row times scale 2 gives 20.
  expect([node.scaleX, node.shiftY]).toEqual([2, 20]);
  // It stands on the lower edge of a view that is too high for it, as a picture does
  image.setSize(260, 400);
  await advance(50);
  // At half the scale the offset of the figure is halved as well, 10 times 1.
  expect([node.scaleX, node.shiftY, picture.shiftY]).toEqual([1, 10, 50]);

  const window = overCity('ui://common/组件_通用_英雄_窗口背景_半身像');
  const figure = window.tm('组件_英雄半身像');
  // The first hero has no row of his own for this window and takes `offsetX` 5 from row 0. The
  // second has one with scale 0.5 and no offset, and gets 0, not the 5 of row 0.
  const places = [PICTURED, BURNING].map((refId) => {
    window.updateByRefId(refId);
    return [figure.shiftX, figure.scaleX];
  });
  expect(places).toEqual([
    [5, 0.8],
    [0, 0.5],
  ]);
  expect(window.tm('加载器_背景').url).toBe('res/public/backdrops/hall.webp');
  await settled();
});

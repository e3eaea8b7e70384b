import { expect, it } from 'vitest';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { enterWorld } from '../../../../../tests/kit/world';
import { stage } from '../../../../engine';
import { Game } from '../../../Game';
import { PanelGuideTip } from '../dialogs/PanelGuideTip';
import { areaOf } from '../Marker';
import { named } from '../waits';

const FRAME = 'ui://guide/组件_新手引导_方框';

type Area = ReturnType<typeof areaOf>;
const isOnScreen = ({ height, width, x, y }: Area): boolean =>
  x >= 0 && y >= 0 && x + width <= stage.width && y + height <= stage.height;

/** Whether a part of a view is framed, and its words can be read, where a lesson names only the view and perhaps a number. */
async function checkFrame({ sounds }: Player, className: string, own: object = {}): Promise<void> {
  sounds.length = 0;
  const tip = { desc: 'Here!', type: 'bottom' };
  Game.CtrlMgr.CtrlGuide.showGuideOnce([
    { type: 'showGuildEffect', params: { className, tip, ...own } },
    { type: 'waitPanel', params: { cname: 'PanelGuideTip' } },
    { type: 'playSound', params: { key: 'lessonDone' } },
  ]);
  const words = await panel(PanelGuideTip);
  await advance(500);
  const framed = areaOf(named(className)!.container.children.find(({ resourceURL }) => resourceURL === FRAME)!);
  const isPart = framed.width > 20 && framed.height > 20 && framed.width * framed.height < (stage.width * stage.height) / 2;
  expect([isOnScreen(framed), isPart, isOnScreen(areaOf(words.com))]).toEqual([true, true, true]);
  await tap(words.com, '按钮_继续');
  await until(() => sounds.includes('lessonDone'));
}

it.each<{ className: string; own?: object; open: () => Promise<unknown> }>([
  {
    className: 'PanelWarHall',
    own: { type: 'frame1' },
    open: async () => (await Game.CtrlMgr.getCtrlWarHall())!.showPanelWarHall('TabFormation'),
  },
  {
    className: 'PanelMarchHeroList',
    open: async () => (await Game.CtrlMgr.getCtrlBattle())!.showPanelMarchHeroList({ tlMarchHeroRefId: [] }),
  },
  { className: 'PanelTechCenter', open: async () => (await Game.CtrlMgr.getCtrlTech())!.showPanelTech() },
  { className: 'PanelLeague', own: { index: 2 }, open: async () => (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeague() },
  {
    className: 'PanelMoneyTree',
    open: async () => (await Game.CtrlMgr.getCtrlMoneyTree())!.showPanelMoneyTreeNotGoto(),
  },
  { className: 'PanelBaozang', own: { index: 1 }, open: async () => (await Game.CtrlMgr.getCtrlBaozang())!.showPanelBaozang() },
  {
    className: 'PanelBaozangInfo',
    own: { index: 1 },
    open: async () =>
      (await Game.CtrlMgr.getCtrlBaozang())!.showPanelBaozangInfo(Game.RefMgr.RefStoreBuilding.getTlRef()[0]!.data),
  },
])('frames a part of $className', async ({ className, open, own }) => {
  const game = await enterGame('veteran');
  await open();
  await checkFrame(game, className, own);
});

it('brings back the parts of the HUD that it frames', async () => {
  const game = await enterWorld();
  const { CtrlUI } = Game.CtrlMgr;
  await CtrlUI.setWorldUIVisible(false);
  await checkFrame(game, 'UIMainBottomWorld');
  CtrlUI.hideWorldUI();
  await advance(500);
  await checkFrame(game, 'UIMainWorldLeft');
});

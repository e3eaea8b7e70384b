import { Game } from '../../script/Game';
import { called } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const favorites = async () => (await Game.CtrlMgr.getCtrlFavorites())!;

export const screens: Screens = {
  async list() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const place = { cmdBookmarkType: 1, level: 40, cmdBookmarkLocation: { x: 160, y: 316 } };
    await Game.AppNetwork.send('CmdBookmarkAddReqMsg', {
      ...place,
      name: called('Isolde', '伊索尔德'),
      img: 'heads/avatar09.png',
    });
    await (await favorites()).showPanelFavorites();
  },
  add: async () =>
    (await favorites()).showPanelFavoritesOperateByPlayer(called('Isolde', '伊索尔德'), 'heads/avatar09.png', 40, 160, 316),
};

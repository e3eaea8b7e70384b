import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

const guide = (): typeof Game.CtrlMgr.CtrlGuide => Game.CtrlMgr.CtrlGuide;

export const screens: Screens = {
  talk: () => guide().showPanelDialog({ tlTalk: [{ name: 'orla', desc: 'arrival_talk' }, {}] }),
  lastLine: () => guide().showPanelDialog({ name: 'nettle', desc: 'nettle_talk' }),
  man: () => guide().showPanelDialog({ personFrame: 1, desc: 'land_talk' }),
  async holdDown() {
    await guide().showPanelDialogChuantou({ name: 'orla', desc: 'soldiers_talk', canClose: 0 });
    guide().showStaticFinger(320, 480, '');
  },
  async framed() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    guide().showGuideOnce([
      { type: 'showGuildEffect', params: { className: 'UIMainWorldLeft' } },
      { type: 'showGuildEffect', params: { className: 'UIMainBottomWorld', tip: { desc: 'land_talk', type: 'top' } } },
      { type: 'waitPanel', params: { cname: 'PanelGuideTip' } },
    ]);
  },
};
